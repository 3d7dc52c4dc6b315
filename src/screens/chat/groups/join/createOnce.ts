import {GROUP_ROLES, type ServerGroup} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {SETTLING_MS} from '@/core/network/checkOutcome';
import {showFailure} from '@/core/network/showFailure';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {askGroupDetails} from '@/domain/groups/groupCalls';
import type {GroupDetails, NewMember} from '@/domain/groups/groupRecords';
import {codesOf} from '../members';

/** `UserList` holds the chat addresses of the new members. */
export type Admission = Sparse<{GroupAvatar: string; UserList: string[]}>;
export type Creation = Admission & {GroupId: number; GroupOpenFireId: string};

/** What groups there were before one that got no answer, by its members. */
const unanswered = new Map<string, unknown[]>();

const membersOf = (people: Pick<NewMember, 'UserId'>[]) => String(codesOf(people).sort());

/** Looks for a group that got no answer, among those that the user owns by now. */
const findCreated =
  (members: string, success: (group: Creation) => void, otherwise: () => void, delay?: number): AppThunk =>
  (dispatch) => {
    // Where the list can't be read, the group may be on it.
    const handling = {patience: 10_000, failCatch: showFailure};
    const groupsBefore = unanswered.get(members);
    const isNew = ({GroupId, Role}: ServerGroup) => Role === GROUP_ROLES.owner && !groupsBefore?.includes(GroupId);
    const look = ([group, ...others]: ServerGroup[]): void => {
      if (!group) return otherwise();
      const take = ({Group, GroupMembers}: GroupDetails) => {
        if (!Group || membersOf(GroupMembers ?? []) !== members) return look(others);
        success({...Group, GroupOpenFireId: Group.OpenFrieGroupId});
      };
      dispatch(askGroupDetails(group.GroupId, take, handling));
    };
    const judge = (groups: ServerGroup[] | null) => look(groups?.filter(isNew) ?? []);
    dispatch(callApi({...handling, delay, api: API_PATHS.API_MUC_LIST, success: judge}));
  };

/** Makes a group. The platform would make another at each press, so one that got no answer is looked for first. */
export const createOnce =
  (people: NewMember[], then: (group: Creation) => void): AppThunk =>
  (dispatch, getState) => {
    const {user, xmpp} = getState();
    const members = membersOf([...people, {UserId: user.Code}]);
    const groupsBefore = unanswered.get(members) ?? xmpp.chatList.map(({groupId}) => groupId);
    const success = (group: Creation) => {
      unanswered.delete(members);
      then(group);
    };
    const failCatch = (failure: Failure) => {
      const fail = () => showFailure(failure);
      if (typeof failure !== 'string') return fail();
      unanswered.set(members, groupsBefore);
      dispatch(findCreated(members, success, fail, SETTLING_MS));
    };
    const body = JSON.stringify({GroupMembers: people});
    const create = () => dispatch(callApi({api: API_PATHS.API_MUC_CREATE, noRepeat: true, body, success, failCatch}));
    if (unanswered.has(members)) dispatch(findCreated(members, success, create));
    else create();
  };
