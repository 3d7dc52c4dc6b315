import {chatRowId} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {checkOutcome} from '@/core/network/checkOutcome';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {doMucInfoGet, standing} from '@/domain/groups/groupCalls';
import {isOutsider} from '@/domain/groups/groupRecords';
import {leaveRoom} from '@/domain/groups/groupRooms';

/** Reads the group of the `muc` slice again. */
export const doMucUpdate =
  (then: () => void, failCatch: (failure: Failure) => void): AppThunk =>
  (dispatch, getState) => {
    const {Group} = getState().muc;
    if (Group) dispatch(doMucInfoGet(Group.GroupId, then, failCatch));
    else then();
  };

/** Leaves the group and deletes its chat. `then` hears whether that was still the open one. */
export const doMucQuite =
  (then: (wasOpen: boolean) => void): AppThunk =>
  (dispatch, getState) => {
    const {muc, user} = getState();
    if (!muc.Group) return;
    const {GroupId, OpenFrieGroupId: room} = muc.Group;
    const id = chatRowId(user.Code, room);
    // Of those that wait, the earliest tells since when he belongs: who is invited again must not read what he has missed.
    const invitations = ChatStore.getInvitations(user.Code);
    ChatStore.settleInvitations(invitations.filter((each) => chatRowId(user.Code, each.room) === id));
    const success = () => {
      const wasOpen = getState().xmpp.currentChat?.id === id;
      dispatch({type: ACTION_TYPES.APP_MUC_QUITE_ROOM, payload: id});
      dispatch(leaveRoom(room));
      then(wasOpen);
    };
    const failCatch = dispatch(checkOutcome(standing(GroupId, isOutsider), success));
    dispatch(callApi({api: API_PATHS.API_MUC_QUITE, body: JSON.stringify({GroupId}), success, failCatch}));
  };
