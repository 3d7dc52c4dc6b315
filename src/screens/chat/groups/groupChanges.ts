import {API_PATHS} from '@/core/network/apiPaths';
import {callApi, failureCode, type Failure, type RequestDescription} from '@/core/network/callApi';
import {checkOutcome, type Evidence} from '@/core/network/checkOutcome';
import {showFailure} from '@/core/network/showFailure';
import {Toast} from '@/core/overlay/Toast';
import type {AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {NOT_A_MEMBER} from '@/domain/groups/groupCalls';
import {GROUP_SETTINGS, type GroupDetails, type GroupRecord, type NewMember} from '@/domain/groups/groupRecords';
import {changeDetails} from '@/domain/groups/groupRows';
import {mucReducer} from '@/domain/groups/mucSlice';
import {t} from '@/i18n';
import {sendGroupNotice, type GroupChangeNotice} from './groupNoticeService';
import {codesOf, namesOf} from './members';

type Answer = {GroupAvatar?: string | null};
/** `Role` is the user's own. */
type Known = GroupRecord & {Role: number; avatars?: string};

/** One change to the group of the `muc` slice. */
export type GroupChange = Pick<RequestDescription, 'api' | 'noRepeat'> & {
  /** Sent along with the group's id. */
  fields: object;
  action: (group: Known) => AppAction;
  notice?: (group: Known) => GroupChangeNotice;
};

/** "No such record" means that the user was removed, unless the change names somebody who may have gone himself. */
const explainer =
  ({fields}: GroupChange) =>
  (failure: Failure) => {
    if (failureCode(failure) !== NOT_A_MEMBER || 'GroupMembers' in fields) return showFailure(failure);
    Toast.showError({title: t('page.Muc_Out_Tip')});
  };

/** The group's own record shows a change if nothing is left for it to alter. */
export const groupShows = (GroupId: number | null | undefined, change: AppAction): Evidence<GroupDetails | null> => ({
  api: API_PATHS.API_MUC_INFO_GET,
  body: JSON.stringify({GroupId}),
  isDone(details) {
    const load: AppAction = {type: ACTION_TYPES.APP_GET_MUC_INFO, payload: details ?? {}};
    const group = mucReducer(undefined, load);
    const isGone = (code: string) => !group.GroupMembers.some(({UserId}) => UserId === code);
    // Who has left was neither muted nor promoted.
    if (change.type === ACTION_TYPES.APP_MUTE_ALL_MEMBER_UPDATE || change.type === ACTION_TYPES.APP_UPDATE_MANAGE)
      if (change.payload.GroupMembers.some(isGone)) return false;
    return Boolean(group.Group) && JSON.stringify(mucReducer(group, change)) === JSON.stringify(group);
  },
});

/** Asks the platform, and once that agrees changes the slice, tells the group, and runs `then`. */
export const changeGroup =
  (change: GroupChange, then?: () => void, failCatch = explainer(change)): AppThunk =>
  (dispatch, getState) => {
    const {muc} = getState();
    const {Group, Current} = muc;
    if (!Group || !Current) return;
    const {api, noRepeat, fields, action, notice} = change;
    const success = (answer: Answer | null) => {
      const group = {...Group, Role: Current.Role, avatars: answer?.GroupAvatar ?? undefined};
      dispatch(changeDetails(muc, action(group)));
      if (notice) dispatch(sendGroupNotice(Group.OpenFrieGroupId, notice(group)));
      then?.();
    };
    const shown = groupShows(Group.GroupId, action({...Group, Role: Current.Role}));
    const done = (details: GroupDetails | null) => success({GroupAvatar: details?.Group?.GroupAvatar});
    const body = JSON.stringify({GroupId: Group.GroupId, ...fields});
    dispatch(callApi({api, noRepeat, body, success, failCatch: dispatch(checkOutcome(shown, done, failCatch))}));
  };

const listed = (people: NewMember[]) => people.map(({UserId}) => ({UserId}));
const naming = (people: NewMember[]) => ({members: namesOf(people), membersId: codesOf(people)});

export const rename = (GroupName: string): GroupChange => ({
  api: API_PATHS.API_MUC_NAME_MODIFY,
  fields: {GroupName},
  action: () => ({type: ACTION_TYPES.APP_MODIFY_MUC_NAME, payload: GroupName}),
  notice: ({OpenFrieGroupId, Role}) => ({
    actionType: 'modify_muc_name',
    mucInfo: {mucName: GroupName, chatId: OpenFrieGroupId, role: Role},
  }),
});

export const setRemark = (GroupRemarks: string): GroupChange => ({
  api: API_PATHS.API_MUC_GROUP_SETTING,
  noRepeat: true,
  fields: {GroupRemarks, Operation: 1},
  action: () => ({type: ACTION_TYPES.APP_MUC_MARK_SETTING, payload: GroupRemarks}),
});

export const announce = (GroupContent: string): GroupChange => ({
  api: API_PATHS.API_MUC_GROUP_NOTICE,
  noRepeat: true,
  fields: {GroupContent},
  action: () => ({type: ACTION_TYPES.APP_MUC_PLACARD_CHANGE, payload: GroupContent}),
  notice: ({Role}) => ({actionType: 'muc_placard_modify', mucInfo: {placard: GroupContent, role: Role}}),
});

/** One of the three switches about joining. */
export function setJoinMethod(Operation: number, isOn: boolean): GroupChange {
  const isApproval = Operation === GROUP_SETTINGS.approval;
  const fields = isApproval ? {Operation, InvitedConfirm: isOn} : {Operation, SetSettingValue: isOn};
  return {
    api: API_PATHS.API_MUC_MANAGE_SETTING,
    fields,
    action: ({GroupId}) => ({type: ACTION_TYPES.APP_MUC_MANAGE_SETTING, payload: {GroupId, ...fields}}),
    notice: isApproval && isOn ? () => ({actionType: 'muc_invite_confirm_open'}) : undefined,
  };
}

export const muteAll = (IsMuteAll: boolean): GroupChange => ({
  api: API_PATHS.API_MUC_MANAGE_SETTING,
  fields: {Operation: GROUP_SETTINGS.muteAll, IsMuteAll},
  action: () => ({type: ACTION_TYPES.APP_UPDATE_MUTE_ALL_STATUS, payload: IsMuteAll}),
  notice: ({Role}) => ({actionType: 'muc_mute_all', mucInfo: {isMuteAll: IsMuteAll, Role}}),
});

/** `isMuteAll`: as an exception in a group where everybody is muted. */
export const setMuted = (people: NewMember[], Status: number, isMuteAll: boolean): GroupChange => ({
  api: API_PATHS.API_MUC_MUTE_MEMBERS,
  noRepeat: true,
  fields: {Status, GroupMembers: listed(people)},
  action: () => ({type: ACTION_TYPES.APP_MUTE_ALL_MEMBER_UPDATE, payload: {Status, GroupMembers: codesOf(people)}}),
  notice: ({Role}) => ({actionType: 'muc_mute_sel', mucInfo: {Role, status: Status, isMuteAll, ...naming(people)}}),
});

export const setRole = (people: NewMember[], role: number): GroupChange => ({
  api: API_PATHS.API_MUC_MANAGE_CHANGE,
  noRepeat: true,
  fields: {Role: role, GroupMembers: listed(people)},
  action: () => ({type: ACTION_TYPES.APP_UPDATE_MANAGE, payload: {Role: role, GroupMembers: codesOf(people)}}),
  notice: ({Role}) => ({actionType: 'muc_manager_sel', mucInfo: {Role, status: role, ...naming(people)}}),
});

export const remove = (people: NewMember[]): GroupChange => ({
  api: API_PATHS.API_MUC_REMOVE_MEMBERS,
  noRepeat: true,
  fields: {GroupMembers: listed(people)},
  action: ({avatars}) => ({
    type: ACTION_TYPES.APP_MUC_DELETE_MEMBER,
    payload: {GroupMembers: codesOf(people), avatars},
  }),
  notice: ({avatars}) => ({
    actionType: 'muc_delete_members',
    mucInfo: {...naming(people), avatars, membersLen: people.length},
  }),
});

export const transferTo = ({UserId, NickName, Avatar}: NewMember): GroupChange => ({
  api: API_PATHS.API_MUC_OWNER_TRANSFER,
  noRepeat: true,
  fields: {GroupMembers: [{UserId, Avatar}]},
  action: () => ({type: ACTION_TYPES.APP_MUC_TRANSFER_OWNER, payload: UserId}),
  notice: ({avatars}) => ({
    actionType: 'muc_transfer_owners',
    mucInfo: {avatars, membersId: UserId, members: NickName},
  }),
});
