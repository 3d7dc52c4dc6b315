import type {LocalDb} from './localDb';
import {LocalDbService as service} from './localDbService';
import {openForTests} from './openForTests';
import {push} from './schema';
import {setConnection} from './withDb';

let db: LocalDb;
beforeEach(async () => {
  db = await openForTests();
  ['u', 'v'].forEach(service.initData);
});

test('says when a ledger found no room, but keeps nobody from paying who has no database', () => {
  const store = () => service.setLedgers('u', {transfer: {told: ['1']}});
  jest.spyOn(db, 'update').mockImplementationOnce(() => {
    throw new Error('database or disk is full');
  });
  expect([store(), service.getLedgers('u'), store(), service.getLedgers('u')]).toEqual([
    false,
    {},
    true,
    {transfer: {told: ['1']}},
  ]);
  setConnection(undefined);
  expect(store()).toBe(true);
});

test('keeps the ledgers of a new user, whose first start is still to come', () => {
  const ledgers = {transfer: {told: ['1']}};
  expect([service.setLedgers('new', ledgers), service.getLedgers('new')]).toEqual([true, ledgers]);
  expect(service.initData('new')).toBeNull();
});

describe('system messages', () => {
  const notice = (PushId: string, PushType = '2', Time?: string) => ({PushId, PushType, Time});
  const idsOf = (userCode: string) => service.getSystemPushInfo(userCode).map(({PushId}) => PushId);
  const daysAgo = (days: number) => new Date(Date.now() - days * 86400000).toISOString();

  test('are stored once for each user, and dropped by the first save after their week', () => {
    const list = [notice('old', '2', daysAgo(7.1)), notice('new', '2', daysAgo(6.9)), notice('odd', '2', 'soon')];
    service.saveSystemPushInfo('u', [...list, notice('new')]);
    service.saveSystemPushInfo('v', list);
    service.saveSystemPushInfo('nobody', list);
    expect(idsOf('u')).toEqual(['old', 'new', 'odd']);
    service.saveSystemPushInfo('u', list);
    expect(['u', 'v', 'nobody'].map(idsOf)).toEqual([['new', 'odd'], ['old', 'new', 'odd'], []]);
  });

  describe('that are read', () => {
    const counters = {noticeNum: 2, msgNum: 4, orderNum: 5, transactionNum: 6};
    const told = jest.fn();
    beforeEach(() => {
      told.mockClear();
      service.saveSystemPushInfo('u', [notice('a', '1'), notice('b'), notice('c'), notice('d'), notice('e', '3')]);
      service.changePushInfo('u', counters);
      service.changePushInfo('u', {activityNum: 9});
    });

    test.each([
      ['1', {noticeNum: 1, msgNum: 0}, 4],
      ['2', {noticeNum: 0, transactionNum: 0}, 2],
      ['3', {noticeNum: 1, orderNum: 0}, 4],
    ])('by the type %s lower its counters', (type, changed, unread) => {
      service.readSystemTypeInfo('u', type, told);
      expect(db.first(push, {userCode: 'u'})).toMatchObject({...counters, ...changed, activityNum: 9});
      service.getUnReadPushInfo('u', told);
      expect(told.mock.calls).toEqual([[{...counters, ...changed}], [unread]]);
      expect(db.first(push, {userCode: 'u'})?.noticeNum).toBe(unread);
    });

    test('one by one count only once', () => {
      for (const user of ['u', 'u', 'nobody']) service.readSystemPushInfo(user, 'b', '2', told);
      expect(told.mock.calls).toEqual([[{noticeNum: 4, transactionNum: 5, orderNum: 5}], [undefined]]);
    });
  });
});

test('settings belong to one user, and need an account', () => {
  const settingsOf = (user: string) => [
    service.getGamesInfo(user),
    service.getAppGuidValue(user),
    service.getUserGameMethod(user, 'GD', 'MYR'),
    service.getUserGameMethod(user, 'GD', 'THB'),
    service.getUserGameCurrency(user),
    service.getUserMyCurrency(user),
  ];
  for (const user of ['u', 'nobody']) {
    service.saveGamesBanner(user, [{Url: 'b'}]);
    service.saveGamesNews(user, [null, 'n']);
    service.setAppGuidValue(user, false);
    service.setUserGameMethod(user, 1, 'GD', 'MYR');
    service.setUserGameMethod(user, 2, 'GD', 'THB');
    service.setUserGameCurrency(user, 'THB');
    service.setUserMyCurrency(user, 'MYR');
  }
  const none = {banners: [], news: []};
  expect(settingsOf('u')).toEqual([{banners: [{Url: 'b'}], news: ['n']}, false, 1, 2, 'THB', 'MYR']);
  expect(settingsOf('v')).toEqual([none, true, '', '', '', '']);
  expect(settingsOf('nobody')).toEqual([none, true, '', '', undefined, undefined]);
  setConnection(undefined);
  expect(settingsOf('u')).toEqual([none, false, '', '', '', '']);
});
