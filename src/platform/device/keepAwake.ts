import {activateKeepAwakeAsync} from 'expo-keep-awake';

/** Keeps the screen on while the app is in front. A device that refuses, to save its battery, dims as usual. */
export function keepAwake() {
  activateKeepAwakeAsync().catch(() => {});
}
