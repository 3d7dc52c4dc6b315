export const pickPhoto = jest.fn(async (): Promise<string | undefined> => undefined);
