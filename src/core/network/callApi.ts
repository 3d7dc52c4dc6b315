import {isAction} from '@reduxjs/toolkit';
import type {ActionOf, ActionType} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {TransportFailure} from './resultCodes';

/** The server's answer, with `Data` decrypted and parsed (null when there was none). */
export type ResponseEnvelope<Data = unknown> = {Status: string; Data?: Data; [field: string]: unknown};

/** A text when the transport failed, the envelope when the server refused. */
export type Failure<Data = unknown> = TransportFailure | ResponseEnvelope<Data>;

/** A refusal is an answer. A network that is gone comes back. */
export const isOutOfReach = (failure: Failure): failure is TransportFailure => typeof failure === 'string';

/** Whether the platform may have acted all the same. What is too late has surely not gone out. */
export const mayHaveWorked = (failure: Failure) => isOutOfReach(failure) && failure !== 'HttpTooLate';

/** The key of a failure's text among the `http` texts. */
export const failureCode = (failure: Failure): string => (typeof failure === 'string' ? failure : failure.Status);

/**
 * - `NO_CACHE`: nothing is stored or looked up.
 * - `ONLY_CACHE`: a stored answer is delivered and nothing is sent.
 * - `CACHE_CB`: the fresh answer is stored and delivered.
 * - `USE_LATEST`: a stored answer is delivered at once; the fresh one is stored for the next time.
 */
export type CacheMode = 'NO_CACHE' | 'ONLY_CACHE' | 'CACHE_CB' | 'USE_LATEST';

/** A file is what `files.part` gives. Fields that are null or undefined are left out. */
export type FormValue = string | number | boolean | Blob | null | undefined;
export type FormFields = Record<string, FormValue | FormValue[]>;

/** Declared as a method, so that a description may name the type that it expects of the server. */
type Receiver<Value> = {receive(value: Value): void}['receive'];

type Explain = (failure: Failure) => void;

/** `explain` shows the usual toast, unless the user has left the page that had only asked for something. */
export type FailureReceiver<Data = unknown> = {receive(failure: Failure<Data>, explain: Explain): void}['receive'];

type RequestBody =
  /** The JSON text of the request's fields, which is sent encrypted. */
  | {isFormData?: false; body?: string}
  /** A multipart form, not encrypted. A list gives one part for each element. */
  | {isFormData: true; body: FormFields};

/** Goes with every request that moves money. */
export type TransferSignature = {timestamp: string | number; signature: string};

export type RequestDescription<Answer = unknown, FailureData = unknown> = RequestBody & {
  /** One of `API_PATHS`, or a whole address. */
  api: string;
  /** "POST" unless given. */
  method?: 'POST' | 'GET';
  /** Replaces the default headers of a JSON request. */
  headers?: Record<string, string>;
  /** Of the session that the request is about, when that need not be the present one. */
  token?: string;
  safeHeader?: TransferSignature;
  /** Whether the loading overlay shows meanwhile; true unless given. */
  loading?: boolean;
  cache?: CacheMode;
  /** Removes the stored answer of this very request and sends nothing. */
  clearCache?: boolean;
  /** Goes out after so many milliseconds, under the loading overlay like the rest. */
  delay?: number;
  /** Gives up after so many milliseconds; a minute unless given. */
  patience?: number;
  /** Drops the request when the last one to begin had the same `api` and began less than a second ago. */
  noRepeat?: boolean;
  /** Drops the request while any other is running. */
  httpMode?: boolean;
  /** An action type is dispatched with the answer as `response` and this description as `payload`. */
  success?: Receiver<Answer> | ActionType;
  /** Takes the failure in place of the error toast. Maintenance, a demanded update and a lost session never come here. */
  failCatch?: FailureReceiver<FailureData>;
  /** Hears of the failure; the error toast still shows. */
  failOut?: Receiver<Failure<FailureData>>;
  /**
   * Runs last, once. It runs alone when the user has signed out meanwhile, and when nothing is sent because he has to sign
   * out first.
   */
  done?: () => void;
  /** Runs instead of `done` when nothing is sent: by `noRepeat`, `httpMode` or the cache, or for a faulty description. */
  dropped?: () => void;
};

/** The only way to the server: `dispatch(callApi<Wallet>({api: API_PATHS.API_WALLET_QUERY, success}))`. */
export const callApi = <Answer = unknown, FailureData = unknown>(
  description: RequestDescription<Answer, FailureData>,
): ActionOf<'CALL_API'> => ({type: ACTION_TYPES.CALL_API, payload: description});

export const isCall = (action: unknown): action is ActionOf<'CALL_API'> =>
  isAction(action) && action.type === ACTION_TYPES.CALL_API;
