import {AppStorage} from '@/core/storage/appStorage';
import {newDeviceUuid} from '@/core/storage/deviceUuid';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {deviceHardware} from '@/domain/user/deviceHardware';
import {device} from '@/platform/device/device';
import {reportError} from '@/platform/services/crashReports';

export const OSType = {ANDROID: 1, IOS: 2} as const;

/**
 * Gives the device's UUID, made on first use, and puts it into the store for the requests' header.
 * Never rejects: one that cannot be stored serves until the app is closed.
 */
export const ensureDeviceUuid = (): AppThunk<Promise<string>> => async (dispatch, getState) => {
  const stored = await AppStorage.getAppUUID().catch(reportError);
  const uuid = stored || getState().app.guid || newDeviceUuid();
  dispatch({type: ACTION_TYPES.APP_SET_GUID, payload: uuid});
  // After a failed read the storage may still hold the UUID by which the server knows this device.
  if (stored !== undefined) await AppStorage.setAppUUID(uuid).catch(reportError);
  return uuid;
};

/** What a sign-in, a registration and a device binding tell the platform about this device. */
export const deviceAttributes = (uuid: string) => ({
  DeviceName: device.name,
  DeviceModel: device.model,
  OSType: device.os === 'ios' ? OSType.IOS : OSType.ANDROID,
  OSVersion: device.osVersion,
  ...deviceHardware(),
  DeviceUId: uuid,
  IsEmulator: device.isEmulator,
  DeviceExtensionInfo: '',
});

export type DeviceAttributes = ReturnType<typeof deviceAttributes>;
