export function onUncaughtError(listener: (error: unknown) => Promise<void>) {
  addEventListener('error', (event) => void listener(event.error));
  addEventListener('unhandledrejection', (event) => void listener(event.reason));
}
