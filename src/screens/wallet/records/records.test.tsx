import {screen} from '@testing-library/react-native';
import {TransactionType} from '@/components/transactions/transactionTypes';
import {openRoute, press, wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {ok} from '@/core/network/platformForTests';
import type {Transaction, TransactionParams} from '@/domain/wallet/walletParams';
import {describeRecord, orderQueryOf, redPacketOf, type Viewer} from './detailRules';
import {cashRecords, creditOrders, creditRecords} from './recordSources';
import {TransferRecordDetailScreen} from './TransferRecordDetailScreen';
import {TransferRecordMoreScreen} from './TransferRecordMoreScreen';
import {cashFilters, creditFilters} from './typeFilters';

jest.useFakeTimers();

const PLAYER: Viewer = {Code: '1', UID: 'ME', NickName: 'Aisyah', UserType: 11, AvatarId: 1, AvatarImg: ''};
const RECORD: Transaction = {
  TransactionFlowNumber: 'T1',
  TransactionDate: 'today',
  Currency: 'MYR',
  BalanceType: 0,
  AddedBalance: 10,
  AddedBalanceText: '10.00',
  ServiceCharge: 1,
  PaymentUserId: '2',
  ReceiverUserId: '1',
  CreatedBy: '[LINDREL]',
  Reference: '',
};
const TYPES = [...Object.values(TransactionType), 66].sort((a, b) => a - b);

function typesWhere(
  fits: (view: ReturnType<typeof describeRecord>) => unknown,
  record: Transaction = {},
  user: Partial<Viewer> = {},
) {
  return TYPES.filter((type) =>
    fits(describeRecord({...RECORD, TransactionType: type, ...record}, {...PLAYER, ...user})),
  );
}

const openDetail = (record: TransactionParams, reply = ok({})) =>
  openRoute(
    'transferRecordDetail',
    TransferRecordDetailScreen,
    {...RECORD, ...record},
    {state: {user: PLAYER}, replies: {'': reply}},
  );

describe('the page of a transaction', () => {
  test.each(TYPES)('draws type %s', (type) => {
    openDetail({TransactionType: type});
    expect(screen.getByText('T1')).toBeTruthy();
    expect(screen.queryByText(/undefined|null|NaN/)).toBeNull();
  });

  test('offers what stands behind it', () => {
    const isOrder = ({action}: {action?: string}) => action === 'order';
    expect(typesWhere(isOrder)).toEqual([1, 2, 14, 15, 16, 22, 33]);
    expect(typesWhere(isOrder, {AddedBalance: -1}, {UserType: 1, ParentLevel: 1})).toEqual([14, 15, 16, 22]);
    expect(typesWhere(({action}) => action, {}, {UserType: 15})).toEqual([8]);
    expect(typesWhere(({action}) => action === 'bill', {Reference: '7'})).toEqual([]);
    expect(typesWhere(({action}) => action === 'redPacket', {Reference: '7'})).toEqual([23, 24, 25, 31]);
  });

  test('shows the fee of a transfer to its payer alone, and none on refunds or under an exchange', () => {
    expect(typesWhere(({showsFee}) => !showsFee)).toEqual([3, 4, 5, 15, 16, 42]);
    expect(typesWhere(({showsFee}) => !showsFee, {PaymentUserId: '1'})).toEqual([15, 16, 42]);
  });

  test('pictures brands and games in place of a name', () => {
    const brands = [1, 2, 8, 10, 11, 13, 14, 15, 16, 33, 100];
    expect(typesWhere(({other}) => other.picture)).toEqual(brands);
    const withPlatform = typesWhere(({other}) => other.picture, {PlatformCode: 'PG'});
    expect(withPlatform.filter((type) => !brands.includes(type))).toEqual([3, 4, 5, 6, 7, 12, 27, 39]);
  });

  test.each([
    ['100.00|1000.00', '1000 MYR ≈ 7.5000 THB'],
    ['100.00', '1 MYR ≈ 7.5000 THB'],
  ])('reads the exchange %s', (Reference, rate) => {
    openDetail({TransactionType: 42, Reference, SourceCurrency: 'MYR', Currency: 'THB', ExchangeRate: 7.5});
    for (const text of ['MYR 100.00', '(Fee：MYR 1.00)', rate]) expect(screen.getByText(text)).toBeTruthy();
  });

  test.each([
    [1, 'O7', {FlowNumber: 'O7', QueryType: 2, ActionDate: 'today'}],
    [1, 'QZ', {FlowNumber: 'T1', QueryType: 2, ActionDate: 'today'}],
    [2, 'O7', {FlowNumber: 'T1', QueryType: 1, ActionDate: 'today'}],
    [14, 'O7|then', {FlowNumber: 'O7', QueryType: 2, ActionDate: 'then'}],
  ])('asks for the order of type %s with the reference %s', (type, Reference, query) => {
    expect(orderQueryOf({...RECORD, TransactionType: type, Reference})).toEqual({...query, IsQueryInProgress: false});
  });

  test.each([
    [24, '7|0', '7', true],
    [24, '7|', '7', true],
    [24, '7|1', '7', false],
    [24, '7', '7', false],
    [23, '7|0', '7|0', false],
  ])('finds the packet of type %s in %s', (type, Reference, Id, showsOpened) => {
    expect(redPacketOf({TransactionType: type, Reference})).toEqual({
      query: {Id, IsReceiver: type === 24},
      showsOpened,
    });
  });

  test.each([
    ['7|0', 'transferRecordDetail', true],
    ['7|1', 'redHistoryDetail', false],
  ])('shows the received packet %s on %s', async (Reference, routeName, isOverPage) => {
    const {top} = openDetail({TransactionType: 24, Reference}, ok({Id: 7, NickName: 'Farid'}));
    await wait();
    await press('Details');
    expect([top()?.routeName, screen.queryAllByText(/Farid/).length > 0]).toEqual([routeName, isOverPage]);
  });

  test('goes back to the order that it was opened from', async () => {
    const {stack, sentTo} = openDetail({TransactionType: 2, fromPage: 'transferOutStatus'});
    await wait();
    await press('View order');
    expect([stack(), sentTo(API_PATHS.API_ORDER_RECORD_DETAIL)]).toEqual([['tab'], []]);
  });
});

test('the sums of a bill that could not be read come once the platform answers', async () => {
  const {replies} = openRoute('transferRecordMore', TransferRecordMoreScreen, RECORD, {replies: {'': 'offline'}});
  await wait(2100);
  expect(screen.getByText('Game Rewards：MYR --')).toBeTruthy();
  replies[''] = ok({rows: [{SumReward: 7}], total: 1});
  await wait(5000);
  expect(screen.getByText('Game Rewards：MYR 7.00')).toBeTruthy();
});

describe('the lists', () => {
  test.each([
    [cashFilters, {UserType: 1, ParentLevel: 2}, '0 2 15 16 3,4,5 42 23 31 24 25 13 14 1 777'],
    [cashFilters, {UserType: 1, ParentLevel: 1}, '0 3,4,5 42 23 31 24 25 13 1 2'],
    [cashFilters, {UserType: 10}, '0 2 15 16 3,4,5,100 42 14 23 31 24 25 10'],
    [cashFilters, {UserType: 11}, '0 1 2 6 7,27 39 3,4,5 42 8 11 12 14 15 16 23 31 24 25'],
    [creditFilters, {UserType: 15}, '0 8 6 7,27 12 22 22'],
    [creditFilters, {UserType: 9}, '0 10 22 22 3,4,5'],
  ])('offer each role its types (%#)', (filters, role, types) => {
    expect(
      filters(role)
        .map(([, each]) => each.join())
        .join(' '),
    ).toBe(types);
  });

  test('keep apart in the cache whatever the server answers differently', () => {
    const choice = {ActionDate: '2025-03', Currency: '', reset: false};
    const credit = creditFilters({UserType: 9});
    const sources = [
      ...credit.map((filter) => creditRecords('1', {...choice, filter})),
      ...credit.slice(2, 4).map((filter) => creditOrders('1', filter, '2025-03')),
      ...['MYR', 'USD'].map((Currency) => cashRecords('1', {...choice, filter: ['page.Transfer', [0]], Currency})),
    ];
    expect(new Set(sources.map(({shelf}) => shelf.key)).size).toBe(sources.length);
  });
});
