export const checkApp = jest.fn(async (_name: string) => true);
