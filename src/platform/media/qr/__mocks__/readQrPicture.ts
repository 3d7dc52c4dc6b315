export const readQrPicture = jest.fn(async (_uri: string) => '');
