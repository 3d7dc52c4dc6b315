export const clearPictureCache = jest.fn(async () => {});
