import {getApplicationIconAsync} from 'expo-intent-launcher';
import {Platform} from 'react-native';
import {links} from './links';

/** Whether another app is installed. Android knows it by its package name, iOS by its URL scheme. */
export function checkApp(name: string): Promise<boolean> {
  if (Platform.OS !== 'android') return links.canOpen(name);
  return getApplicationIconAsync(name).then(
    () => true,
    () => false,
  );
}
