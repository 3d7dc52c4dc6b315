const LONGEST_WAIT_MS = 2000;

/** The part of the phone's engine that tells of promises whose rejection nothing handles. */
type Engine = {
  enablePromiseRejectionTracker?(options: {allRejections: true; onUnhandled(id: number, reason: unknown): void}): void;
};
declare const HermesInternal: Engine | undefined;

/** Tells of every error that nothing caught. React Native ends the app over a fatal one, so that waits for the listener. */
export function onUncaughtError(listener: (error: unknown) => Promise<void>) {
  const usual = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    const patience = new Promise<void>((over) => setTimeout(() => over(), LONGEST_WAIT_MS));
    void Promise.race([listener(error), patience]).finally(() => usual(error, isFatal));
  });

  // In development React Native shows them itself; in a release nobody listens.
  if (__DEV__ || typeof HermesInternal === 'undefined') return;
  HermesInternal.enablePromiseRejectionTracker?.({
    allRejections: true,
    onUnhandled: (_id, reason) => void listener(reason),
  });
}
