import {LONGEST_TEXT, readSender} from '@/core/chat/chatMessage';
import {t} from '@/i18n';
import {readAddress} from './chatAddress';
import {ROOM} from './frameFixtures';
import {linesOf, readInvitation} from './readInvitation';

const time = Date.parse('2025-05-06T17:08:09.400Z');
/** The phone may have slept. */
const latest = Date.parse('2025-05-06T18:00:00.000Z');
const read = (reason: unknown) =>
  readInvitation({kind: 'invitation', from: readAddress(ROOM), reason: JSON.stringify(reason), time, latest}, 'U1');

const memberArr = [{UserId: 'U1', NickName: 'Ali'}];
test.each([
  ['as its writer says', {time: '2025-05-06T17:08:03.400Z', memberArr}, '2025-05-06T17:08:03.400Z'],
  ['so also after the phone has slept', {time: '2025-05-06T17:59:03.400Z', memberArr}, '2025-05-06T17:59:03.400Z'],
  ['but not from later on', {time: '2025-05-07T17:08:03.400Z', memberArr}, '2025-05-06T18:00:00.000Z'],
  ['or from its arrival', {chatName: 'Club', isMuteAll: true, memberArr}, '2025-05-06T17:08:08.400Z'],
  ['or from well before it, into a group that was just made', {chatName: '', memberArr}, '2025-05-06T17:06:09.400Z'],
])('counts the user among the members %s', (_, reason, enteredAt) => {
  expect(read({id: 'Room', groupId: 7, ...reason})).toMatchObject({account: 'U1', room: 'room', enteredAt});
});

test('tells the user of his own approval, and names him first among the new members', () => {
  const selArr = [
    {UserId: 'U12', AddGroupMethod: 1, InvitedBy: 'Nobody'},
    {UserId: 'U1', AddGroupMethod: 2, InvitedBy: 'Siti'},
    {UserId: 'U1', AddGroupMethod: 1, InvitedBy: 'Budi'},
  ];
  const people = ['U12', 'U1', 'U13'].map((UserId) => ({UserId, NickName: `Name ${UserId}`}));
  const invitation = read({id: 'room', inviteName: 'Linh', selArr, memberArr: people});
  expect(
    invitation &&
      linesOf(invitation).map((each) => [each.actionType, readSender(each.fromUser)?.displayName, each.members]),
  ).toEqual([
    ['muc_scan_pass', 'Siti', undefined],
    ['muc_invited_pass', 'Budi', undefined],
    ['muc_invited_normal', 'Linh', `${t('page.Muc_You')},Name U12,Name U13`],
  ]);
});

test('lets no field of a wrong type into the store', () => {
  const odd = {time: {}, selArr: 'U1', memberArr: [null, 3]};
  expect(read({id: 'room', ...odd})).toMatchObject({lines: '[]'});
});

test.each([['Join us'], [null], [{}], [{id: ['room']}], [{id: 'another'}]])('refuses the reason %j', (reason) =>
  expect(read(reason)).toBeUndefined(),
);

test('takes no name that is longer than anybody can write', () => {
  const invitation = read({id: 'room', inviteName: 'L'.repeat(200_000), memberArr});
  expect(invitation && readSender(linesOf(invitation)[0]?.fromUser)?.displayName).toHaveLength(LONGEST_TEXT);
});
