import {toWireLanguage, Translator} from '@/i18n';
import {device} from '@/platform/device/device';

/** What a silent login sends. A sign-in by hand sends the same and more. */
export const loginFields = (account: string, password: string, deviceUuid: string) => ({
  UserCode: account,
  UserPassword: password,
  RegistrationId: '',
  DeviceModel: device.model,
  DeviceName: device.name,
  OSVersion: device.osVersion,
  LoginMode: 1,
  DeviceUId: deviceUuid,
  Language: toWireLanguage(Translator.locale || 'en'),
  OSType: device.os === 'ios' ? 2 : 1,
  BundleID: device.bundleId,
});
