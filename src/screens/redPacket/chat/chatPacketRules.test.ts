import type {RedPacketDetail} from '@/domain/redPacket/redPacketParams';
import {t, Translator} from '@/i18n';
import {getTransactionFlowNumber, summaryOf} from './chatDetailRules';
import {canSend, messageOf, sendBody, type ChatTerms, type Figures} from './chatFormRules';
import {SIDES} from './yearRecords';

const config = {
  Language: {},
  ExpirationDay: 1,
  MinAmount: 2,
  MaxAmount: 500,
  MinNumber: 2,
  MaxNumber: 20,
  SingleMinAmount: 0.1,
  SingleMaxAmount: 50,
};
const GROUP: ChatTerms = {isGroup: true, currency: 'MYR', brand: 'kestov', config};
const TOO_FEW = 'The number of Ang Paos must not be less than 2';

test.each<[Figures['kind'], string, string, 'count' | 'amount', Partial<ChatTerms>, string]>([
  [2, '1', '1', 'count', {}, TOO_FEW],
  [2, '1', '1', 'amount', {}, 'The Ang Pao amount must not be less than 2.00'],
  [2, '1', '5', 'amount', {}, TOO_FEW],
  [2, '2', '500', 'amount', {}, ''],
  [1, '2', '50.01', 'count', {}, 'The Ang Pao amount must not be more than 50.00'],
  [1, '21', '0.1', 'count', {}, 'Maximum quntity is 20'],
  [2, '21', '501', 'count', {currency: 'IDR'}, 'The Ang Pao amount must not be more than 500'],
  [2, '5', '4', 'amount', {brand: 'dormek'}, t('http.E255')],
  [2, '5', '10', 'amount', {brand: 'dormek'}, ''],
  [1, '5', '4', 'amount', {brand: 'dormek'}, ''],
  [1, '1', '50', 'amount', {isGroup: false}, ''],
  [1, '1', '0.09', 'amount', {isGroup: false}, 'The Ang Pao amount must not be less than  0.10'],
  [2, '999', '99999', 'amount', {config: null}, ''],
])('kind %i, %s shares, amount %s, %s edited, %j: "%s"', (kind, count, amount, edited, change, message) => {
  const [figures, terms] = [
    {kind, count, amount},
    {...GROUP, ...change},
  ];
  expect([messageOf(figures, terms, edited), canSend(figures, terms)]).toEqual([message, !message]);
});

test('an empty field brings no message, and nothing can be sent', () => {
  for (const figures of [
    {kind: 2, count: '', amount: '5'},
    {kind: 2, count: '2', amount: ''},
  ] as const) {
    expect([messageOf(figures, GROUP, 'count'), canSend(figures, GROUP)]).toEqual(['', false]);
  }
});

test('the bodies of both forms', () => {
  const chat = {id: 'row', chatId: 'room501', chatCode: 'room501', groupId: 501};
  const authority = {pin: '246810', proof: {CheckMode: 2, CheckCode: '111222', SendId: 'AbCd'}};
  const draft = {kind: 1, count: '3', amount: '0.1', greeting: ''} as const;
  Translator.locale = 'ms';
  const group = sendBody(draft, GROUP, chat, authority);
  const single = sendBody({...draft, count: '1'}, {...GROUP, isGroup: false}, chat, authority);
  Translator.locale = 'en';
  expect(JSON.stringify(group)).toBe(
    '{"Number":"3","TotalAmount":"0.30","RedPackType":1,"RedPackSendType":2,"ReceiveUserId":"room501","Name":"","ReceiveChatGroupId":501,' +
      '"Language":"ms","SingleAmount":"0.10","ServicePassword":"246810","CheckMode":2,"CheckCode":"111222"}',
  );
  expect(single).toEqual({...group, Number: 1, TotalAmount: '0.10', RedPackSendType: 1, ReceiveChatGroupId: 0});
});

const SHARE = {UserId: 2, FullName: 'Ali', ReceiveTransactionFlowNumber: 'in'};
const PACKET: RedPacketDetail = {
  SendUserId: 1,
  SendFullName: 'Ali',
  SendTransactionFlowNumber: 'out',
  Currency: 'MYR',
  TotalAmount: 10,
  Number: 5,
  ReceiveNumber: 3,
  ReceiveAmount: 6,
  ReceiveList: [SHARE],
};

test('users of one name each find their own transaction, and a name serves where ids are missing', () => {
  const found = ['1', '2', '3'].map((Code) => getTransactionFlowNumber(PACKET, {Code, NickName: 'Ali'}));
  expect(found).toEqual(['out', 'in', undefined]);
  const withoutIds = {SendFullName: 'Budi', ReceiveList: [{...SHARE, UserId: null}]};
  expect(getTransactionFlowNumber(withoutIds, {Code: '2', NickName: 'Ali'})).toBe('in');
});

test.each<[RedPacketDetail, string]>([
  [{}, 'Opened 3/5, amount MYR 6.00/10.00'],
  [{IsExpire: true}, 'Expired. Opened 3/5, amount MYR 6.00/10.00'],
  [{IsExpire: true, Number: 3}, 'Opened 3/3, amount MYR 6.00/10.00'],
  [{ReceiveList: null}, 'There are 5, waiting to open'],
  [{Currency: 'IDR', TotalAmount: 5000, ReceiveAmount: null}, 'Opened 3/5, amount IDR 0/5,000'],
])('a group packet with %j reads "%s"', (change, summary) => {
  expect(summaryOf({...PACKET, ...change})).toBe(summary);
});

test.each([
  [{Number: 5, ReceiveNumber: 2}, '6.00/12,000.00', ' 2/5'],
  [{Number: 1, ReceiveNumber: 1}, '12,000.00', 'Fully Claimed 1/1'],
  [{Number: 5, ReceiveNumber: 5, IsExpire: true}, '6.00/12,000.00', 'Expired 5/5'],
])('the sent packet %j is listed as %s', (row, amount, status) => {
  expect(SIDES.sent.textsOf({TotalAmount: 12000, ReceiveAmount: 6, ...row}, 'MYR')).toMatchObject({amount, status});
});
