export function onUncaughtError(listener: (error: unknown) => void) {
  addEventListener('error', (event) => listener(event.error));
  addEventListener('unhandledrejection', (event) => listener(event.reason));
}
