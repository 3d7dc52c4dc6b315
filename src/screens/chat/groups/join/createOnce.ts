import {GROUP_ROLES, type ServerGroup} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, type Failure} from '@/core/network/callApi';
import {showFailure} from '@/core/network/showFailure';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {askGroupDetails} from '@/domain/groups/groupCalls';
import type {GroupDetails, NewMember} from '@/domain/groups/groupRecords';
import {codesOf} from '../members';

/** `UserList` holds the chat addresses of the new members. */
export type Admission = Sparse<{GroupAvatar: string; UserList: string[]}>;
export type Creation = Admission & {GroupId: number; GroupOpenFireId: string};

type Attempt = {members: string; groupsBefore: unknown[]};

let unanswered: Attempt | undefined;

const membersOf = (people: Pick<NewMember, 'UserId'>[]) => String(codesOf(people).sort());

/** Looks for the group that the attempt has made, among those that the user owns by now. */
const findCreated =
  ({members, groupsBefore}: Attempt, success: (group: Creation) => void, otherwise: () => void): AppThunk =>
  (dispatch) => {
    // Where the list can't be read, the group may be on it.
    const handling = {patience: 10_000, failCatch: showFailure};
    const isNew = ({GroupId, Role}: ServerGroup) => Role === GROUP_ROLES.owner && !groupsBefore.includes(GroupId);
    const take = ({Group, GroupMembers}: GroupDetails) => {
      if (!Group || membersOf(GroupMembers ?? []) !== members) return otherwise();
      success({...Group, GroupOpenFireId: Group.OpenFrieGroupId});
    };
    const look = (groups: ServerGroup[] | null) => {
      const found = groups?.find(isNew);
      if (found) dispatch(askGroupDetails(found.GroupId, take, handling));
      else otherwise();
    };
    dispatch(callApi({...handling, api: API_PATHS.API_MUC_LIST, success: look}));
  };

/** Makes a group. The platform would make another at each press, so one that got no answer is looked for first. */
export const createOnce =
  (people: NewMember[], then: (group: Creation) => void): AppThunk =>
  (dispatch, getState) => {
    const {user, xmpp} = getState();
    const members = membersOf([...people, {UserId: user.Code}]);
    const earlier = unanswered?.members === members ? unanswered : undefined;
    const attempt = earlier ?? {members, groupsBefore: xmpp.chatList.map(({groupId}) => groupId)};
    const success = (group: Creation) => {
      unanswered = undefined;
      then(group);
    };
    const failCatch = (failure: Failure) => {
      const fail = () => showFailure(failure);
      if (typeof failure !== 'string') return fail();
      unanswered = attempt;
      dispatch(findCreated(attempt, success, fail));
    };
    const body = JSON.stringify({GroupMembers: people});
    const create = () => dispatch(callApi({api: API_PATHS.API_MUC_CREATE, noRepeat: true, body, success, failCatch}));
    if (earlier) dispatch(findCreated(earlier, success, create));
    else create();
  };
