import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type RequestDescription} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {loginFields} from '@/core/session/loginFields';
import {AppStorage, NO_SECRETS, type SavedAccount} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {LoginResult} from '@/core/store/userRecord';
import {reportError} from '@/platform/services/crashReports';
import type {Credentials} from '../completeSignIn';
import {deviceAttributes, ensureDeviceUuid} from '../deviceAttributes';
import {outcomeOfAnswer, outcomeOfFailure, type SignInOutcome} from './signInOutcome';

/** Whatever token comes back goes into the store at once: it authorises the binding or the change that may follow. */
export const doLogin =
  ({account, password}: Credentials): AppThunk<Promise<SignInOutcome>> =>
  async (dispatch) => {
    const uuid = await dispatch(ensureDeviceUuid());
    let forgetting: Promise<unknown> | undefined;
    const keep = (answer: LoginResult | null | undefined) => {
      if (!answer) return;
      dispatch({type: ACTION_TYPES.APP_LOGIN, payload: answer});
      // However far the sign-in gets, the platform takes this password: another one that is stored was changed elsewhere.
      const forgetOther = ({Password}: SavedAccount) => (Password === password ? {} : NO_SECRETS);
      forgetting = AppStorage.changeAccount(answer.UID || account, forgetOther).catch(reportError);
    };

    const outcome = await new Promise<SignInOutcome>((resolve) => {
      const stay = () => resolve({kind: 'stay'});
      dispatch(
        callApi<LoginResult | null, LoginResult | null>({
          api: API_PATHS.API_LOGIN,
          body: JSON.stringify({...loginFields(account, password, uuid), ...deviceAttributes(uuid)}),
          noRepeat: true,
          success(answer) {
            keep(answer);
            resolve(outcomeOfAnswer(answer));
          },
          failCatch(failure) {
            if (typeof failure !== 'string' && failure.Status === RESULT_CODES.RESET_PASSWORD) keep(failure.Data);
            resolve(outcomeOfFailure(failure));
          },
          dropped: stay,
          // Counts only when maintenance or a demanded update has taken the answer.
          done: stay,
        }),
      );
    });
    await forgetting;
    return outcome;
  };

export const doPasswordReset = (
  fields: {NewPassword: string; OldPassWord: string},
  callbacks: Pick<RequestDescription, 'success' | 'failCatch' | 'done'>,
) => callApi({api: API_PATHS.API_PASSWORD_CHANGE, body: JSON.stringify(fields), ...callbacks});
