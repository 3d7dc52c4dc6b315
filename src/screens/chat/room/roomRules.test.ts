import {groupRow, peerRow} from '@/core/chat/chatFixtures';
import {hasDetails, menuEntries, roomTitle} from './roomRules';

jest.mock('@/core/overlay/Toast', () => ({}));

test.each([
  [peerRow({chatName: 'Siti Nurhaliza'}), 'Siti Nurhaliza'],
  [peerRow({chatName: ''}), 'U12'],
  [groupRow({chatName: 'Weekend Club', membersNum: 3}), 'Weekend Club(3)'],
  [groupRow({chatName: 'Weekend Club', remark: 'Mates'}), 'Mates'],
  [groupRow({chatName: 'Weekend Badminton Club', membersNum: 3}), 'Weekend Badminto...(3)'],
  [groupRow({chatName: '周末羽毛球俱乐部群'}), '周末羽毛球俱乐部...'],
  [null, ''],
])('the title of chat %# is cut to fit', (chat, title) => expect(roomTitle(chat)).toBe(title));

test.each([
  ['a credit member', peerRow(), {userType: 9, brands: null}, ''],
  ['a credit player in a group', groupRow(), {userType: 15, brands: null}, ''],
  ['a partner of an unknown brand', peerRow(), {userType: 11, brands: ['KESTOV']}, ''],
  ['a partner of another brand', peerRow(), {userType: 11, brands: ['KESTOV'], partnerBrand: 'YEXA'}, ''],
  ['an allowed partner', peerRow(), {userType: 11, brands: ['YEXA'], partnerBrand: 'YEXA'}, 'redenvelope,transfer'],
  ['a user without limits', peerRow(), {userType: 11, brands: null}, 'redenvelope,transfer'],
  ['a group', groupRow(), {userType: 11, brands: []}, 'redenvelope'],
])('besides pictures, the menu for %s', (_, chat, dealings, money) => {
  expect(menuEntries(chat, dealings).slice(2).join()).toBe(money);
});

test('credit users have no details, and a chat with one person has them only where groups can be made', () => {
  const answers = [hasDetails(groupRow(), 9, 500), hasDetails(peerRow(), 11, 0), hasDetails(groupRow(), 11, 0)];
  expect(answers).toEqual([false, false, true]);
});
