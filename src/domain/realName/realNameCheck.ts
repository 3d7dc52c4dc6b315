import {FLOW_TYPES, type RealNameFlowType} from '@/components/codes/flowTypes';
import {examineStatus, isVerified} from '@/components/codes/realNameGate';
import {hasOrders} from '@/core/config/roles';
import type {Opener} from '@/core/navigation/opener';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import type {Evidence} from '@/core/network/checkOutcome';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RealNameOperation} from '@/core/store/serverConfig';
import type {AppThunk, RootState} from '@/core/store/state';
import {toWireLanguage, Translator} from '@/i18n';
import type {RealNameInfo} from './realNameParams';

type Reading = {loading?: boolean; sendsLanguage?: boolean; failOut?: () => void; failCatch?: () => void};

/** The status may come as a text. */
export const withStatus = (info: RealNameInfo): RealNameInfo => ({
  ...info,
  UserIsRealNameStatus: parseInt(String(info.UserIsRealNameStatus), 10),
});

/** Shows that an application has been filed, decided or cancelled. */
export const recordIs = (fits: (info: RealNameInfo) => boolean): Evidence<RealNameInfo | null> => ({
  api: API_PATHS.API_REAL_NAME_GET,
  isDone: (info) => Boolean(info && fits(withStatus(info))),
});

/** Reads the user's real-name record. A failure shows its toast. `failOut` also hears of an empty answer. */
export const doRealNameCheck = (
  success: (info: RealNameInfo) => void,
  {loading = false, sendsLanguage = true, failOut, failCatch}: Reading = {},
) =>
  callApi<RealNameInfo | null | undefined>({
    api: API_PATHS.API_REAL_NAME_GET,
    body: sendsLanguage ? JSON.stringify({Language: toWireLanguage(Translator.locale)}) : undefined,
    loading,
    success: (info) => (info ? success(withStatus(info)) : failOut?.()),
    failOut,
    failCatch,
  });

/** Like `doRealNameCheck`, and the store takes the status. */
export const doRealNameRefresh =
  (success: (info: RealNameInfo) => void, reading?: Reading): AppThunk =>
  (dispatch) => {
    function store(info: RealNameInfo) {
      dispatch({type: ACTION_TYPES.APP_REAL_NAME_STATSU_CHANGE, payload: info.UserIsRealNameStatus});
      success(info);
    }
    dispatch(doRealNameCheck(store, reading));
  };

/** Whether the configuration asks for a verified name before this operation. */
export const demandsRealName = ({app}: RootState, operation: RealNameOperation) =>
  Boolean(app.IsRealNameAuth && app.RealNameAuthDetail?.[operation]);

/** The wallet's gates spare top agents and credit users. */
export const isGated = (state: RootState, operation: RealNameOperation) =>
  demandsRealName(state, operation) && hasOrders(state.user);

/** The user's verification, or the choice of a method while there is none. Nothing once the user has gone elsewhere. */
export function showRealName(screen: Opener, info: RealNameInfo, type: RealNameFlowType) {
  if (!screen.isOnTop()) return;
  if (isVerified(info) || examineStatus.includes(info.UserIsRealNameStatus)) screen.navPush('realNameExamine', info);
  else screen.navPush('realNameMethod', {type});
}

/** Asks the server. A verified user goes on; any other is led to the verification. */
export function passRealNameGate(screen: Opener, flow: RealNameFlowType, next: () => void) {
  screen.props.dispatch(doRealNameRefresh((info) => (isVerified(info) ? next() : showRealName(screen, info, flow))));
}

export function openRealName(screen: Opener, loading = false) {
  screen.props.dispatch(doRealNameCheck((info) => showRealName(screen, info, FLOW_TYPES.REAL_NAME_AUTH_MY), {loading}));
}
