import {RESULT_CODES} from '@/core/network/resultCodes';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk, RootState} from '@/core/store/state';
import {fillText, resultText, t} from '@/i18n';
import {exitApp} from '@/platform/device/exitApp';
import {doLogout} from './doLogout';

const {RESPONSE_LOGIN_EXPIRE, RESPONSE_SINGLE, RESPONSE_FORCE_UPDATE} = RESULT_CODES;

const errorCode = ({app: {showInfo}}: RootState) => (showInfo ? showInfo.Status : undefined);

export const isErrorShown = (state: RootState) =>
  state.app.showError && (errorCode(state) !== RESPONSE_LOGIN_EXPIRE || Boolean(state.user.Token));

/** A page or a dialog lies over the whole app, and the user has to leave or to answer it. */
export const isTakenOver = (state: RootState) => state.app.maintain || isErrorShown(state);

/** Until the user has signed out, or the app is a newer one, the platform would refuse whatever is asked. */
export const isShutOut = (state: RootState) => isErrorShown(state) && errorCode(state) !== undefined;

const namesDevice = (data: unknown): data is {Message: string} =>
  typeof data === 'object' && data !== null && 'Message' in data && typeof data.Message === 'string' && !!data.Message;

export function errorTitle({app: {showInfo, errorInfo}}: RootState) {
  if (!showInfo || !showInfo.Status) return errorInfo ? resultText(errorInfo) : '';
  const {Status, Data} = showInfo;
  if (Status === RESPONSE_LOGIN_EXPIRE || Status === RESPONSE_FORCE_UPDATE) return resultText(Status);
  if (namesDevice(Data)) return fillText(t('page.Login_Other_Device'), {DEVICE_NAME: Data.Message});
  return resultText(RESPONSE_SINGLE);
}

/** What the error dialog's one button does. */
export const confirmError = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const code = errorCode(getState());
  if (code === RESPONSE_FORCE_UPDATE) {
    exitApp();
  } else if (code === RESPONSE_LOGIN_EXPIRE || code === RESPONSE_SINGLE) {
    await dispatch(
      doLogout({
        forgetPassword: true,
        keepsLink: true,
        loginParams: (record) =>
          record ? {uid: record.IsRemember ? record.Account : '', IsRemember: record.IsRemember} : {},
      }),
    );
  } else {
    dispatch({type: ACTION_TYPES.APP_SHOW_ERROR, payload: {showError: false}});
  }
};
