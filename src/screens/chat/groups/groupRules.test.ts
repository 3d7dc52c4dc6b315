import type {Contact} from '@/core/database/schema';
import type {ChatGroupLimits} from '@/core/store/serverConfig';
import {invitableSections, mayShareGroup, requestsHeading} from './join/joinRules';
import {managers, mutedList, mutedListAddition, removal, speakers, type MemberChoice} from './manage/memberChoices';
import {gridOf, questionAbout} from './members';

jest.mock('@/core/overlay/Toast', () => ({}));

const member = (FullName: string, Role: number, Status = 0) => ({UserId: FullName, FullName, Role, Status});
const limits: ChatGroupLimits = {
  GroupPeopleMaxLimit: 500,
  SingleInviteMaxLimit: 10,
  GroupPeopleRemovedMaxLimit: 4,
  ChatGroupAdministratorsCount: 3,
  SingleMaximumPeopleForbiddenLimit: 5,
};
const nicknamed = {...member('Bob', 2), GroupNickName: '7up', IsShowGroupNickName: true};
const members = [member('Own', 1), member('Man', 3), nicknamed, {...member('Mute', 2, 1), GroupNickName: 'Hidden'}];
const group = {members, ownRole: 1, limits};

/** A name in brackets cannot be chosen. */
const listing = ({sections}: Pick<MemberChoice, 'sections'>) =>
  sections
    .map(({header, items}) => {
      const names = items.map(({person, mark}) => (mark === 'free' ? person.NickName : `[${person.NickName}]`));
      return `${header}: ${names.join()}`;
    })
    .join('; ');

test.each<[string, () => MemberChoice, string, number]>([
  ['removal by the owner', () => removal(group), 'Group administrator: Man; Group member: 7up,Mute', 4],
  ['removal by a manager', () => removal({...group, ownRole: 3}), 'Group member: 7up,Mute', 4],
  ['the muted', () => mutedList(group), 'Group member: Mute', 5],
  ['muting, without any limits given', () => mutedListAddition({...group, limits: null}), 'Group member: 7up', 0],
  ['new speakers', () => speakers(group, false), 'Group member: Mute', 5],
  ['the speakers', () => speakers(group, true), 'Admin: [Own]; Administrators: [Man]; Group member: 7up', 5],
  ['new managers', () => managers(group, false), 'M: Mute; #: 7up', 2],
  ['the managers', () => managers(group, true), 'M: Man', 1000],
])('the list for %s', (_, choice, listed, most) =>
  expect([listing(choice()), choice().maxNumber]).toEqual([listed, most]),
);

test.each([
  [['A', '$&'], 'Are you sure to delete group member A,$&?'],
  [['A', 'B', 'C'], 'Are you sure you want to delete A,B,C etc. 3 group members?'],
  [['E', 'D', 'C', 'B', 'A'], 'Are you sure you want to delete E,D,C etc. 5 group members?'],
])('the question about %j', (names, question) => {
  const people = names.map((NickName) => ({UserId: NickName, NickName, Avatar: 1}));
  expect(questionAbout(people, removal(group).question)).toBe(question);
});

test.each([
  [360, 70, 71.25],
  [390, 70, 60],
  [411, 60, 51],
  [200, 70, 140 / 3],
])('a grid %d wide, with %d for each', (width, space, cell) => expect(gridOf(width, space).width).toBe(cell));

describe('who can be invited', () => {
  const contact = (Name: string, AccessCode: string, Currency = 'MYR') =>
    ({FriendUserCode: Name, Name, AccessCode, Currency}) as Contact;
  const contacts = [
    {header: 'A', items: [contact('Ali (Alias)', 'KESTOV'), contact('Ann', 'KESTOV')]},
    {header: 'B', items: [contact('Baht', 'KESTOV', 'THB'), contact('Brand', 'YEXA')]},
  ];

  test.each([
    [null, 'A: Ali ,[Ann]', true],
    [[], 'A: Ali ,[Ann]', false],
    [['YEXA'], 'B: Brand', false],
  ])('with the brands %j', (brands, listed, isOwnBrandOffered) => {
    const circle = {currency: 'MYR', brands};
    expect(listing({sections: invitableSections(contacts, circle, ['Ann'])})).toBe(listed);
    expect(mayShareGroup({Currency: 'MYR', AccessCode: 'KESTOV'}, circle)).toBe(isOwnBrandOffered);
  });
});

test.each([
  [true, [1], 'Siti'],
  [true, [2, 2], 'Siti'],
  [true, [2], 'Club'],
  [false, [1], 'Club'],
])('over requests opened from the chat (%s) that came by %j stands %s', (isChat, methods, title) => {
  const InvitationList = methods.map((AddGroupMethod) => ({...member('New', 2), AddGroupMethod, InvitedBy: ''}));
  const chat = {id: 'r', chatId: 'r', chatCode: 'r', chatName: 'Club'};
  expect(requestsHeading({isChat, InvitationList, InviterFullName: 'Siti'}, chat).title).toBe(title);
});
