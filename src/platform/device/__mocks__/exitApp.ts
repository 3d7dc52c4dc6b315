export const exitApp = jest.fn();
export const leaveApp = jest.fn();
