import {UserType} from '@/core/config/userTypes';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {silently} from '@/core/network/showFailure';
import {AppStorage} from '@/core/storage/appStorage';
import type {AppThunk} from '@/core/store/state';
import {deviceHardware} from '@/domain/user/deviceHardware';
import {device} from '@/platform/device/device';

const tellSilently = (api: string, fields: object, failCatch = silently) =>
  callApi({api, body: JSON.stringify(fields), loading: false, failCatch});

/** Tells the platform under which id the push service reaches this device. */
export const doPushIdBind = (RegistrationId: string, failCatch: () => void) =>
  tellSilently(API_PATHS.API_BIND_PUSH_ID, {RegistrationId, BundleID: device.bundleId}, failCatch);

/** @unused Makes this device one of the signed-in user's own, without a code. Credit players have no such list. */
export const handleDeviceBind = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (getState().user.UserType === UserType.CREDIT_PLAYER) return;
  const uuid = await AppStorage.getAppUUID();
  if (!uuid) return;
  dispatch(
    tellSilently(API_PATHS.API_BIND_DEVICE, {
      DeviceId: uuid,
      DeviceModel: device.model,
      DeviceName: device.name,
      OSVersion: device.osVersion,
      OSType: device.os === 'ios' ? 2 : 1,
      DeviceUId: uuid,
      ...deviceHardware(),
      GetToken: 1,
    }),
  );
};
