import {LocalDbService} from '@/core/database/localDbService';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {PushCounters} from '@/core/store/appSlice';
import type {AppThunk} from '@/core/store/state';

/** Into the store, which draws the dots, and into the database, where the next session finds them. */
export const changeCounters =
  (counters: Partial<PushCounters>): AppThunk =>
  (dispatch, getState) => {
    dispatch({type: ACTION_TYPES.APP_CHANGE_PUSH_ACTION, payload: counters});
    LocalDbService.changePushInfo(getState().user.Code, counters);
  };
