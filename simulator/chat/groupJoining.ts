/*
 * Lets users into groups and out of them, at once or by way of a request that a manager decides.
 * Entering ends in admit, which also drops the person's waiting request. While InvitedConfirm is
 * on, a plain member's invitation or a scanned code only adds to group.requests, which
 * listRequests shows and decide settles. checkRoom runs before the members change, so a full group
 * is refused untouched.
 */
import {indexConfig} from '../api/serverConfig';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import type {World} from '../world';
import {chatServerOf} from './ChatServer';
import {
  accountOf,
  forManagers,
  forMembers,
  groupNumbered,
  NOT_ALLOWED,
  NOT_FOUND,
  personOf,
  type GroupCall,
  type Named,
} from './groupAccess';
import {admit, groupAvatar, groupsOf, JOIN_METHODS, newGroup, ROLES, type Group} from './groups';

const STRANGER = -1;
const WAITING = 2;
const APPROVED = 0;

type AboutGroup = SignedInCall<{GroupId: number}>;

/**
 * Counts for the whole process, not per world. It is raised before it is read, so the first batch
 * made is "101".
 */
let lastBatch = 100;

const isWaiting = ({requests}: Group, code: string) => requests.some((request) => request.code === code);

function checkRoom(origin: string, members: number, added: number) {
  // With limits of, say, 50 per invitation and 200 people, 190 members and 10 more pass, while 11
  // more are refused. Without a ChatGroup section nothing is limited.
  const limits = indexConfig(origin).ChatGroup;
  if (limits && (added > limits.SingleInviteMaxLimit || members + added > limits.GroupPeopleMaxLimit)) refuse('E100');
}

/** `UserList` holds the chat addresses that the caller has to invite into the room. */
function takeIn(world: World, group: Group, codes: string[]) {
  // Looks up every code before the first admit, so that an unknown one refuses the call before
  // anybody is let in.
  const UserList = codes.map((code) => accountOf(world, code).CurrentAccount);
  for (const code of codes) admit(group, code);
  const {GroupId, GroupName, OpenFrieGroupId: GroupOpenFireId} = group;
  return {GroupId, GroupName, GroupOpenFireId, GroupAvatar: groupAvatar(world, group), UserList};
}

function create({world, origin, account, body}: SignedInCall<Named>) {
  const codes = body.GroupMembers.map(({UserId}) => accountOf(world, UserId).Code);
  checkRoom(origin, 1, codes.length);
  const groups = groupsOf(world);
  // One above the highest number in use: 501 and 502 give 503. The list must not be empty, as
  // Math.max of nothing is -Infinity. The caller is the first person of the new group and so its
  // owner.
  const group = newGroup(Math.max(...groups.map(({GroupId}) => GroupId)) + 1, [account]);
  groups.push(group);
  return takeIn(world, group, codes);
}

function invite({world, origin, account, body, group, own}: GroupCall<Named>) {
  const isPlain = own.Role === ROLES.member;
  if (isPlain && !group.IsGroupMemberInvitation) refuse(NOT_ALLOWED);
  // Those who are in already are left out before the room is counted, so they use up none of the
  // limit.
  const codes = body.GroupMembers.map(({UserId}) => accountOf(world, UserId).Code).filter(
    (code) => !group.members.has(code),
  );
  checkRoom(origin, group.members.size, codes.length);
  const InvitedConfirm = Number(group.InvitedConfirm);
  if (!isPlain || !InvitedConfirm) return {...takeIn(world, group, codes), InvitedConfirm};

  const batch = String(++lastBatch);
  // An older request of the same person makes way, so that the new batch and inviter count.
  group.requests = [
    ...group.requests.filter(({code}) => !codes.includes(code)),
    ...codes.map((code) => ({code, batch, method: JOIN_METHODS.invited, inviter: account.Code})),
  ];
  // Without codes this admits nobody and only builds the answer, with an empty `UserList`.
  return {...takeIn(world, group, []), InvitedConfirm, InvitedBatch: batch};
}

/**
 * Answers outsiders too. A member sees the own Status, somebody with a waiting request gets 2, and
 * everybody else -1.
 */
function describe({world, account: {Code}, body}: AboutGroup) {
  const group = groupNumbered(world, body.GroupId);
  const {GroupId, GroupName, IsMuteAll, IsScanQrCodeJoinGroup, InvitedConfirm} = group;
  return {
    ...{GroupId, GroupName, IsMuteAll, IsScanQrCodeJoinGroup, InvitedConfirm},
    GroupOpenFireId: group.OpenFrieGroupId,
    GroupAvatar: groupAvatar(world, group),
    ChatGroupStatus: group.members.get(Code)?.Status ?? (isWaiting(group, Code) ? WAITING : STRANGER),
  };
}

function join(call: AboutGroup) {
  const {world, origin, account, body} = call;
  const group = groupNumbered(world, body.GroupId);
  if (!group.IsScanQrCodeJoinGroup || group.members.has(account.Code)) refuse(NOT_ALLOWED);
  if (isWaiting(group, account.Code)) refuse('E169');
  checkRoom(origin, group.members.size, 1);

  if (group.InvitedConfirm) {
    const batch = String(++lastBatch);
    group.requests.push({code: account.Code, batch, method: JOIN_METHODS.byCode});
    chatServerOf(world).tellRoom(group, account, {actionType: 'muc_scan_self_wait', batchNo: batch});
  } else {
    admit(group, account.Code);
  }
  // Read after the change: 2 for somebody who now waits, else the new member's Status, which is 1
  // if the whole group is muted.
  const {ChatGroupStatus, GroupAvatar} = describe(call);
  return {CurrentUserChatGroupStatus: ChatGroupStatus, GroupAvatar};
}

function listRequests({world, group, body: {InvitedBatch}}: GroupCall<{InvitedBatch: string}>) {
  const requests = group.requests.filter(({batch}) => !InvitedBatch || batch === InvitedBatch);
  const inviterOf = (code?: string) => (code ? accountOf(world, code) : undefined);
  // The first request alone decides whose name and picture head the list. After a scanned code
  // there is no inviter, and the three fields stay undefined.
  const inviter = inviterOf(requests[0]?.inviter);
  return {
    InvitationList: requests.map((request) => ({
      ...personOf(accountOf(world, request.code)),
      AddGroupMethod: request.method,
      InvitedBy: inviterOf(request.inviter)?.NickName ?? '',
    })),
    InviterFullName: inviter?.NickName,
    InviterAvatarId: inviter?.AvatarId,
    InviterAvatarImg: inviter?.AvatarImg,
  };
}

function decide({world, origin, group, body}: GroupCall<Named & {Status: number}>) {
  const codes = body.GroupMembers.map(({UserId}) => UserId);
  // All or nothing: a single code that no longer waits, perhaps because another manager was
  // faster, refuses the whole decision.
  if (!codes.every((code) => isWaiting(group, code))) refuse(NOT_FOUND);
  // Any Status but 0 turns the people down: nobody is admitted, yet their requests are removed all
  // the same.
  const approved = body.Status === APPROVED ? codes : [];
  checkRoom(origin, group.members.size, approved.length);
  group.requests = group.requests.filter(({code}) => !codes.includes(code));
  return takeIn(world, group, approved);
}

/** An owner who leaves hands the group to a manager, else to the member who has been there longest. */
function leave({world, account, group, own}: GroupCall) {
  // Goes first, so that neither the choice of an heir nor the new avatars include the one who
  // leaves. `own` stays readable after that.
  group.members.delete(account.Code);
  const others = [...group.members];
  // The Map keeps the order of joining, so others[0] is the earliest of those left. The heir is
  // false when a plain member or manager leaves, and undefined when the owner was the last one;
  // nobody is promoted then.
  const heir = own.Role === ROLES.owner && (others.find(([, {Role}]) => Role === ROLES.manager) ?? others[0]);
  if (heir) Object.assign(heir[1], {Role: ROLES.owner, Status: 0});
  const mucInfo = {avatars: groupAvatar(world, group), mucLeader: heir ? heir[0] : undefined};
  chatServerOf(world).tellRoom(group, account, {actionType: 'muc_quite_room', mucInfo});
}

/** The ways into a group, and out of it. */
export const groupJoiningArea: Area = {
  api: {
    ChatApi: {
      '/ChatGroup/CreateChatGroup': signedIn(create),
      '/ChatGroup/InviteGroupMembers': forMembers(invite),
      '/ChatGroup/GetChatGroupInfo': signedIn(describe),
      '/ChatGroup/UserJoinChatGroup': signedIn(join),
      '/ChatGroup/SearchToBeConfirmedList': forManagers(listRequests),
      '/ChatGroup/AuditJoinChatGroup': forManagers(decide),
      '/ChatGroup/RemoveChatGroup': forMembers(leave),
    },
  },
};
