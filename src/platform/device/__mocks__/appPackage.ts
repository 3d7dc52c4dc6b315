export const openAppPackage = jest.fn(async () => {});
