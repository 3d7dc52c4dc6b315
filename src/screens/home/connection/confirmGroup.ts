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
export const confirmGroup = (session: ChatSession, GroupId: number | undefined, room: string) =>
  new Promise<OpenChat | undefined>((resolve) => {
    if (GroupId === undefined) return resolve(undefined);
    const success = (group: ScannedGroup | null) => {
      if (!group || !isSameName(group.GroupOpenFireId, room) || isOutsider(group.ChatGroupStatus))
        return resolve(undefined);
      const {GroupOpenFireId: OpenFrieGroupId, ChatGroupStatus: ChatGoupStatus} = group;
      const Role = GROUP_ROLES.member;
      resolve(chatOfServerGroup(session.getState().user.Code, {...group, OpenFrieGroupId, ChatGoupStatus, Role}));
    };
    retrying(new ScreenTimers(), (again) => {
      if (session.isOver()) return resolve(undefined);
      const failCatch = (failure: Failure) => (isOutOfReach(failure) ? again() : resolve(undefined));
      const body = JSON.stringify({GroupId});
      session.dispatch(callApi({api: API_PATHS.API_MUC_GET_INFO, body, loading: false, success, failCatch}));
    });
  });
