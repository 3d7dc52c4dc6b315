import {chatRowId} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {doMucInfoGet} from '@/domain/groups/groupCalls';
import type {GroupDetails} from '@/domain/groups/groupRecords';
import {leaveRoom} from '@/domain/groups/groupRooms';
import {chatOfDetails} from '@/domain/groups/groupRows';

/** Reads the group of the `muc` slice again, and carries what has changed into its chat. */
export const doMucUpdate =
  (then: () => void, failCatch: (failure: Failure) => void): AppThunk =>
  (dispatch, getState) => {
    const {muc, user} = getState();
    if (!muc.Group) return then();
    const update = (details: GroupDetails) => {
      const payload = {...chatOfDetails(user.Code, details), userCode: user.Code};
      dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload});
      then();
    };
    dispatch(doMucInfoGet(muc.Group.GroupId, update, failCatch));
  };

/** Leaves the group and deletes its chat. `then` hears whether that was still the open one. */
export const doMucQuite =
  (then: (wasOpen: boolean) => void): AppThunk =>
  (dispatch, getState) => {
    const {muc, user} = getState();
    if (!muc.Group) return;
    const {GroupId, OpenFrieGroupId: room} = muc.Group;
    const id = chatRowId(user.Code, room);
    const success = () => {
      const wasOpen = getState().xmpp.currentChat?.id === id;
      dispatch({type: ACTION_TYPES.APP_MUC_QUITE_ROOM, payload: id});
      dispatch(leaveRoom(room));
      then(wasOpen);
    };
    dispatch(callApi({api: API_PATHS.API_MUC_QUITE, body: JSON.stringify({GroupId}), success}));
  };
