export const onAppStateChange = jest.fn(() => () => {});
export const onScreenLock = jest.fn(() => () => {});
