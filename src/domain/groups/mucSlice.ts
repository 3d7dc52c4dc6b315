import {GROUP_ROLES} from '@/core/chat/chatRow';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {sliceReducer} from '@/core/store/sliceReducer';
import {
  GROUP_SETTINGS,
  MUTE_STATUS,
  type GroupDetails,
  type GroupMember,
  type NewMember,
  type SettingChange,
} from './groupRecords';

export type MucState = GroupDetails & {
  /** The owner, the managers, the others. */
  GroupMembers: GroupMember[];
  GroupNotice: NonNullable<GroupDetails['GroupNotice']>;
  GroupLen: number;
  /** As they were when the group was loaded. */
  GroupManagers: GroupMember[];
  TempList?: (GroupMember & {isSelect?: boolean})[];
};

declare module '@/core/store/state' {
  interface RootState {
    muc: MucState;
  }
}

declare module '@/core/store/actions' {
  interface ActionShapes {
    APP_GET_MUC_INFO: {payload: GroupDetails};
    APP_MODIFY_MUC_NAME: {payload: string};
    APP_MUC_PLACARD_CHANGE: {payload: string};
    APP_MUC_MARK_SETTING: {payload: string};
    APP_MUC_MANAGEMENT_CHANGE: {payload: boolean};
    /** The new owner's code. */
    APP_MUC_TRANSFER_OWNER: {payload: string};
    /** The new value; without one the present value is turned round. */
    APP_UPDATE_MUTE_ALL_STATUS: {payload?: boolean};
    APP_MUTE_ALL_MEMBER_UPDATE: {payload: {GroupMembers: string[]; Status: number}};
    APP_UPDATE_MANAGE: {payload: {GroupMembers: string[]; Role: number}};
    APP_MUC_INVITE_MEMBER: {payload: {GroupMembers: NewMember[]; GroupAvatar?: string | null}};
    APP_MUC_DELETE_MEMBER: {payload: {GroupMembers: string[]; avatars?: string | null}};
    APP_GO_MUC_MUTE: NoFields;
    APP_MUC_TEMP_SELECT_RESET: NoFields;
    APP_MUC_NICKNAME_SHOW_CHANGE: {payload: {isShow: number}};
    APP_MUC_NICKNAME_SETTING: {payload: string};
    APP_MUC_MANAGE_SETTING: {payload: SettingChange};
    APP_MUC_RESET: NoFields;
  }
}

const {owner, manager, member} = GROUP_ROLES;
const INITIAL: MucState = {GroupMembers: [], GroupNotice: [], GroupLen: 0, GroupManagers: [], TempList: []};

const rankOf = ({Role}: GroupMember) => (Role === owner ? 0 : Role === manager ? 1 : 2);

/** Members of one role keep their order. */
const inMemberOrder = (members: GroupMember[]) =>
  [0, 1, 2].flatMap((rank) => members.filter((each) => rankOf(each) === rank));

const named = ({GroupMembers}: MucState, codes: string[]) => GroupMembers.filter(({UserId}) => codes.includes(UserId));

const plainStatus = ({Group}: MucState) => (Group?.IsMuteAll ? MUTE_STATUS.muted : MUTE_STATUS.maySpeak);

function memberOf({UserId, NickName, Avatar}: NewMember, Status: number): GroupMember {
  const isBuiltIn = INPUT_PATTERNS.number.test(String(Avatar));
  return {
    UserId,
    FullName: NickName,
    AvatarId: isBuiltIn ? Avatar : 0,
    AvatarImg: isBuiltIn ? '' : String(Avatar),
    GroupNickName: '',
    GroupRemarks: '',
    IsShowGroupNickName: false,
    Role: member,
    Status,
  };
}

/** The one group whose details are open. Its screens change it once the platform has agreed. */
export const mucReducer = sliceReducer(INITIAL, {
  [ACTION_TYPES.APP_GET_MUC_INFO](_, {payload}) {
    const GroupMembers = inMemberOrder(payload.GroupMembers ?? []);
    return {
      ...payload,
      GroupMembers,
      GroupNotice: payload.GroupNotice ?? [],
      GroupLen: GroupMembers.length,
      GroupManagers: GroupMembers.filter(({Role}) => Role === manager),
    };
  },

  [ACTION_TYPES.APP_MODIFY_MUC_NAME]({Group}, {payload}) {
    if (Group) Group.GroupName = payload;
  },

  [ACTION_TYPES.APP_MUC_PLACARD_CHANGE]({GroupNotice}, {payload}) {
    GroupNotice[0] = {...GroupNotice[0], NoticeContent: payload};
  },

  [ACTION_TYPES.APP_MUC_MARK_SETTING]({Current}, {payload}) {
    if (Current) Current.GroupRemarks = payload;
  },

  [ACTION_TYPES.APP_MUC_MANAGEMENT_CHANGE]({Group}, {payload}) {
    if (Group) Group.GroupManagement = payload ? 1 : 0;
  },

  [ACTION_TYPES.APP_MUC_TRANSFER_OWNER](state, {payload}) {
    if (!state.Current) return;
    for (const each of state.GroupMembers) {
      if (each.UserId === payload) each.Role = owner;
      else if (each.Role === owner) each.Role = member;
    }
    state.GroupMembers = inMemberOrder(state.GroupMembers);
    state.Current.Role = member;
    state.Current.Status = plainStatus(state);
  },

  [ACTION_TYPES.APP_UPDATE_MUTE_ALL_STATUS](state, {payload}) {
    if (!state.Group) return;
    state.Group.IsMuteAll = payload ?? !state.Group.IsMuteAll;
    for (const each of state.GroupMembers) if (each.Role === member) each.Status = plainStatus(state);
  },

  [ACTION_TYPES.APP_MUTE_ALL_MEMBER_UPDATE](state, {payload: {GroupMembers, Status}}) {
    for (const each of named(state, GroupMembers)) each.Status = Status;
  },

  [ACTION_TYPES.APP_UPDATE_MANAGE](state, {payload: {GroupMembers, Role}}) {
    for (const each of named(state, GroupMembers)) {
      each.Role = Role;
      if (Role === manager) each.Status = MUTE_STATUS.maySpeak;
    }
    state.GroupMembers = inMemberOrder(state.GroupMembers);
  },

  [ACTION_TYPES.APP_MUC_INVITE_MEMBER](state, {payload: {GroupMembers, GroupAvatar}}) {
    if (!state.Group) return;
    const known = new Set(state.GroupMembers.map(({UserId}) => UserId));
    for (const added of GroupMembers)
      if (!known.has(added.UserId)) state.GroupMembers.push(memberOf(added, plainStatus(state)));
    state.GroupLen = state.GroupMembers.length;
    if (GroupAvatar) state.Group.GroupAvatar = GroupAvatar;
  },

  [ACTION_TYPES.APP_MUC_DELETE_MEMBER](state, {payload: {GroupMembers, avatars}}) {
    state.GroupMembers = state.GroupMembers.filter(({UserId}) => !GroupMembers.includes(UserId));
    state.GroupLen = state.GroupMembers.length;
    if (state.Group && avatars) state.Group.GroupAvatar = avatars;
  },

  [ACTION_TYPES.APP_GO_MUC_MUTE](state) {
    state.TempList = state.GroupMembers.map((each) => ({...each}));
  },

  [ACTION_TYPES.APP_MUC_TEMP_SELECT_RESET]({TempList = []}) {
    for (const each of TempList) each.isSelect = false;
  },

  [ACTION_TYPES.APP_MUC_NICKNAME_SHOW_CHANGE]({Current}, {payload}) {
    if (Current) Current.IsShowGroupNickName = payload.isShow === 1;
  },

  [ACTION_TYPES.APP_MUC_NICKNAME_SETTING]({Current}, {payload}) {
    if (Current) Current.GroupNickName = payload;
  },

  [ACTION_TYPES.APP_MUC_MANAGE_SETTING]({Group}, {payload: {Operation, InvitedConfirm, SetSettingValue}}) {
    if (!Group) return;
    if (Operation === GROUP_SETTINGS.approval) Group.InvitedConfirm = InvitedConfirm ? 1 : 0;
    if (Operation === GROUP_SETTINGS.memberInvitation) Group.IsGroupMemberInvitation = Boolean(SetSettingValue);
    if (Operation === GROUP_SETTINGS.joinByCode) Group.IsScanQrCodeJoinGroup = Boolean(SetSettingValue);
  },

  [ACTION_TYPES.APP_MUC_RESET]: () => INITIAL,
});
