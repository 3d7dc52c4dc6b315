import {AppState, BackHandler, Platform} from 'react-native';
import {hotUpdate} from '../services/hotUpdate';

/**
 * Leaves the app so that it starts afresh the next time, which is what ends maintenance and applies a hot update.
 * Android keeps the script alive after the app is left, and iOS lets no app leave: there it starts again at once.
 */
export function exitApp() {
  if (Platform.OS !== 'android') return hotUpdate.restart();
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    hotUpdate.restart();
  });
  BackHandler.exitApp();
}
