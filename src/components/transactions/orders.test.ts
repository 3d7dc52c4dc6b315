import {KESTOV_PALETTE} from '@/core/look/palettes';
import type {WalletOrder} from './records';
import {StatusUtil, type ContactRelation} from './statusUtil';
import {TransferUtil} from './transferUtil';

// Jest gives every picture file the same value; by its name each can be told apart.
jest.mock('@/core/look/images', () => ({
  IMAGES: new Proxy({}, {get: (_images, name) => name, has: (_images, name) => !String(name).startsWith('vq_tool')}),
}));
// Several rows read the same in English, so the keys stand for their texts.
jest.mock('@/i18n', () => ({t: (key: string) => key.replace('page.', '')}));

const {txtGrayColor: GREY, txtSuccessColor: GREEN, txtErrorColor: RED, txtExamineColor: AMBER} = KESTOV_PALETTE;

test.each<[number, number, WalletOrder, string]>([
  [1, 0, {PaymentPlatform: 'BEZPAY'}, 'Wallet_BankIn'],
  [1, 1, {PaymentPlatform: 'BEZPAY'}, 'Wallet_FastIn (Common_Channel1)'],
  [1, 1, {PaymentPlatform: 'NBEZPAY'}, 'Wallet_FastIn (Common_Channel5)'],
  [1, 1, {PaymentPlatform: 'PAYDIBS'}, 'Wallet_FastIn (Common_Channel3)'],
  [1, 1, {PaymentPlatform: 'PAYDIBSEW'}, 'Wallet_FastIn (Common_Channel4)'],
  [1, 1, {PaymentPlatform: 'EZPAY'}, 'PromptPay (Common_Channel1)'],
  [1, 1, {PaymentPlatform: 'QRPAY'}, 'PromptPay (Common_Channel2)'],
  [1, 1, {PaymentPlatform: 'QRTHPAY'}, 'PromptPay (Common_Channel3)'],
  [1, 1, {PaymentPlatform: 'LUCKYPAY'}, 'PromptPay (Common_Channel3)'],
  [1, 1, {PaymentPlatform: 'NEZPAY'}, 'PromptPay (Common_Channel4)'],
  [1, 1, {PaymentPlatform: 'TCQRPAY'}, 'Wallet_In_QR'],
  [1, 1, {PaymentPlatform: 'TCMOMOPAY'}, 'MoMo'],
  [1, 1, {PaymentPlatform: 'TCZALOPAY'}, 'Zalo'],
  [1, 1, {PaymentPlatform: 'BTSEPAY', Currency: 'MYR'}, 'Wallet_In_USDT'],
  [1, 1, {PaymentPlatform: 'S99PAY', Currency: 'MYR'}, 'Wallet_FastIn (Common_Channel2)'],
  [1, 1, {PaymentPlatform: 'constructor', Currency: 'IDR'}, 'Wallet_FastIn'],
  [2, 0, {}, 'Wallet_Out'],
  [4, 0, {PaymentPlatform: 'BTSEPAY'}, 'Wallet_Out_USDT'],
  [3, 0, {}, 'Wallet_In_Big'],
  [9, 0, {}, 'Wallet_In_Scan'],
  [7, 0, {PaymentPlatform: 'BTSEPAY'}, 'Wallet_Out'],
])('an order of type %p and method %p with %j is titled %s', (type, method, order, title) => {
  expect(TransferUtil.getType(type, method, order)).toBe(title);
});

test.each([
  [9, 'me', 1, 'C_Score', 'vq_tool_add_points'],
  [9, 'other', 0, 'Wallet_Out', 'vq_tool_subtract_points'],
  [15, 'me', 0, 'Wallet_Out', 'vq_tool_subtract_points'],
  [15, 'other', 1, 'C_Score', 'vq_tool_add_points'],
  [11, 'me', 1, 'C_Score', 'vq_tool_add_points'],
  [11, 'other', 1, 'C_Score', 'vq_tool_add_points'],
])('to the user type %p a change of credit paid by %s has the direction %p', (userType, payer, ...expected) => {
  const data = {TransactionType: 22, PaymentUserId: payer, Status: 2};
  expect([
    TransferUtil.getCreditTransferType(payer, 'me', userType),
    TransferUtil.getType(22, 0, data, 'me', userType),
    TransferUtil.getOrderIcon(data, 'me', userType),
  ]).toEqual(expected);
  expect(TransferUtil.getTransferType(data, 'me', userType)).toBe(expected[1]);
});

const PENDING = ['Order_Status_Examine_Wait', GREY, 'vq_order_wait'];
const IN_REVIEW = ['Order_Status_Audit', AMBER, 'vq_order_examine'];
const SUCCESSFUL = ['Common_Success', GREEN, 'vq_status_success'];
const FAILED = ['Common_Fail', RED, 'vq_status_fail'];
const UNPAID = ['Order_Status_Pay', GREY, undefined];

test.each<[(number | string | null)[], number | string, number | string, number | null | undefined, unknown[]]>([
  [[0], 2, 0, 1, PENDING],
  [[0], 4, 0, 1, ['Order_Upload_Wait', GREY, 'vq_order_upload_wait']],
  [[0], 1, 1, 1, ['Order_Status_New', GREY, 'vq_order_new']],
  [[1, 22, 25], 1, 1, 0, SUCCESSFUL],
  [[2, 26], 2, 0, 0, FAILED],
  [[3], 1, 0, 1, ['Order_Upload', GREY, 'vq_order_upload_success']],
  [['3'], '1', '0', 1, ['Order_Upload', GREY, 'vq_order_upload_success']],
  [[3], 3, 0, 1, ['Order_Status_Audit', AMBER, 'vq_order_upload_success']],
  [[3], 9, 0, 1, IN_REVIEW],
  [[3, 6], 1, 1, 1, IN_REVIEW],
  [[4, 23, 24], 2, 0, 1, ['Common_Canceled', GREY, 'vq_order_cancel']],
  [[5], 2, 0, 0, PENDING],
  [[5], 2, 0, 1, IN_REVIEW],
  [[5], 2, 0, undefined, IN_REVIEW],
  [[5], 2, 0, null, IN_REVIEW],
  [[6], 1, 0, 1, UNPAID],
  [[6], 2, 1, 1, UNPAID],
  [[7, 8, 9, 10, 12, 14, 16, 20, 21], 2, 0, 0, IN_REVIEW],
  [[15], 1, 1, 1, ['Order_Status_Unnomal', RED, 'vq_status_anomaly']],
  [[11, 13, 17, 18, 19, 27, null], 1, 0, 1, [undefined, GREY, undefined]],
])('the statuses %j of type %p, method %p and lock %p look like %j', (statuses, type, method, isLock, look) => {
  const looks = statuses.map((Status) => [
    TransferUtil.getStatus(type, method, Status, isLock),
    TransferUtil.getStatusColor({TransactionType: type, TransactionMethod: method, Status, isLock, theme: 'kestov'}),
    TransferUtil.getStatusIcon(type, method, Status, isLock),
  ]);
  expect(looks).toEqual(statuses.map(() => look));
});

test.each([
  [3, 1, 'QRPAY', 'bank_in', 'bank_gray'],
  [9, 1, 'QRPAY', 'bank_in', 'bank_gray'],
  [1, 0, 'QRPAY', 'bank_in', 'bank_gray'],
  [2, 0, 'BTSEPAY', 'usdt_in', 'usdt_gray'],
  [4, 0, 'QRPAY', 'out', 'out_gray'],
  ...['EZPAY', 'BEZPAY', 'NBEZPAY', 'NEZPAY'].map((platform) => [1, 1, platform, 'ezpay_in', 'ezpay_gray'] as const),
  [1, 1, 'LUCKYPAY', 'lucky_in', 'lucky_gray'],
  [1, 1, 'QRPAY', 'allpay_in', 'allpay_gray'],
  [1, 1, 'S99PAY', 's99_in', 's99_gray'],
  [1, 1, 'BTSEPAY', 'usdt_in', 'usdt_gray'],
  [1, 1, 'PAYDIBS', 'fpx', 'fpx_gray'],
  [1, 1, 'PAYDIBSEW', 'tng', 'tng_gray'],
  [1, 1, 'QRTHPAY', 'fast_in', 'fast_gray'],
] as const)('type %p, method %p through %s is drawn as %s, and as %s once it is off', (type, method, via, on, off) => {
  const iconAt = (Status: number) =>
    TransferUtil.getOrderIcon({TransactionType: type, TransactionMethod: method, PaymentPlatform: via, Status});
  expect(new Set([0, 1, 3, 15, 22].map(iconAt))).toEqual(new Set([`vq_transfer_${on}`]));
  expect(new Set([2, 4, 23, 24, 26].map(iconAt))).toEqual(new Set([`vq_transfer_${off}`]));
});

test.each([
  [{ReceiveNumber: 3, Number: 3, IsExpire: true}, undefined, 'RedBag_Status_None', 'vq_status_success'],
  [{ReceiveNumber: 3, Number: 3}, false, 'RedBag_Status_Received', 'vq_status_success'],
  [{ReceiveNumber: 2, Number: 3, IsExpire: true}, false, 'RedBag_Status_Expired', 'vq_status_alert'],
  [{ReceiveNumber: 0, Number: 3}, true, 'RedBag_Status_Waiting', 'vq_order_wait'],
])('the red packet %j, mine: %p, reads %s', (packet, mine, ...look) => {
  expect([TransferUtil.getRedPacketStatus(packet, mine), TransferUtil.getRedPacketStatusIcon(packet)]).toEqual(look);
});

test.each([
  [[0], SUCCESSFUL],
  [[1], PENDING],
  [[2], FAILED],
  [[3, 6, 7, 9], IN_REVIEW],
  [[8], ['Status_Exception', RED, 'vq_status_anomaly']],
  [
    [10, null],
    ['', KESTOV_PALETTE.txtDarkColor, 'vq_order_wait'],
  ],
])('the real-name statuses %j look like %j', (statuses, look) => {
  const looks = statuses.map((status) => [
    StatusUtil.getRealNameStatus(status),
    StatusUtil.getRealNameStatusColor(status, 'kestov'),
    StatusUtil.getRealNameStatusIcon(status),
  ]);
  expect(looks).toEqual(statuses.map(() => look));
});

test.each<[ContactRelation, string | undefined]>([
  [{AgentCode: 'ann', MemberCode: 'ann'}, 'vq_mark_agent'],
  [{MajorAgentCode: 'ann'}, 'vq_mark_agent'],
  [{MemberCode: 'ann', RecommenUserId: 'ann'}, 'vq_mark_gold'],
  [{RecommenUserId: 'ann', AccessCode: 'YEXA'}, 'vq_mark_silver'],
  [{AgentCode: 'ben', MemberCode: 'cat'}, undefined],
  [{FriendUserCode: undefined, MemberCode: ''}, undefined],
  ...['SOTREL', 'PELVAR', 'YEXA', 'DORMEK'].map((AccessCode): [ContactRelation, string] => [
    {AccessCode},
    `vq_mark_${AccessCode.toLowerCase()}`,
  ]),
  [{AccessCode: 'HVXTH'}, 'vq_mark_halvex'],
  [{AccessCode: 'NEW'}, 'vq_mark_halvex'],
])('in the app of kestov a contact with %j carries %s', (relation, mark) => {
  expect(StatusUtil.getContactsRoleIcon({AccessCode: 'KESTOV', FriendUserCode: 'ann', ...relation})).toBe(mark);
});
