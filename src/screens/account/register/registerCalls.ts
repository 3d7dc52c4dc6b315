import {resetTo} from '@/core/navigation/navActions';
import type {ParamsOf} from '@/core/navigation/params';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {goMainPage} from '@/core/session/goMainPage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {LoginResult} from '@/core/store/userRecord';
import type {CodeMachine} from '@/domain/oneTimeCode/codeMachine';
import {isLatestSignIn, recordSignIn, wasRemembered} from '../completeSignIn';
import {deviceAttributes, ensureDeviceUuid, type DeviceAttributes} from '../deviceAttributes';
import type {Registration} from './registerParams';
import type {NewAccount} from './registerRules';

const REGISTERED_IN_APP = 1;

export const doUIDCheck =
  (RegId: string, callbacks: Pick<RequestDescription, 'success' | 'failCatch' | 'done'>): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const {DeviceUId: DeviceId, OSType} = deviceAttributes(await dispatch(ensureDeviceUuid()));
    const body = JSON.stringify({DeviceId, RegId, OSType});
    dispatch(callApi({api: API_PATHS.API_REGISTER_UID_CHECK, body, ...callbacks}));
  };

export const doRegister = (
  {uid, password, passwordConfirm}: NewAccount,
  {isPhone, checkMode, typedCode, state}: CodeMachine,
  {referrerInfo, AngPaoCode}: ParamsOf<'register'>,
  device: DeviceAttributes,
) => ({
  api: API_PATHS.API_REGISTER,
  body: {
    RegId: uid,
    Password: password,
    ConfirPassword: passwordConfirm,
    CheckMode: checkMode,
    Code: typedCode,
    PhoneNo: isPhone ? `${state.areaCode}-${state.phone}` : '',
    Email: isPhone ? '' : state.email,
    Recommender: referrerInfo.UserId,
    RegisterChannel: REGISTERED_IN_APP,
    DeviceId: device.DeviceUId,
    DeviceModel: device.DeviceModel,
    OSVersion: device.OSVersion,
    DeviceName: device.DeviceName,
    OSType: device.OSType,
    DeviceUId: device.DeviceUId,
    DeviceExtensionInfo: device.DeviceExtensionInfo,
    AngPaoCode: AngPaoCode ?? '',
    IsTablet: device.IsTablet,
    TotalMemory: device.TotalMemory,
    Brand: device.Brand,
    SendId: state.SendId,
  },
});

export const doCodeVerify = ({checkMode, typedCode, state}: CodeMachine) => ({
  api: API_PATHS.API_REGISTER_CODE_VERIFY,
  body: {CheckMode: checkMode, PIN: typedCode, PhoneNo: `${state.areaCode}-${state.phone}`, Email: state.email},
});

/** Ends in the tab set, or on the sign-in screen when the platform does not take the report of the device. */
export const signInNewAccount =
  (result: LoginResult, {uid, password, DeviceModel, OSType, DeviceUId}: Registration): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(recordSignIn(result, {account: uid, password, isRemember: await wasRemembered()}));
    return new Promise((done) =>
      dispatch(
        callApi({
          api: API_PATHS.API_LOGIN_REGISTER,
          body: JSON.stringify({DeviceModel, OSType, DeviceUId}),
          success() {
            if (dispatch(isLatestSignIn(result))) dispatch(goMainPage(result.UserType));
          },
          failCatch() {
            if (!dispatch(isLatestSignIn(result))) return;
            // The user may have registered for that.
            dispatch({type: ACTION_TYPES.APP_LOGOUT, keepsLink: true});
            dispatch(resetTo('login', {uid}));
          },
          done,
        }),
      ),
    );
  };
