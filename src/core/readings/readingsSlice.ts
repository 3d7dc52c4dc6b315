import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';

/** What the platform has answered, by the question. What is not known is absent. */
export type ReadingsState = Partial<Record<string, object>>;

declare module '@/core/store/actions' {
  interface ActionShapes {
    /** Is laid over the known ones. */
    READINGS_UPDATE: {payload: ReadingsState};
  }
}

const none: ReadingsState = {};

export const readingsReducer = sliceReducer(none, {
  [ACTION_TYPES.READINGS_UPDATE]: (state, {payload}) => ({...state, ...payload}),
  [ACTION_TYPES.APP_LOGOUT]: () => none,
  [ACTION_TYPES.APP_CONFIG_MAINTAIN]: () => none,
  [ACTION_TYPES.APP_CONFIG_LOGIN_EXPIRED]: () => none,
});
