import {GROUP_ROLES} from '@/core/chat/chatRow';
import {LocalDbService} from '@/core/database/localDbService';
import type {Invitee} from '@/domain/groups/groupParams';
import type {GroupMember, NewMember, Person} from '@/domain/groups/groupRecords';
import {groupLabel} from '@/domain/groups/groupRows';
import type {MucState} from '@/domain/groups/mucSlice';
import {fillText, t, type TextKey} from '@/i18n';

const NAMES_SHOWN = 3;

export const avatarOf = ({AvatarImg, AvatarId}: Pick<Person, 'AvatarId' | 'AvatarImg'>) => AvatarImg || (AvatarId ?? 0);

export const displayName = ({IsShowGroupNickName, GroupNickName, FullName}: GroupMember) =>
  (IsShowGroupNickName && GroupNickName) || FullName;

export const namedMember = (member: GroupMember): NewMember => ({
  UserId: member.UserId,
  NickName: displayName(member),
  Avatar: avatarOf(member),
});

/** A friend's stored name is "alias(own name)", of which the user sees the first part. */
export const namedContact = (contact: Invitee): NewMember => ({
  UserId: contact.FriendUserCode,
  NickName: contact.Name?.split('(')[0] ?? '',
  Avatar: avatarOf(contact),
});

/** Whatever leaves the phone calls a friend by his own name. */
export const asOthersKnow = (people: NewMember[], userCode: string): NewMember[] =>
  people.map((person) => ({
    ...person,
    NickName: LocalDbService.getOwnName(userCode, person.UserId) || person.NickName,
  }));

export const namesOf = (people: NewMember[]) => people.map(({NickName}) => NickName).join(',');
export const codesOf = (people: Pick<NewMember, 'UserId'>[]) => people.map(({UserId}) => UserId);

/** The owner and the managers. */
export const mayManage = ({Current}: MucState) => Boolean(Current) && Current?.Role !== GROUP_ROLES.member;

/** The text for one or two people, that for more, and the tokens for their names and their number. */
export type Question = readonly [few: TextKey, many: TextKey, names: string, count: string];

export function questionAbout(people: NewMember[], [few, many, names, count]: Question) {
  const values = {[names]: namesOf(people.slice(0, NAMES_SHOWN)), [count]: people.length};
  return fillText(t(people.length < NAMES_SHOWN ? few : many), values);
}

export const limitTip = (limit: number) => fillText(t('page.Muc_Invite_Limit_Tip'), {HV_LIMIT: limit});

/** The cells of a grid of members have 15 between them, and at least three stand in a row. */
export function gridOf(screenWidth: number, space: number) {
  const fitting = Math.floor(screenWidth / space);
  const isTight = screenWidth - space * fitting < 5 * (fitting + 1);
  const columns = Math.max(isTight ? fitting - 1 : fitting, 3);
  return {columns, width: (screenWidth - 15 * (columns + 1)) / columns};
}

export type GroupHeading = ReturnType<typeof groupHeading>;

/** What stands for the open group at the top of a page. */
export const groupHeading = ({Group, Current, GroupLen}: MucState) => ({
  name: groupLabel({remark: Current?.GroupRemarks, chatName: Group?.GroupName}),
  count: GroupLen,
  avatars: Group?.GroupAvatar,
});
