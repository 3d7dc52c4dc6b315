import {ACTION_TYPES} from './actionTypes';
import {sliceReducer} from './sliceReducer';

/** `id` is the request's cache key, `timestamp` its start in milliseconds. */
export type BegunRequest = {id: string; timestamp: number; api: string};

export type NetState = {
  lastRequest: BegunRequest | {id: null; timestamp: null};
  /** The path of the request that began last. */
  api: string;
  /** One flag for all requests: the first to end clears it. A button that moves money needs a flag of its own. */
  isRequest: boolean;
};

const initial: NetState = {lastRequest: {id: null, timestamp: null}, api: '', isRequest: false};

export const netReducer = sliceReducer(initial, {
  [ACTION_TYPES.HTTP_REQUEST_BEGIN]: (_, {payload}) => ({lastRequest: payload, api: payload.api, isRequest: true}),
  [ACTION_TYPES.HTTP_REQUEST_END](state) {
    state.isRequest = false;
  },
});
