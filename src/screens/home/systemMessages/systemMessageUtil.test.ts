/*
 * Checks the titles, pictures, dates and one-line summaries of system messages. Pictures are
 * replaced by their names so that they can be told apart, while texts come from the real
 * translations. Rows are fed either as a type and fields or, through `message`, as the server
 * sends them, which takes them through `parseMessage` too.
 */
import {setCurrentTheme} from '@/core/look/currentTheme';
import {IMAGES} from '@/core/look/images';
import {t} from '@/i18n';
import {parseMessage, type ExtendedData} from './systemMessage';
import {messageTime, SystemMessageUtil} from './systemMessageUtil';

// Under Jest every picture is the same number; here each is its name.
jest.mock('@/core/look/images', () => ({IMAGES: new Proxy({}, {get: (_, name) => name})}));
jest.mock('@/core/look/packImages', () => ({}));

const message = (MessageType: number, extras: object) => ({MessageType, ExtendedData: JSON.stringify(extras)});

// Push type 13 makes a reward out of a platform notice alone: type 5 with the same push type stays
// under friends. Type 7 is unknown and has neither title nor picture.
test.each([
  [1, '1', 'Friends', IMAGES.vq_friend_add],
  [5, '13', 'Friends', IMAGES.vq_friend_add],
  [2, '2', 'Transaction', IMAGES.vq_system_transfer],
  [3, '3', 'Order', IMAGES.vq_system_order],
  [4, '13', 'Reward', IMAGES.vq_system_reward],
  [4, 13, 'Reward', IMAGES.vq_system_reward],
  [4, 12, 'Platform', IMAGES.vq_system_plaform],
  [4, undefined, 'Platform', IMAGES.vq_system_plaform],
  [8, '8', 'System', IMAGES.vq_system_yexa],
  [10, '10', 'System', IMAGES.vq_system_yexa],
  [11, '11', 'Helpdesk', IMAGES.vq_system_service],
  [7, '13', '', undefined],
])('type %i with push type %j is headed "%s"', (type, pushType, title, picture) => {
  // The picture of types 8 and 10 belongs to the brand, so the theme has to be set before it is
  // asked for.
  setCurrentTheme('yexa');
  expect(SystemMessageUtil.getSystemTitle(type, pushType)).toBe(title);
  expect(SystemMessageUtil.getSystemIcon(type, pushType)).toBe(picture);
});

// The sentence follows the type, the picture the push type in the fields. The friend replies carry
// no push type here and so have no picture, whatever their status.
test.each<[number, ExtendedData, string, number?]>([
  [1, {Status: 1}, 'Request to add you as a friend', undefined],
  [5, {Status: '1'}, 'Your friend request has been rejected', undefined],
  [5, {}, 'Have passed your friend request', undefined],
  [10, {PushType: '10', Status: 0, RealName: 'Ann'}, '[Identity Verify] Ann', IMAGES.vq_status_success],
  [10, {PushType: '10', Status: 1, RealName: 'Ann'}, '[Identity Verify] Ann', IMAGES.vq_status_wait],
  [10, {PushType: '10'}, '[Identity Verify] ', IMAGES.vq_status_fail],
  [8, {PushType: '8', Status: 0, GroupName: 'Club'}, `[${t('page.Muc_Apply')}] Club`, IMAGES.vq_status_success],
  [8, {PushType: '8', Status: 1, GroupName: ''}, `[${t('page.Muc_Apply')}] ${t('page.Muc')}`, IMAGES.vq_status_fail],
  [2, {PushType: '2', Status: 0}, '', undefined],
])('type %i with %j says "%s"', (type, extras, detail, picture) => {
  expect(SystemMessageUtil.getSystemDetail(type, extras)).toBe(detail);
  expect(SystemMessageUtil.getSystemStatusIcon(extras)).toBe(picture);
});

test.each([
  ['2020-06-18T12:46:11.123', '2020/06/18 12:46:11'],
  ['2020-06-18T12:46:11', '2020/06/18 12:46:11'],
  ['', '2021-01-02 15:04:05'],
  [null, '2021-01-02 15:04:05'],
])('the date %j shows as %s', (MessageDate, time) => {
  expect(messageTime(parseMessage({...message(2, {Time: '2021/01/02 15:04:05'}), MessageDate}))).toBe(time);
});

// Broken JSON, JSON that is no object and an object whose values cannot be drawn all end as an
// empty record.
test.each([undefined, null, '', '{"Title":', '[1]', 'null', '7', '{"Title":{"en":"x"},"Amount":null}'])(
  'the extended data %j counts as empty',
  (ExtendedData) => {
    const parsed = parseMessage({MessageType: 4, ExtendedData});
    expect(parsed).toEqual({type: 4, date: '', extras: {}});
    expect(messageTime(parsed)).toBe('');
  },
);

const transfer = {PushType: '2', BillType: '3', FullName: 'Ann', Currency: 'IDR', TransactionAmout: 1500};

// In IDR the amount still reads 1,500.00, because the summary formats it without its currency. The
// notice with push type 13 is tagged as platform, since the tag is looked up by type alone.
test.each([
  [null, false, ''],
  [message(5, {FullName: 'Ann', Status: 1}), false, '[Friends] Ann Your friend request has been rejected'],
  [message(4, {PushType: 13, Title: 'Gift', Content: 'For you'}), false, '[Platform] Gift For you'],
  [message(10, {Status: 1}), false, `[Identity Verify] ${t('page.Real_Name_Fail')}`],
  [message(8, {Status: 0}), false, `[System] ${t('page.Muc_Apply_Success')}`],
  [message(3, {PushType: '3', BillType: '2', TransactionType: 2, Status: '1'}), false, '[Order] Withdraw Successful'],
  [message(2, transfer), false, '[Transaction] Ann Transfer IDR 1,500.00'],
  [message(2, {...transfer, BillType: '13'}), true, '[Transaction] Settlement -1,500.00'],
])('%j in one line', (row, hidesCurrency, line) => {
  expect(SystemMessageUtil.getHomeStatusShow(row, hidesCurrency)).toBe(line);
});

// No message gives a single space, a message that is no refund an empty text. `PushType` 2 does
// not stand in for `info`.
test.each([
  [null, ' '],
  [message(2, {info: '2', BillType: '25'}), t('page.RedBag_Back')],
  [message(2, {PushType: '2', BillType: '25'}), ''],
])('%j has the refund tip "%s"', (row, tip) => {
  expect(SystemMessageUtil.getStatusTip(row)).toBe(tip);
});
