import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {settings} from '@/platform/appRecord';

export const PinChangeType = {BY_OLD_PIN: 1, BY_CODE: 2} as const;

const doPinChange = (fields: object, success: () => void) =>
  callApi({api: API_PATHS.API_CHANGE_PIN, body: JSON.stringify(fields), success});

export const doPinReset = (NewPassword: string, SmsCode: string, success: () => void) =>
  doPinChange({ChangeType: PinChangeType.BY_CODE, NewPassword, SmsCode}, success);

export const doPinReplace = (OldPassWord: string, NewPassword: string, success: () => void) =>
  doPinChange(
    {ChangeType: PinChangeType.BY_OLD_PIN, NewPassword, OldPassWord, SmsCode: settings.pinChangeCode},
    success,
  );

export const doPasswordChange = (
  OldPassWord: string,
  NewPassword: string,
  callbacks: Pick<RequestDescription, 'success' | 'failCatch'>,
) => callApi({api: API_PATHS.API_PASSWORD_CHANGE, body: JSON.stringify({NewPassword, OldPassWord}), ...callbacks});
