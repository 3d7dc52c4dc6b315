import {ACCOUNTS, areaState, type Account, type World} from '../world';

export const ROLES = {owner: 1, member: 2, manager: 3} as const;
/** The `AddGroupMethod` of a request to join. */
export const JOIN_METHODS = {invited: 1, byCode: 2} as const;

/** `Status` is 1 while the member is muted. */
export type Member = {Role: number; Status: number; GroupRemarks: string};
export type JoinRequest = {code: string; batch: string; method: number; inviter?: string};

export type Group = {
  GroupId: number;
  /** The room's name. */
  OpenFrieGroupId: string;
  GroupName: string;
  notice: string;
  /** 2 once the platform has closed the group down. */
  Status: number;
  IsMuteAll: boolean;
  InvitedConfirm: boolean;
  IsGroupMemberInvitation: boolean;
  IsScanQrCodeJoinGroup: boolean;
  /** By user code, in the order of joining. */
  members: Map<string, Member>;
  requests: JoinRequest[];
};

/** Somebody who is a member already stays as he is. */
export function admit(group: Group, code: string, Role: number = ROLES.member) {
  group.requests = group.requests.filter((request) => request.code !== code);
  if (!group.members.has(code)) group.members.set(code, {Role, Status: Number(group.IsMuteAll), GroupRemarks: ''});
}

export function newGroup(GroupId: number, people: Pick<Account, 'Code'>[], more: Partial<Group> = {}): Group {
  const group: Group = {
    GroupId,
    OpenFrieGroupId: `room${GroupId}`,
    GroupName: '',
    notice: '',
    Status: 0,
    IsMuteAll: false,
    InvitedConfirm: false,
    IsGroupMemberInvitation: true,
    IsScanQrCodeJoinGroup: true,
    members: new Map(),
    requests: [],
    ...more,
  };
  people.forEach(({Code}, index) => admit(group, Code, index ? ROLES.member : ROLES.owner));
  return group;
}

const {player, secondPlayer, thaiPlayer, indonesianPlayer, playerWithoutPin, member} = ACCOUNTS;

/** Every group of the platform; the first person of each owns it. The chat server has a room for each. */
export const groupsOf = areaState(() => [
  newGroup(501, [player, secondPlayer, member], {
    GroupName: 'Weekend Club',
    notice: 'We meet on Saturday at nine.',
    requests: [{code: playerWithoutPin.Code, batch: '1', method: JOIN_METHODS.byCode}],
  }),
  newGroup(502, [secondPlayer, thaiPlayer, indonesianPlayer], {GroupName: 'High Rollers'}),
]);

/** The pictures of the first nine members. */
export const groupAvatar = (world: World, {members}: Group) =>
  [...members.keys()]
    .slice(0, 9)
    .map((code) => world.findAccount(code))
    .map((account) => account?.AvatarImg || account?.AvatarId)
    .join(',');

const CODE_MARK = 'group-';

/** What a group's QR code holds. */
export const groupCodeText = (origin: string, {GroupId}: Pick<Group, 'GroupId'>) =>
  `${origin}/qr/Download/Index?${CODE_MARK}${GroupId}`;

/** The group that the end of a QR code's text stands for. */
export const groupOfToken = (world: World, token: string) =>
  groupsOf(world).find(({GroupId}) => token === CODE_MARK + GroupId);
