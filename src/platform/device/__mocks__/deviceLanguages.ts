export const deviceLanguages = jest.fn((): string[] => ['en-US']);
