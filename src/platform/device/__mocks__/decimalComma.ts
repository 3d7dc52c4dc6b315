export const hasDecimalComma = jest.fn(() => false);
