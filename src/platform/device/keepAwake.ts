import {activateKeepAwakeAsync, deactivateKeepAwake} from 'expo-keep-awake';

/**
 * Keeps the screen on while the app is in front, until the function that it returns is called. A device that refuses, to
 * save its battery, dims as usual.
 */
export function keepAwake() {
  activateKeepAwakeAsync().catch(() => {});
  return () => void deactivateKeepAwake().catch(() => {});
}
