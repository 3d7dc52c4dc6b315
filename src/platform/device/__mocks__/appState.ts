export const onAppStateChange = jest.fn(() => () => {});
export const onScreenLock = jest.fn(() => () => {});
export const isInFront = jest.fn(() => true);
export const msInFront = jest.fn(() => (isInFront() ? Infinity : 0));
export const connectionsAreSound = async () => {};
