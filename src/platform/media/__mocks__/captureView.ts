export const captureShot = jest.fn(async () => 'Y2FyZA==');
