export const shareText = jest.fn((_message: string) => true);
