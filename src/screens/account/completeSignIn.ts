import {platformNow} from '@/core/network/platformClock';
import {goMainPage} from '@/core/session/goMainPage';
import {AppStorage} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {AccountRecord, LoginResult} from '@/core/store/userRecord';
import {noteSignIn} from '@/domain/payment/ledger';
import {reportError} from '@/platform/services/crashReports';

export type Credentials = {
  /** As typed. */
  account: string;
  password: string;
  isRemember: boolean;
};

/** False once the user has gone back and signed in anew: a late answer to the earlier sign-in must then do nothing. */
export const isLatestSignIn =
  ({Token}: Pick<AccountRecord, 'Token'>): AppThunk<boolean> =>
  (_, getState) =>
    getState().user.Token === (Token ?? null);

// The server has accepted the user by now, so no trouble with the storage may keep them out: nothing here rejects.

/** Whether the last user of this device asked to be remembered. A new registration takes that over. */
export const wasRemembered = async () => (await AppStorage.getLoginStatus().catch(reportError))?.IsRemember === true;

/** A sign-in up to the opening of the tab set, for a caller that has a step of its own before `goMainPage`. */
export const recordSignIn =
  (answer: LoginResult, {account, password, isRemember}: Credentials): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const user = {
      Password: password,
      AvatarId: Number(answer.AvatarId) || 0,
      AvatarImg: answer.AvatarImg ?? '',
      NickName: answer.NickName ?? '',
      UID: answer.UID,
      IsRemember: isRemember,
    };
    if (isRemember) await AppStorage.saveLoginAccounts({Account: account.toUpperCase(), ...user}).catch(reportError);
    const session = {LoginTime: platformNow().toISOString(), Token: answer.Token};
    await AppStorage.setLoginStatus({Account: account, ...user, ...session}).catch(reportError);
    dispatch({type: ACTION_TYPES.APP_LOGIN, payload: answer});
  };

/** Stores the sign-in and opens the user's tab set. `forgetGameLogin` also empties the marker of an entered game. */
export const completeSignIn =
  (answer: LoginResult, credentials: Credentials, {forgetGameLogin = false} = {}): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await dispatch(recordSignIn(answer, credentials));
    if (forgetGameLogin) await AppStorage.setGameLoginId(null).catch(reportError);
    dispatch(noteSignIn());
    dispatch(goMainPage(answer.UserType));
  };
