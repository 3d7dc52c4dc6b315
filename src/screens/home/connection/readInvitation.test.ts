import {readSender} from '@/core/chat/chatMessage';
import {t} from '@/i18n';
import {readAddress} from './chatAddress';
import {ROOM} from './frameFixtures';
import {readInvitation} from './readInvitation';

const time = new Date(2025, 4, 6, 17, 8, 9, 400).getTime();
const read = (reason: unknown) =>
  readInvitation(
    {kind: 'invitation', room: readAddress(ROOM), reason: JSON.stringify(reason), time, isDelayed: false},
    'U1',
  );

test('names the room, since when the user is in it, and the number to ask the platform about', () => {
  expect(read({id: 'Room', groupId: 7, chatName: 'Club', avatars: '1,2', isMuteAll: true})).toEqual({
    chat: {id: 'u1room', chatId: 'Room', chatCode: 'Room', timeStamp: '2025/05/06 17:08:08'},
    groupId: 7,
    notices: [],
  });
});

test('tells the user of his own approval, and names him first among the new members', () => {
  const selArr = [
    {UserId: 'U12', AddGroupMethod: 1, InvitedBy: 'Nobody'},
    {UserId: 'U1', AddGroupMethod: 2, InvitedBy: 'Siti'},
    {UserId: 'U1', AddGroupMethod: 1, InvitedBy: 'Budi'},
  ];
  const memberArr = ['U12', 'U1', 'U13'].map((UserId) => ({UserId, NickName: `Name ${UserId}`}));
  const notices = read({id: 'room', inviteName: 'Linh', selArr, memberArr})?.notices;
  expect(notices?.map((each) => [each.actionType, readSender(each.fromUser)?.displayName, each.members])).toEqual([
    ['muc_scan_pass', 'Siti', undefined],
    ['muc_invited_pass', 'Budi', undefined],
    ['muc_invited_normal', 'Linh', `${t('page.Muc_You')},Name U12,Name U13`],
  ]);
});

test('lets no field of a wrong type into the store', () => {
  const odd = {groupId: 'seven', selArr: 'U1', memberArr: [null, 3]};
  expect(read({id: 'room', ...odd})).toMatchObject({groupId: undefined, notices: []});
});

test.each([['Join us'], [null], [{}], [{id: ['room']}], [{id: 'another'}]])('refuses the reason %j', (reason) =>
  expect(read(reason)).toBeUndefined(),
);
