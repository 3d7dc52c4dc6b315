import {chatOfServerGroup, GROUP_ROLES, type OpenChat} from '@/core/chat/chatRow';
import {ScreenTimers} from '@/core/navigation/screenTimers';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {isOutsider, type ScannedGroup} from '@/domain/groups/groupRecords';
import {isSameName} from './chatAddress';
import type {ChatSession} from './chatSession';
import {isOutOfReach, retrying} from './retrying';

/**
 * Anybody can open a room and invite into it, under any name, and with the number of a group to which red packets go.
 * So the platform describes the group, once it says that this is its room and that the user belongs to it.
 */
export function confirmGroup(
  session: ChatSession,
  GroupId: number | undefined,
  room: string,
  confirmed: (group: OpenChat) => void,
) {
  if (GroupId === undefined) return;
  const success = (group: ScannedGroup | null) => {
    if (!group || !isSameName(group.GroupOpenFireId, room) || isOutsider(group.ChatGroupStatus)) return;
    const {GroupOpenFireId: OpenFrieGroupId, ChatGroupStatus: ChatGoupStatus} = group;
    const Role = GROUP_ROLES.member;
    confirmed(chatOfServerGroup(session.getState().user.Code, {...group, OpenFrieGroupId, ChatGoupStatus, Role}));
  };
  retrying(new ScreenTimers(), (again) => {
    if (session.isOver()) return;
    const failCatch = (failure: Failure) => isOutOfReach(failure) && again();
    const body = JSON.stringify({GroupId});
    session.dispatch(callApi({api: API_PATHS.API_MUC_GET_INFO, body, loading: false, success, failCatch}));
  });
}
