import {getApplicationIconAsync} from 'expo-intent-launcher';
import {Linking, Platform} from 'react-native';

/** Whether another app may be installed. Android knows it by its package name, iOS by its URL scheme. */
export function checkApp(name: string): Promise<boolean> {
  // An iPhone tells nothing of a scheme that the build doesn't declare. Only trying to open the app then shows.
  if (Platform.OS !== 'android') return Linking.canOpenURL(name).catch(() => true);
  return getApplicationIconAsync(name).then(
    () => true,
    () => false,
  );
}
