import {addListener as onShortcut} from 'expo-quick-actions';
import {AppState, BackHandler, Platform} from 'react-native';
import {reportError} from '../services/crashReports';
import {hotUpdate} from '../services/hotUpdate';
import {startReason} from './startReason';

const restart = () => void startReason.handOn().catch(reportError).then(hotUpdate.restart);

/**
 * Leaves the app so that it starts afresh the next time, which is what ends maintenance and applies a hot update.
 * Android keeps the script alive after the app is left, and iOS lets no app leave: there it starts again at once.
 */
export function exitApp(): void {
  if (Platform.OS !== 'android') return restart();
  startReason.hasLeft();
  const shortcuts = onShortcut(({id}) => startReason.hasReturnedBy(id));
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    shortcuts.remove();
    restart();
  });
  BackHandler.exitApp();
}
