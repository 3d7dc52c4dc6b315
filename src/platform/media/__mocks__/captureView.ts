export const captureView = jest.fn(async () => 'Y2FyZA==');
