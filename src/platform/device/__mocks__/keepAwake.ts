export const keepAwake = jest.fn();
