import CodePush from '@revopush/react-native-code-push';
import {requireNativeModule} from 'expo';
import {BackHandler, Platform} from 'react-native';
import {handOnLink} from './links';

/** Puts the app away as the home button does, and so it shows again as it was. */
export const leaveApp = () => BackHandler.exitApp();

/**
 * Ends the app so that it starts afresh the next time, which is what ends maintenance and applies a hot update. iOS lets
 * no app end: there it starts again at once.
 */
export function exitApp(): void {
  if (Platform.OS === 'android') void requireNativeModule<{quit(): Promise<void>}>('ThisApp').quit();
  else void handOnLink().then(() => CodePush.restartApp());
}
