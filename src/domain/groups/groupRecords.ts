import type {Sparse} from '@/core/store/userRecord';

/** The platform writes a switch as a boolean in some answers and as 1 or 0 in others. */
type Flag = boolean | number;

/** The `Status` of a member. */
export const MUTE_STATUS = {maySpeak: 0, muted: 1} as const;
/** The `Operation` of a change to a group's settings. */
export const GROUP_SETTINGS = {approval: 5, muteAll: 6, memberInvitation: 7, joinByCode: 8} as const;
/** The `AddGroupMethod` of somebody whom nobody has invited. */
export const JOINED_BY_QR_CODE = 2;
/** Where a user who is no member stands with a group. A member has his mute status there instead. */
export const OUTSIDER_STATUS = {stranger: -1, waiting: 2} as const;
export const isOutsider = (status: number) => Object.values<number>(OUTSIDER_STATUS).includes(status);

/** `Role` is one of `GROUP_ROLES`, `Status` one of `MUTE_STATUS`. */
export type Membership = {Role: number; Status: number} & Sparse<{
  /** The user's own name for the group, which nobody else sees. */
  GroupRemarks: string;
  GroupNickName: string;
  IsShowGroupNickName: Flag;
}>;

export type Person = {UserId: string; FullName: string} & Sparse<{AvatarId: number | string; AvatarImg: string}>;
export type GroupMember = Person & Membership;

/** A person as requests and invitations name him. `Avatar` is an avatar's number or the path of a picture. */
export type NewMember = {UserId: string; NickName: string; Avatar: string | number};

type Settings = Sparse<{
  GroupName: string;
  /** The members' avatars, joined by commas. */
  GroupAvatar: string;
  IsMuteAll: Flag;
  /** Who is invited by a plain member, or comes by the code, waits for approval. */
  InvitedConfirm: Flag;
  /** Plain members may invite. */
  IsGroupMemberInvitation: Flag;
  IsScanQrCodeJoinGroup: Flag;
}>;

/** `OpenFrieGroupId` is the room's name. `Status` may be `CLOSED_DOWN`. */
export type GroupRecord = Settings & {
  GroupId: number;
  OpenFrieGroupId: string;
  GroupManagement?: number;
  Status?: number | null;
};

/** A group as its members see it. */
export type GroupDetails = Sparse<{
  Current: Membership;
  Group: GroupRecord;
  GroupMembers: GroupMember[];
  /** The first one is the announcement. */
  GroupNotice: {NoticeContent?: string | null}[];
  /** The text of the group's QR code. */
  QrCode: string;
  ExpireTime: string;
}>;

/** A group as anybody sees it who has scanned its code. Here the room's name is `GroupOpenFireId`. */
export type ScannedGroup = Settings & {GroupId: number; GroupOpenFireId: string; ChatGroupStatus: number};

/** `InvitedBy` names the inviter, unless the request came by QR code. */
export type JoinRequest = Person & {AddGroupMethod: number; InvitedBy: string} & Partial<NewMember>;

export type JoinRequests = Sparse<{
  InvitationList: JoinRequest[];
  InviterFullName: string;
  InviterAvatarImg: string;
  InviterAvatarId: number | string;
}>;

export type SettingChange = {GroupId: number; Operation: number} & {
  [Field in 'InvitedConfirm' | 'IsMuteAll' | 'SetSettingValue']?: boolean;
};
