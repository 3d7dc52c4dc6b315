/** Tells of every error that nothing caught, then lets React Native deal with it as before. */
export function onUncaughtError(listener: (error: unknown) => void) {
  const usual = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    listener(error);
    usual(error, isFatal);
  });
}
