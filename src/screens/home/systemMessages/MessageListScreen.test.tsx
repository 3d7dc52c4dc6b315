import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {InfoDialog} from '@/components/sheets/InfoDialog';
import {groupRow, peerRow} from '@/core/chat/chatFixtures';
import {LocalDbService} from '@/core/database/localDbService';
import {containerHoc} from '@/core/navigation/containerHoc';
import {jumpToTab, popRoute, pushRoute, resetTo} from '@/core/navigation/navActions';
import {currentPath, mainStack} from '@/core/navigation/navUtil';
import {wait} from '@/core/navigation/routeForTests';
import {API_PATHS} from '@/core/network/apiPaths';
import {sendRequest} from '@/core/network/sendRequest';
import {ServiceLauncher} from '@/core/service/customerService';
import type {AppAction} from '@/core/store/actions';
import {selectList} from '@/core/store/listSlice';
import {makeStore} from '@/core/store/storeForTests';
import {CreditHomeTabScreen} from '../homeTab/CreditHomeTabScreen';
import {HomeTabScreen} from '../homeTab/HomeTabScreen';
import {SystemListScreen} from './SystemListScreen';

jest.mock('@/core/network/sendRequest');
jest.mock('@/core/overlay/Loading', () => ({Loading: {show: jest.fn(), hidden: jest.fn()}}));
jest.useFakeTimers();

const showInfo = jest.spyOn(InfoDialog, 'show').mockImplementation();
const openService = jest.spyOn(ServiceLauncher, 'openUrl').mockImplementation();

const SCREENS = {
  cash: containerHoc(HomeTabScreen),
  credit: containerHoc(CreditHomeTabScreen),
  list: containerHoc(SystemListScreen),
};
type Kind = keyof typeof SCREENS;

const {API_SYSTEM_INFO: MESSAGES, API_GET_MESSAGE: NOTICES, API_REAL_NAME_GET: REAL_NAME} = API_PATHS;
const row = (MessageType: number, extras: object = {}) => ({MessageType, ExtendedData: JSON.stringify(extras)});

async function open(kind: Kind, rows: object[], answers: Record<string, unknown> = {}, params = {}) {
  jest.clearAllMocks();
  jest.mocked(sendRequest).mockImplementation(async ({api}) => {
    const Data = api === MESSAGES ? {total: rows.length, rows} : answers[api];
    return {kind: 'envelope', envelope: {Status: 'S100', Data}};
  });
  const store = makeStore({
    user: {Token: 'token', Code: '1', UserType: kind === 'credit' ? 15 : 11, AccessCode: 'YEXA', Currency: 'THB'},
    app: {noticeNum: 2, messageId: 7},
  });
  store.dispatch(resetTo('tab'));
  store.dispatch(kind === 'list' ? pushRoute('systemList', params) : jumpToTab('home'));
  const route = currentPath(store.getState().nav).at(-1);
  if (!route) throw new Error('Nothing is open');
  const Screen = SCREENS[kind];
  render(
    <Provider store={store}>
      <Screen route={route} />
    </Provider>,
  );
  await wait();
  const depth = mainStack(store.getState().nav).length;

  return {
    store,
    /** Dispatches the actions within one drawing. */
    step: async (...actions: AppAction[]) => {
      act(() => actions.forEach((action) => store.dispatch(action)));
      await wait();
    },
    pushed: () => {
      const top = mainStack(store.getState().nav)[depth];
      return top && [top.routeName, top.params ?? {}];
    },
  };
}

const bodiesTo = (path: string) =>
  jest
    .mocked(sendRequest)
    .mock.calls.flatMap(([{api, body}]): unknown[] =>
      api === path && typeof body === 'string' ? [JSON.parse(body)] : [],
    );

async function press(text: string | RegExp) {
  fireEvent.press(screen.getByText(text));
  await wait();
}

describe('a press on a message', () => {
  const notice = {Title: 'Title', Content: '', Summary: 'Summary'};
  const titleAlone = {title: 'Title', content: ''};

  test.each<[Kind, string, object, unknown[] | undefined, object | undefined]>([
    ['cash', 'Friends', row(1), ['friendNew', {}], undefined],
    ['cash', 'Friends', row(5), ['friendNew', {type: 5}], undefined],
    ['credit', 'Friends', row(5), ['friendNew', {}], undefined],
    ['list', 'Friends', row(5), ['friendNew', {}], undefined],
    ['cash', 'Platform', row(4, {...notice, PushType: '12'}), ['passwordChange', {}], undefined],
    ['credit', 'Platform', row(4, {...notice, PushType: 12}), undefined, titleAlone],
    ['cash', 'Platform', row(4, notice), undefined, {title: 'Title', content: 'Summary'}],
    ['cash', 'Platform', row(4, {...notice, Content: 'All'}), undefined, {title: 'Title', content: 'All'}],
    ['list', 'Platform', row(4, notice), undefined, titleAlone],
    ['credit', 'Summary', row(4, {...notice, PushType: 13}), undefined, titleAlone],
    ['credit', 'Platform', row(4, {PushType: 12}), undefined, undefined],
    ['credit', 'Helpdesk', row(11), undefined, undefined],
    ['cash', 'Club', row(8, {GroupName: 'Club'}), undefined, undefined],
  ])('%s, "%s" of %j', async (kind, text, message, target, dialog) => {
    const {pushed} = await open(kind, [message]);
    await press(new RegExp(text));
    expect(pushed()).toEqual(target);
    expect(showInfo.mock.calls.map(([{title, content}]) => ({title, content}))).toEqual(dialog ? [dialog] : []);
    expect(openService).not.toHaveBeenCalled();
  });

  test.each<[Kind, number]>([
    ['cash', 1],
    ['credit', 0],
    ['list', 0],
  ])('a warning of frequent logins offers a new password only where it leads there: %s', async (kind, offers) => {
    await open(kind, [row(4, {...notice, PushType: 12})]);
    expect(screen.queryAllByText('Change password')).toHaveLength(offers);
  });

  const flow = {TransactionFlowNumber: 'F1', Time: '2026-03-01 10:00:00'};
  const verified = {UserIsRealNameStatus: 0, RealName: 'Ann'};

  test.each<[object, string, object, object, unknown[]]>([
    [
      row(2, flow),
      API_PATHS.API_TRANSFER_RECORD_DETAIL,
      {TransactionFlowNumber: 'F1', ActionDate: flow.Time},
      {Id: 3},
      ['transferRecordDetail', {Id: 3}],
    ],
    [
      row(3, flow),
      API_PATHS.API_ORDER_RECORD_DETAIL,
      {FlowNumber: 'F1', QueryType: 1, ActionDate: flow.Time, LanguageCode: 'en'},
      {TransactionType: 2},
      ['transferOutStatus', {TransactionType: 2, isHistory: true}],
    ],
    [row(10), REAL_NAME, {Language: 'en'}, verified, ['realNameExamine', verified]],
    [row(10), REAL_NAME, {Language: 'en'}, {UserIsRealNameStatus: 10}, ['realNameMethod', {type: 'REAL_NAME_AUTH_MY'}]],
  ])('%j reads %s and opens the answer', async (message, path, body, answer, target) => {
    const {pushed} = await open('credit', [{...message, MessageDate: 'today'}], {[path]: answer});
    await press('today');
    expect(bodiesTo(path)).toEqual([body]);
    expect(pushed()).toEqual(target);
  });

  test('opens nothing when the user has left before the answer', async () => {
    const {pushed, step} = await open('cash', [row(2)], {[API_PATHS.API_TRANSFER_RECORD_DETAIL]: {Id: 3}});
    fireEvent.press(screen.getByText('Transaction'));
    await step(jumpToTab('games'));
    expect(pushed()).toBeUndefined();
  });

  test("of customer service opens the history page with the user's brand and currency", async () => {
    await open('cash', [row(11)]);
    await press('Helpdesk');
    expect(openService.mock.calls).toMatchObject([[{type: 2, Brand: 'YEXA', Currency: 'THB'}]]);
  });
});

describe('reading again', () => {
  const counter = (noticeNum: number): AppAction => ({type: 'APP_CHANGE_PUSH_ACTION', payload: {noticeNum}});
  const flags = () =>
    bodiesTo(MESSAGES).flatMap((body) => (body instanceof Object && 'hasNew' in body ? [body.hasNew] : []));

  test.each<[Kind, string, AppAction[][], boolean[], number]>([
    ['cash', 'another tab', [[jumpToTab('contacts')], [jumpToTab('home')]], [true, false], 2],
    ['cash', 'a pushed screen', [[pushRoute('noticeList')], [popRoute()]], [true], 2],
    ['credit', 'a pushed screen', [[pushRoute('noticeList')], [popRoute()]], [true, false], 2],
    ['cash', 'two notices', [[counter(3)], [counter(4)]], [true, false, true], 1],
    ['cash', 'a tab press that clears the dot', [[jumpToTab('my')], [counter(0), jumpToTab('home')]], [true, false], 2],
  ])('%s, after %s', async (kind, _, steps, hasNew, noticeReads) => {
    const {step} = await open(kind, [row(1)]);
    for (const actions of steps) await step(...actions);
    expect(flags()).toEqual(hasNew);
    expect(bodiesTo(NOTICES)).toEqual(Array(noticeReads).fill({MsgId: 7}));
  });

  test('the notices stay while answers have no list, and go when no row has a text', async () => {
    const answers = {
      [NOTICES]: {RollingMessageList: [{Content: 'One\nline'}, {Content: ''}, {Content: 'Two'}]} as object,
    };
    const {step} = await open('cash', [], answers);
    const answerWith = async (answer: object) => {
      answers[NOTICES] = answer;
      await step(jumpToTab('games'));
      await step(jumpToTab('home'));
    };
    await answerWith({Count: 1});
    fireEvent.press(screen.getByLabelText('Oneline Two'));
    expect(showInfo.mock.calls).toMatchObject([[{title: '', content: 'One\nline\nTwo'}]]);
    await answerWith({RollingMessageList: [{Content: null}]});
    expect(screen.queryByLabelText('Oneline Two')).toBeNull();
  });
});

describe('an unread chat stands above the messages', () => {
  const unread = {unReadNum: 2, timeStamp: '2026/03/01 10:00:00'};
  const chatList = [
    peerRow({...unread, message: '[IMAGE$]'}),
    peerRow({id: '1read', chatName: 'Read'}),
    groupRow({...unread, groupId: 7, timeStamp: '2026/03/01 11:00:00'}),
    groupRow({...unread, id: '1out', chatName: 'Former', isOut: 1}),
    groupRow({...unread, id: '1closed', chatName: 'Closed', status: 1}),
  ];

  test.each<[Kind, string, object, object[]]>([
    ['cash', 'Siti', {chatName: 'Siti', isOut: 0}, []],
    ['credit', 'Club', {chatName: 'Club', isOut: 0, membersNum: 4}, [{GroupId: 7}]],
    ['cash', 'Former', {chatName: 'Former', isOut: 1}, []],
  ])('%s: %s is opened, and leaves the tab', async (kind, name, chat, asked) => {
    const {store, step, pushed} = await open(kind, [row(1)], {[API_PATHS.API_MUC_GET_ACCOUNT]: {MemberCount: 4}});
    await step({type: 'CHAT_GET_LIST', payload: {chatList, userCode: '1'}});
    const shown = () => screen.getAllByText(/^(Siti|Read|Club|Former|Closed)$/).map(({children}) => children[0]);
    expect(shown()).toEqual(['Club', 'Siti', 'Former']);

    await press(name);
    expect(pushed()?.[0]).toBe('chatRoom');
    expect(store.getState().xmpp).toMatchObject({currentChat: chat, totalUnReadNum: 4});
    expect(bodiesTo(API_PATHS.API_MUC_GET_ACCOUNT)).toEqual(asked);
    expect(shown()).toEqual(['Club', 'Siti', 'Former'].filter((other) => other !== name));
  });
});

test("the system list clears the counter, hands back its newest row and leaves the home tab's rows alone", async () => {
  const storeCounters = jest.spyOn(LocalDbService, 'changePushInfo');
  const callback = jest.fn();
  const {store, step} = await open('list', [row(1), row(11)], {}, {callback});
  expect(store.getState().app.noticeNum).toBe(0);
  expect(storeCounters).toHaveBeenCalledWith('1', {noticeNum: 0});
  expect(bodiesTo(MESSAGES)).toEqual([{Row: 1, PageSize: 25}]);

  await step({type: 'LIST_GET_SUCCESS', payload: {id: 'SystemList', total: 1, rows: [row(8)]}});
  fireEvent.press(screen.getByLabelText('Back'));
  expect(callback).toHaveBeenCalledWith(row(1));
  screen.unmount();
  expect(selectList(store.getState(), 'SystemList').rows).toEqual([row(8)]);
});
