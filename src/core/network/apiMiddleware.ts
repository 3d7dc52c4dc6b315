import type {Middleware} from '@reduxjs/toolkit';
import {msSince} from '@/core/basics/dateUtil';
import {APP_CONSTANTS} from '@/core/config/constants';
import {currentPath, NavUtil} from '@/core/navigation/navUtil';
import {Loading} from '@/core/overlay/Loading';
import {isShutOut} from '@/core/session/globalError';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {NetState} from '@/core/store/netSlice';
import type {RootState} from '@/core/store/state';
import {reportError} from '@/platform/services/crashReports';
import {API_PATHS, isQuestion} from './apiPaths';
import {buildRequest} from './buildRequest';
import {isCall, type Failure, type RequestDescription, type ResponseEnvelope} from './callApi';
import {noteRefusal} from './growingPause';
import {partOfPress} from './press';
import {responseCache} from './responseCache';
import {RESULT_CODES, type TransportFailure} from './resultCodes';
import {sendRequest} from './sendRequest';
import {showFailure} from './showFailure';

const SESSION_CODES: string[] = [RESULT_CODES.RESPONSE_LOGIN_EXPIRE, RESULT_CODES.RESPONSE_SINGLE];

/** On these paths a lost session is the caller's own business. */
const PATHS_WITHOUT_SESSION_DIALOG = [
  API_PATHS.API_LOGIN_SILENCE,
  API_PATHS.API_LOGOUT,
  API_PATHS.API_LOGIN,
  API_PATHS.API_BIND_PUSH_ID,
];

/** They ask nothing of a session, and are due after an absence, when many a session turns out to have expired. */
const PATHS_WITHOUT_SESSION: string[] = [API_PATHS.API_LOGOUT, API_PATHS.API_VERSION_INDEX, API_PATHS.API_HOME_INDEX];

/** The screens that can meet these codes say more about them than a toast could. */
const CODES_WITHOUT_TOAST: string[] = [
  RESULT_CODES.AGENT_SITE_FIRST,
  RESULT_CODES.RESET_PASSWORD,
  RESULT_CODES.GAME_LOGIN_FAIL,
];

/** The usual toast. Whoever has left a page need not hear that what it had only asked for can't be had. */
function explainer(api: string, getState: () => RootState) {
  const front = () => currentPath(getState().nav).at(-1)?.key;
  let page = front();
  // One that hands its result back as it closes is still in front.
  void Promise.resolve().then(() => (page = front()));
  return (failure: Failure) => {
    if (front() === page || !isQuestion(api)) showFailure(failure);
  };
}

function needsToast({Status, Data}: ResponseEnvelope): boolean {
  const countsAttempts = Status === RESULT_CODES.LOGIN_PASSWORD_TIME && Data !== null && Number(Data) > -1;
  return !countsAttempts && !CODES_WITHOUT_TOAST.includes(Status);
}

const isRepeat = (api: string, {api: lastApi, lastRequest}: NetState) =>
  api === lastApi && msSince(lastRequest.timestamp) < APP_CONSTANTS.HTTP_MIN_REQUEST_TIME;

/** A fault in a caller's code must not read as a failed request: the user would pay a second time. */
function safely(step: (() => unknown) | undefined) {
  try {
    step?.();
  } catch (error) {
    reportError(error);
  }
}

type Call = {
  description: RequestDescription;
  /** The login token that the request was sent under. */
  token: string | null;
  /** What is answered to a user who has left meanwhile must reach neither the store nor the screens of the next one. */
  hasSenderLeft: () => boolean;
  getState: () => RootState;
  toReducers: (action: unknown) => unknown;
  explain: (failure: Failure) => void;
};

function deliver({description, toReducers}: Call, answer: unknown) {
  const {success} = description;
  if (typeof success === 'string') safely(() => toReducers({type: success, response: answer, payload: description}));
  else safely(() => success?.(answer));
}

/** Takes the codes that concern the whole app and not the caller; says whether it did. */
function handleAppWide({description: {api}, token, getState, toReducers}: Call, envelope: ResponseEnvelope): boolean {
  const {Status, Data} = envelope;
  const showError = {type: ACTION_TYPES.APP_SHOW_ERROR, payload: {showError: true, showInfo: envelope}};
  const isMaintenance = Status === RESULT_CODES.RESPONSE_MAINTAIN;
  if (isMaintenance || Status === RESULT_CODES.RESPONSE_FORCE_UPDATE) {
    Loading.hidden(true);
    toReducers(isMaintenance ? {type: ACTION_TYPES.APP_CONFIG_MAINTAIN, payload: Data} : showError);
    return true;
  }

  const {nav, user} = getState();
  const isCallers =
    PATHS_WITHOUT_SESSION_DIALOG.some((path) => api.includes(path)) || NavUtil.getCurrentNav(nav) === 'login';
  if (!SESSION_CODES.includes(Status) || isCallers) return false;
  // A late answer to an earlier session says nothing about the present one.
  if ((token ?? '') !== (user.Token ?? '')) return true;
  Loading.hidden(true);
  toReducers(showError);
  return true;
}

function handleRefusal(call: Call, envelope: ResponseEnvelope) {
  const {description, explain} = call;
  const {failCatch, failOut} = description;
  noteRefusal();
  if (handleAppWide(call, envelope)) return;
  if (failCatch) return failCatch(envelope, explain);
  safely(() => failOut?.(envelope));
  if (needsToast(envelope)) explain(envelope);
}

function handleTransportFailure({description: {failOut, failCatch}, explain}: Call, failure: TransportFailure) {
  safely(() => failOut?.(failure));
  (failCatch ?? explain)(failure, explain);
}

async function carryOut(call: Call) {
  const {description, getState, toReducers} = call;
  const {api, cache = 'NO_CACHE', loading = true} = description;
  if (typeof api !== 'string' || !api) throw new Error('A request was described without a path');
  const request = buildRequest(description, getState());
  const run = partOfPress(safely);

  // It would be refused, and the dialog already says so.
  if (isShutOut(getState()) && !PATHS_WITHOUT_SESSION.includes(api)) return run(description.done);

  if (description.httpMode && getState().net.isRequest) return run(description.dropped);
  if (description.clearCache) {
    responseCache.remove(request.cacheKey);
    return run(description.dropped);
  }

  const cached = cache === 'ONLY_CACHE' || cache === 'USE_LATEST' ? await responseCache.find(request.cacheKey) : null;
  if (cached) run(() => deliver(call, cached.response));
  if (cached && cache === 'ONLY_CACHE') return run(description.dropped);

  // Nothing may be awaited between this test and the action, or a double tap would send twice.
  if (description.noRepeat && isRepeat(api, getState().net)) return run(description.dropped);
  const payload = {id: request.cacheKey, timestamp: Date.now(), api};
  run(() => toReducers({type: ACTION_TYPES.HTTP_REQUEST_BEGIN, payload}));

  if (loading) Loading.show();
  if (description.delay) await new Promise<void>((goOn) => setTimeout(() => goOn(), description.delay));
  const outcome = await sendRequest(description, request);
  if (loading) Loading.hidden();

  run(() => {
    if (call.hasSenderLeft()) return outcome.kind === 'envelope' && handleAppWide(call, outcome.envelope);
    if (outcome.kind === 'failure') return handleTransportFailure(call, outcome.failure);
    if (outcome.kind === 'document') return deliver(call, outcome.document);
    const {envelope} = outcome;
    if (envelope.Status !== RESULT_CODES.RESPONSE_SUCCESS) return handleRefusal(call, envelope);
    if (cache !== 'NO_CACHE') responseCache.store(request.cacheKey, envelope.Data);
    if (!cached) deliver(call, envelope.Data);
  });
  run(() => toReducers({type: ACTION_TYPES.HTTP_REQUEST_END}));
  run(description.done);
}

/** The only code that talks to the platform's API. It carries out `CALL_API` actions, which never reach a reducer. */
export const apiMiddleware: Middleware<object, RootState> = (store) => (next) => {
  const getState = () => store.getState();
  // Counted, since a user who signs out and in again has left as well.
  let userChanges = 0;
  const toReducers = (action: unknown) => {
    const {Code} = getState().user;
    const result = next(action);
    if (getState().user.Code !== Code) userChanges++;
    return result;
  };

  return (action) => {
    if (!isCall(action)) return toReducers(action);
    const {Token: token, Code} = getState().user;
    const changesBefore = userChanges;
    const hasSenderLeft = () => Boolean(Code) && userChanges !== changesBefore;
    const explain = explainer(action.payload.api, getState);
    const call = {description: action.payload, token, hasSenderLeft, getState, toReducers, explain};
    carryOut(call).catch((error: unknown) => {
      reportError(error);
      // Whoever waits for the request's end, as a guard does under its overlay, would wait for ever.
      safely(action.payload.dropped);
    });
    return action;
  };
};
