/*
 * Answers what users ask about their groups, and changes names, notices, settings, roles and
 * membership. The wrappers from groupAccess settle who may call; namedIn then turns the codes in a
 * request into the group's own Member objects, and mute, appoint and transfer take effect by
 * writing to those. Role and Status move together: a new owner or manager is unmuted, while
 * whoever is made a plain member follows IsMuteAll. Checks come before the first write, so a
 * refused call changes nothing.
 */
import {indexConfig} from '../api/serverConfig';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import type {World} from '../world';
import {
  accountOf,
  forManagers,
  forMembers,
  forOwner,
  groupNumbered,
  NOT_ALLOWED,
  NOT_FOUND,
  personOf,
  type GroupCall,
  type Named,
} from './groupAccess';
import {groupAvatar, groupCodeText, groupsOf, ROLES, type Group} from './groups';

const OWNED_GROUPS_MAX = 10;
const WEEK_MS = 7 * 86_400_000;

type Setting = {Operation: number; InvitedConfirm?: boolean; IsMuteAll?: boolean; SetSettingValue?: boolean};

function recordOf(world: World, group: Group) {
  const {GroupId, OpenFrieGroupId, GroupName, Status, IsMuteAll, IsGroupMemberInvitation, IsScanQrCodeJoinGroup} =
    group;
  // InvitedConfirm goes out as 0 or 1, while the other switches stay booleans.
  return {
    ...{GroupId, OpenFrieGroupId, GroupName, Status, IsMuteAll, IsGroupMemberInvitation, IsScanQrCodeJoinGroup},
    GroupAvatar: groupAvatar(world, group),
    InvitedConfirm: Number(group.InvitedConfirm),
  };
}

const listGroups = ({world, account}: SignedInCall) =>
  groupsOf(world).flatMap((group) => {
    const own = group.members.get(account.Code);
    // flatMap drops the empty array, which leaves out the groups that the caller is not in.
    if (!own) return [];
    return {...recordOf(world, group), Role: own.Role, ChatGoupStatus: own.Status, GroupRemarks: own.GroupRemarks};
  });

const details = ({world, origin, group, own}: GroupCall) => ({
  Current: own,
  Group: recordOf(world, group),
  GroupMembers: [...group.members].map(([code, {Role, Status}]) => ({
    ...personOf(accountOf(world, code)),
    ...{Role, Status, GroupNickName: '', IsShowGroupNickName: false},
  })),
  GroupNotice: group.notice ? [{NoticeContent: group.notice}] : [],
  QrCode: groupCodeText(origin, group),
  ExpireTime: new Date(Date.now() + WEEK_MS).toISOString(),
});

/** To an outsider a group has no members. */
function count({world, account, body}: SignedInCall<{GroupId: number}>) {
  const {members} = groupNumbered(world, body.GroupId);
  return {MemberCount: members.has(account.Code) ? members.size : 0};
}

function changeSetting({group, body}: GroupCall<Setting>) {
  // The operation decides which field of the body is read; 7 and 8 share SetSettingValue. A
  // missing field counts as false and so switches off.
  switch (body.Operation) {
    case 5:
      group.InvitedConfirm = Boolean(body.InvitedConfirm);
      break;
    case 6:
      group.IsMuteAll = Boolean(body.IsMuteAll);
      // The owner and the managers keep their Status. Switching off sets every plain member to 0,
      // which also lifts mutes that were given one by one.
      for (const each of group.members.values()) if (each.Role === ROLES.member) each.Status = Number(group.IsMuteAll);
      break;
    case 7:
      group.IsGroupMemberInvitation = Boolean(body.SetSettingValue);
      break;
    case 8:
      group.IsScanQrCodeJoinGroup = Boolean(body.SetSettingValue);
      break;
    default:
      refuse('E100');
  }
}

/** The members that a request names. It may not name the owner. */
function namedIn({group, body}: GroupCall<Named>, most = Infinity) {
  // One outsider refuses the whole call. A code that is named twice counts twice towards `most`.
  const named = body.GroupMembers.map(({UserId}) => group.members.get(UserId) ?? refuse(NOT_FOUND));
  if (!named.length || named.length > most) refuse('E100');
  return named.some(({Role}) => Role === ROLES.owner) ? refuse(NOT_ALLOWED) : named;
}

const limitsOf = ({origin}: GroupCall) => indexConfig(origin).ChatGroup;

function mute(call: GroupCall<Named & {Status: number}>) {
  // Where the config has no limit, undefined makes namedIn fall back to Infinity.
  const named = namedIn(call, limitsOf(call)?.SingleMaximumPeopleForbiddenLimit);
  // namedIn has ruled out the owner already; this rules out managers, even when the owner asks.
  if (named.some(({Role}) => Role !== ROLES.member)) refuse(NOT_ALLOWED);
  for (const each of named) each.Status = call.body.Status;
}

function appoint(call: GroupCall<Named & {Role: number}>) {
  const named = namedIn(call);
  const isManager = call.body.Role === ROLES.manager;
  // A Set of the Member objects counts somebody who is a manager already only once. With managers
  // A and B, naming A and C gives three, not four.
  const managers = new Set([...named, ...[...call.group.members.values()].filter(({Role}) => Role === ROLES.manager)]);
  // Without a limit in the config 0 applies, and every appointment is refused. Taking the role
  // away is not limited.
  if (isManager && managers.size > (limitsOf(call)?.ChatGroupAdministratorsCount ?? 0)) refuse('E100');
  const Status = Number(!isManager && call.group.IsMuteAll);
  for (const each of named) Object.assign(each, {Role: isManager ? ROLES.manager : ROLES.member, Status});
}

function remove(call: GroupCall<Named>) {
  const {world, group, own, body} = call;
  const named = namedIn(call, limitsOf(call)?.GroupPeopleRemovedMaxLimit);
  // Managers may remove plain members only, the owner managers too.
  if (own.Role !== ROLES.owner && named.some(({Role}) => Role !== ROLES.member)) refuse('E247');
  for (const {UserId} of body.GroupMembers) group.members.delete(UserId);
  return {GroupAvatar: groupAvatar(world, group)};
}

function transfer(call: GroupCall<Named>) {
  const {world, group, own, body} = call;
  const code = body.GroupMembers[0]?.UserId ?? '';
  // Counts what the heir owns before the transfer: with nine groups it goes through and makes ten,
  // with ten it is refused.
  const owned = groupsOf(world).filter(({members}) => members.get(code)?.Role === ROLES.owner);
  if (owned.length >= OWNED_GROUPS_MAX) refuse('E228');
  // Must come before the caller steps down. namedIn refuses an empty list, a second name and the
  // owner, so there is exactly one heir and it is not the caller, whom the next statement would
  // demote again.
  for (const heir of namedIn(call, 1)) Object.assign(heir, {Role: ROLES.owner, Status: 0});
  Object.assign(own, {Role: ROLES.member, Status: Number(group.IsMuteAll)});
  return {GroupAvatar: groupAvatar(world, group)};
}

/** What the members of a group read and change. */
export const groupSettingsArea: Area = {
  api: {
    ChatApi: {
      '/ChatGroup/GetMyChatGroup': signedIn(listGroups),
      '/ChatGroup/GetUserChatGroup': forMembers(details),
      '/ChatGroup/GetGroupMemberCount': signedIn(count),
      '/ChatGroup/UpdateChatGroupName': forManagers<{GroupName: string}>(({group, body}) => {
        group.GroupName = body.GroupName;
      }),
      '/ChatGroup/SaveGroupNotice': forManagers<{GroupContent: string}>(({group, body}) => {
        group.notice = body.GroupContent;
      }),
      '/ChatGroup/UserChatGroupSetting': forMembers<{GroupRemarks: string}>(({own, body}) => {
        own.GroupRemarks = body.GroupRemarks;
      }),
      '/ChatGroup/SaveChatGroupSetting': forManagers(changeSetting),
      '/ChatGroup/SetChatGroupMemberMute': forManagers(mute),
      '/ChatGroup/SetChatGroupAdministrator': forOwner(appoint),
      '/ChatGroup/BulkRemoveGroupMembers': forManagers(remove),
      '/ChatGroup/ChatGroupOwnerTransfer': forOwner(transfer),
    },
  },
};
