import type {ViewInstance} from 'react-native';
import {savePicture, showSaveOutcome} from '@/components/images/savePicture';
import {withPermission, type GatedScreen} from '@/components/permissions/permissionGate';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {captureShot} from '@/platform/media/captureView';
import {reportError} from '@/platform/services/crashReports';

/** Puts a picture of the card into the album, and says whether that worked. The card is a `CapturedCard`. */
export async function saveCard(card: ViewInstance | null): Promise<boolean> {
  const base64 = card && (await captureShot(card).catch(reportError));
  return base64 ? savePicture(base64, 'code.png') : false;
}

/** `saveCard` behind the permission's alerts, with a toast for the outcome. */
export function askAndSaveCard(screen: GatedScreen, card: ViewInstance | null) {
  const save = () => void saveCard(card).then(showSaveOutcome);
  void (DeviceInfo.deviceOS === 'ios'
    ? withPermission(screen, 'photo', {explanation: 'error.Auth_Photo', refused: 'error.Auth_Photo1'}, save)
    : withPermission(screen, 'storage', {explanation: 'error.Auth_Storage', refused: 'error.Auth_Storage1'}, save));
}
