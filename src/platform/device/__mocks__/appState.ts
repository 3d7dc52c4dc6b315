export const onAppStateChange = jest.fn(() => () => {});
export const onScreenLock = jest.fn(() => () => {});
export const isInFront = jest.fn(() => true);
export const connectionsAreSound = async () => {};
