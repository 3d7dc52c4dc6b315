import {parseDate} from '@/core/basics/dateUtil';
import {replaceRoute} from '@/core/navigation/navActions';
import {API_PATHS} from '@/core/network/apiPaths';
import {platformNow} from '@/core/network/platformClock';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {startRequest} from '@/core/start/startRequest';
import {AppStorage, type LoginRecord} from '@/core/storage/appStorage';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import type {LoginResult} from '@/core/store/userRecord';
import {reportError} from '@/platform/services/crashReports';
import {goMainPage} from './goMainPage';
import {loginFields} from './loginFields';
import {rememberedLogin, type LoginParams} from './loginParams';

/** A record whose time cannot be read is not fresh. One from the future is: the clock was set back since. */
const isFresh = ({LoginTime}: LoginRecord, timeoutMinutes: number) => {
  const seconds = Math.floor((platformNow().getTime() - parseDate(LoginTime).getTime()) / 1000);
  return timeoutMinutes > 0 && seconds <= timeoutMinutes * 60;
};

const openLogin =
  (params?: LoginParams): AppThunk =>
  (dispatch) => {
    // A dead token would go out with the requests of a registration, and the session dialog would end that.
    dispatch({type: ACTION_TYPES.APP_LOGIN_STATUS, payload: {}});
    dispatch(replaceRoute('login', params));
  };

function fallBack(record: LoginRecord) {
  const {uid, password} = rememberedLogin(record);
  return openLogin({uid: uid.toUpperCase(), password, IsRemember: record.IsRemember, isHidden: true});
}

/** Leaves the splash screen: for the user's tab set when the stored login is still good, else for the sign-in screen. */
export const doSilenceLogin = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const record = await AppStorage.getLoginStatus().catch(reportError);
  if (!record?.Account) return dispatch(openLogin());
  if (!record.Token) return dispatch(fallBack(record));
  if (!isFresh(record, getState().app.LoginTimeout))
    return dispatch(openLogin({...rememberedLogin(record), isHidden: true}));

  const uuid = await AppStorage.getAppUUID().catch(reportError);
  if (!uuid) return dispatch(fallBack(record));
  dispatch({type: ACTION_TYPES.APP_LOGIN_STATUS, payload: {Token: record.Token, IsRemember: record.IsRemember}});
  dispatch({type: ACTION_TYPES.APP_SET_GUID, payload: uuid});

  const outcome = await dispatch(
    startRequest<LoginResult>(API_PATHS.API_LOGIN_SILENCE, loginFields(record.Account, record.Password, uuid)),
  );
  if (outcome.kind === 'interrupted') return;
  if (outcome.kind === 'failed' && outcome.code === RESULT_CODES.LOGIN_PASSWORD_TIME) {
    await AppStorage.forgetRefused(record).catch(reportError);
    return dispatch(fallBack({...record, Password: ''}));
  }
  const answer = outcome.kind === 'answered' ? outcome.answer : null;
  if (answer?.BandingType !== 0 || !answer.Token) return dispatch(fallBack(record));

  dispatch({type: ACTION_TYPES.APP_LOGIN, payload: answer});
  await Promise.all([
    AppStorage.setLoginStatus({...record, Token: answer.Token, LoginTime: platformNow().toISOString()}).catch(
      reportError,
    ),
    AppStorage.setGameLoginId(null).catch(reportError),
  ]);
  dispatch(goMainPage(answer.UserType, {isSilentLogin: true}));
};
