import {shortcutItems} from '@/core/start/shortcutItems';
import {AppStorage} from '@/core/storage/appStorage';
import {SwitchIconManager} from '@/platform/device/appIcon';
import {device} from '@/platform/device/device';
import {quickActions} from '@/platform/device/quickActions';
import {getAndroidKeyForIconKey, getIosKeyForIconKey} from './appIcons';

/** Whether the system has switched the icon. Rejects when its key cannot be stored. */
export async function switchAppIcon(key: string): Promise<boolean> {
  if (device.os === 'ios') {
    const isSwitched = await SwitchIconManager.changeAppIcon(getIosKeyForIconKey(key));
    if (isSwitched) await AppStorage.setAppIconKey(key);
    return isSwitched;
  }
  // Android may end the app as it switches, so the key is stored first.
  const before = await AppStorage.getAppIconKey();
  await AppStorage.setAppIconKey(key);
  const isSwitched = await SwitchIconManager.changeAppIcon(getAndroidKeyForIconKey(key));
  // Android takes the shortcuts away with the icon under which they stood.
  if (isSwitched) quickActions.setItems(shortcutItems());
  else await AppStorage.setAppIconKey(before);
  return isSwitched;
}
