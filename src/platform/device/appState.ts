import {AppState, DeviceEventEmitter, Platform} from 'react-native';

/** Also while an iPhone only covers it, with a question of its own or with its notifications. */
export const isInFront = () => AppState.currentState !== 'background';

/** Tells whether the app is in front, each time that changes. Returns what ends the subscription. */
export function onAppStateChange(listener: (isInFront: boolean) => void) {
  let was = isInFront();
  const subscription = AppState.addEventListener('change', (state) => {
    const is = state !== 'background';
    if (is === was) return;
    was = is;
    listener(is);
  });
  return () => subscription.remove();
}

let returnedAt = -Infinity;
onAppStateChange((isBack) => isBack && (returnedAt = performance.now()));

/** Since the app has come back; nothing while it is away. */
export const msInFront = () => (isInFront() ? performance.now() - returnedAt : 0);

/** An iPhone closes the connections of an app that is away, and what is sent before it has noticed is lost. */
export async function connectionsAreSound() {
  // A link is told before the return that it has caused.
  const wait = Platform.OS === 'ios' ? 1000 - msInFront() : 0;
  if (wait <= 0) return;
  const begun = Date.now();
  await new Promise<void>((over) => setTimeout(() => over(), wait));
  // It has fallen asleep meanwhile, and is only just awake.
  if (Date.now() - begun > wait + 1000) await connectionsAreSound();
}

/** Tells when the screen is locked, on a device that reports it. Returns what ends the subscription. */
export function onScreenLock(listener: () => void) {
  const subscription = DeviceEventEmitter.addListener('LockStatusChange', ({newStatus}: {newStatus?: string}) => {
    if (newStatus === 'LOCKED') listener();
  });
  return () => subscription.remove();
}
