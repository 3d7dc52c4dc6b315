import {AppState, DeviceEventEmitter} from 'react-native';

/** Tells whether the app is in front, each time that changes. Returns what ends the subscription. */
export function onAppStateChange(listener: (isActive: boolean) => void) {
  const subscription = AppState.addEventListener('change', (state) => listener(state === 'active'));
  return () => subscription.remove();
}

/** Tells when the screen is locked, on a device that reports it. Returns what ends the subscription. */
export function onScreenLock(listener: () => void) {
  const subscription = DeviceEventEmitter.addListener('LockStatusChange', ({newStatus}: {newStatus?: string}) => {
    if (newStatus === 'LOCKED') listener();
  });
  return () => subscription.remove();
}
