import {DataCipher} from '@/core/basics/dataCipher';
import {parseJson} from '@/core/basics/parseJson';
import {giveUpAfter} from '@/core/basics/patience';
import {APP_CONSTANTS} from '@/core/config/constants';
import {connectionsAreSound} from '@/platform/device/appState';
import {fetchWithin} from '@/platform/device/fetchWithin';
import {API_PATHS, isQuestion} from './apiPaths';
import type {BuiltRequest} from './buildRequest';
import type {FormFields, RequestDescription, ResponseEnvelope} from './callApi';
import {noteRefusal} from './growingPause';
import {compareClocks} from './platformClock';
import type {TransportFailure} from './resultCodes';

const ACCEPTED_HTTP_STATUSES = [200, 10004];

/**
 * An iPhone may fall asleep before these have gone out. Whoever opens it hours later still wants his session, the credit
 * from the game that he has left, and what belongs to his messages. What an order token is for is judged by itself.
 */
const WANTED_HOWEVER_LATE = [
  API_PATHS.API_LOGIN_SILENCE,
  API_PATHS.API_GAME_LOGOUT,
  API_PATHS.API_GAME_LOGOUT_OTHER,
  API_PATHS.API_UPLOAD_CHAT_IMAGE,
  API_PATHS.API_MUC_MESSAGE_PUSH,
  API_PATHS.API_ORDER_TOKEN,
];

/** Pictures go to a whole address. */
const mayGoOutLate = (api: string) => isQuestion(api) || WANTED_HOWEVER_LATE.some((path) => api.endsWith(path));

type Outcome =
  | {kind: 'envelope'; envelope: ResponseEnvelope}
  /** A protocol text: plain JSON that is known by its `LanguageCode`. */
  | {kind: 'document'; document: object}
  | {kind: 'failure'; failure: TransportFailure};

const NO_CONNECTION: Outcome = {kind: 'failure', failure: 'HttpConnectError'};
const TIMED_OUT: Outcome = {kind: 'failure', failure: 'HttpTimeOut'};
const TOO_LATE: Outcome = {kind: 'failure', failure: 'HttpTooLate'};

function toForm(fields: FormFields): FormData {
  const form = new FormData();
  for (const [name, values] of Object.entries(fields)) {
    for (const value of [values].flat()) {
      if (value !== null && value !== undefined) form.append(name, typeof value === 'object' ? value : String(value));
    }
  }
  return form;
}

async function decode(data: unknown): Promise<unknown> {
  if (data === null || data === undefined) return null;
  if (typeof data !== 'string') throw new TypeError('The data of the answer is no cipher text');
  const text = await DataCipher.decryptData(data);
  try {
    return text === null ? null : parseJson(text);
  } catch {
    return text;
  }
}

async function readAnswer(response: Response): Promise<Outcome> {
  if (!ACCEPTED_HTTP_STATUSES.includes(response.status)) {
    noteRefusal();
    return NO_CONNECTION;
  }
  const answer = parseJson(await response.text());
  if (!answer || typeof answer !== 'object') return NO_CONNECTION;
  if ('LanguageCode' in answer && answer.LanguageCode !== null) return {kind: 'document', document: answer};
  if (!('Status' in answer) || typeof answer.Status !== 'string') return NO_CONNECTION;
  const Data = await decode('Data' in answer ? answer.Data : null);
  return {kind: 'envelope', envelope: {...answer, Status: answer.Status, Data}};
}

async function exchange(
  description: RequestDescription,
  {address, headers, sincePress}: BuiltRequest,
  signal: AbortSignal,
) {
  const {api, method = 'POST'} = description;
  const body = description.isFormData ? toForm(description.body) : await DataCipher.encryptData(description.body);
  await connectionsAreSound();
  if (method === 'POST') {
    // The app may have been away for hours since. A payment would go out when nobody reckons with it any more.
    const timeLeft = mayGoOutLate(api) ? Infinity : APP_CONSTANTS.HTTP_TIMEOUT - sincePress();
    if (timeLeft < 0) return TOO_LATE;
    const askedAt = Date.now();
    const response = await fetchWithin(timeLeft, address, {method, headers, signal, body: body ?? undefined});
    if (!response) return TOO_LATE;
    compareClocks(response.headers.get('Date'), askedAt);
    return readAnswer(response);
  }
  const query = typeof body === 'string' ? (address.includes('?') ? '&' : '?') + body : '';
  return readAnswer(await fetch(address + query, {method, headers, signal}));
}

/** Sends the request and decodes its answer. Never rejects, and never takes longer than the time-out. */
export function sendRequest(description: RequestDescription, request: BuiltRequest): Promise<Outcome> {
  return new Promise((resolve) => {
    const connection = new AbortController();
    const stopWaiting = giveUpAfter(description.patience ?? APP_CONSTANTS.HTTP_TIMEOUT, () => {
      resolve(TIMED_OUT);
      connection.abort();
    });
    void exchange(description, request, connection.signal)
      .catch(() => NO_CONNECTION)
      .then((outcome) => {
        stopWaiting();
        resolve(outcome);
      });
  });
}
