import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {AppStorage} from '@/core/storage/appStorage';
import type {AppThunk} from '@/core/store/state';
import type {CodeMachine} from '@/domain/oneTimeCode/codeMachine';
import {reportError} from '@/platform/services/crashReports';
import type {FoundAccount} from './recoveryParams';

/** Asks which accounts have the contact. Phone and address both go with it, whichever the code was sent to. */
export function accountSearch({state, typedCode, checkMode, isPhone}: CodeMachine, isForPassword: boolean) {
  const {email: Email, SendId} = state;
  const PhoneNo = `${state.areaCode}-${state.phone}`;
  if (!isForPassword) {
    return {api: API_PATHS.API_FORGET_UID, body: {PhoneNo, Code: typedCode, Email, ForgetMode: checkMode, SendId}};
  }
  const body = {PhoneNo, PIN: typedCode, CheckMode: checkMode, Email, SendType: isPhone ? 3 : 2, SendId};
  return {api: API_PATHS.API_UID_FIND, body};
}

export const resetPassword =
  (
    NewPassword: string,
    {UserId}: FoundAccount,
    smsInfo: object,
    callbacks: Pick<RequestDescription, 'success' | 'failCatch' | 'done'>,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const UserDeviceId = getState().app.guid || (await AppStorage.getAppUUID().catch(reportError)) || '';
    const body = JSON.stringify({NewPassword, UserId, UserDeviceId, ...smsInfo});
    dispatch(callApi({api: API_PATHS.API_FORGET_PASSWORD, body, ...callbacks}));
  };
