import {groupRow, notice, OLD_TIME, peerRow, textMessage} from '@/core/chat/chatFixtures';
import {OUT_BY_LIST, rowTime} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {FAREWELL, XmppClient} from '@/core/chat/xmppClient';
import {setConnection} from '@/core/database/withDb';
import {API_PATHS} from '@/core/network/apiPaths';
import {compareClocks} from '@/core/network/platformClock';
import {Writer} from '@/domain/chat/Writer';
import {files} from '@/platform/storage/files';
import {
  CHAT_ACCOUNT,
  MEMBER,
  announced,
  answers,
  connection,
  goOnline,
  invited,
  listGroups,
  logIn,
  openSocket,
  pass,
  receive,
  said,
  secondGroup,
  setActive,
  setBacklog,
  setClockLead,
  setStatus,
  socket,
  sockets,
  start,
  store,
  stored,
  takeJoins,
  takeLogins,
  takeNames,
  takeReports,
  takeSent,
  xmpp,
} from './connectionForTests';
import {frames, PEER, ROOM} from './frameFixtures';

/** What has been lost on the way may be this much older than the last message that came. */
const MARGIN = 120_000;
/** Some rooms date by the second what was said just after the user had come in. */
const ENTRY_MARGIN = 1000;
const listings = () =>
  jest.mocked(fetch).mock.calls.filter(([url]) => typeof url === 'string' && url.endsWith(API_PATHS.API_MUC_LIST))
    .length;

/** The user is absent now, and the server says when all that it has written has come. */
const GOODBYE = ['presence', 'iq'];

const takeConfirmed = () => takeSent().flatMap(({name, attrs}) => (name === 'a' ? String(attrs.h) : []));

describe('the start', () => {
  const troubles = [
    ['out of reach', () => {}],
    ['refusing', () => (setStatus('E100'), listGroups(), (answers[API_PATHS.API_CHAT_ACCOUNT_GET] = null))],
  ] as const;

  test.each(troubles)('asks for missing credentials while the platform is %s, and shows the chats', async (_, fail) => {
    fail();
    store.dispatch({type: 'APP_GET_USER', payload: {Default: ''}});
    await start(groupRow());
    expect(xmpp().chatList).toMatchObject([{id: 'u1room', isOut: 0}]);
    expect(sockets).toHaveLength(0);

    setStatus('S100');
    answers[API_PATHS.API_CHAT_ACCOUNT_GET] = CHAT_ACCOUNT;
    await pass(10_000);
    expect(sockets).toHaveLength(1);
  });

  test('joins the groups that the platform lists, and asks for nothing from before he came in', async () => {
    listGroups('room', 'new', 'again', 'fast');
    const now = {since: rowTime(Date.now() - ENTRY_MARGIN)};
    const timeStamp = rowTime(Date.now() + 3_600_000);
    await start(
      groupRow({isShow: 0, enteredAt: ''}),
      secondGroup,
      groupRow({id: 'u1again', chatId: 'again', isOut: 1}),
      // Stored while the phone's clock ran fast.
      groupRow({id: 'u1fast', chatId: 'fast', timeStamp}),
    );
    await logIn();
    expect(takeJoins().sort()).toEqual([
      ['again@rooms.chat.test/U1', {since: rowTime(Date.parse(OLD_TIME) - ENTRY_MARGIN)}],
      ['fast@rooms.chat.test/U1', {since: expect.stringMatching('2025-06-14') as string}],
      ['new@rooms.chat.test/U1', now],
      [`${ROOM}/U1`, {since: rowTime(Date.parse(OLD_TIME) - MARGIN)}],
    ]);
    expect(xmpp().chatList.find(({id}) => id === 'u1room')?.isShow).toBe(0);
  });

  test('knows its groups though the platform names their rooms by numbers, or with blanks', async () => {
    answers[API_PATHS.API_MUC_LIST] = [{OpenFrieGroupId: 12}, {OpenFrieGroupId: ' room '}];
    await start(groupRow(), groupRow({id: 'u112', chatId: '12'}));
    await pass(100);
    expect(xmpp().chatList.map(({id, isOut}) => [id, isOut])).toEqual([
      ['u1room', 0],
      ['u112', 0],
    ]);
  });

  test('has a group tell what it has said since its last message, though the chats were cleared meanwhile', async () => {
    await start(groupRow());
    ChatStore.deleteContacts('U1');
    store.dispatch({type: 'APP_CHAT_CLEAR'});
    const [row] = xmpp().chatList;
    expect([row, ChatStore.getChatList('U1')[0]]).toMatchObject(Array(2).fill({isShow: 0, timeStamp: OLD_TIME}));
    await logIn();
    expect(takeJoins()).toEqual([[`${ROOM}/U1`, {since: rowTime(Date.parse(OLD_TIME) - ENTRY_MARGIN)}]]);
  });

  test.each(troubles)('asks for groups while the platform is %s, and joins on the open socket', async (_, fail) => {
    fail();
    await goOnline(groupRow());
    await pass(20_000);
    expect(listings()).toBe(3);
    setStatus('S100');
    listGroups('room', 'new');
    await pass(20_000);
    expect(takeJoins().map(([room]) => room)).toEqual(['new@rooms.chat.test/U1']);
    await pass(100_000);
    expect(listings()).toBe(4);
  });

  test('a list of groups does not undo an invitation that has overtaken it', async () => {
    await goOnline();
    answers[API_PATHS.API_MUC_LIST] = new Promise((resolve) => setTimeout(() => resolve([]), 7000));
    await pass(5000);
    await receive(invited('room'));
    listGroups('room');
    await pass(8000);
    expect(xmpp().chatList).toMatchObject([{id: 'u1room', isOut: 0}]);
  });

  test.each([
    ['right', 0],
    ['an hour fast', 3_600_000],
    ['an hour slow', -3_600_000],
  ])('with a clock that is %s, history starts before the last message ', async (_, lead) => {
    const platformTime = (minute: number) => new Date(Date.UTC(2024, 4, 6, 7, minute)).toISOString();
    const setTime = (minute: number) => {
      jest.setSystemTime(Date.parse(platformTime(minute)) + lead);
      compareClocks(new Date(platformTime(minute)).toUTCString(), Date.now());
    };
    const since = async () => {
      socket().close();
      await pass(10_001);
      await logIn();
      return takeJoins()[0]?.[1];
    };
    setClockLead(lead);
    setTime(0);
    listGroups('room');
    await goOnline();
    await receive(said(MEMBER, textMessage({id: 'backdated'}), frames.delay('2001-01-01T00:00:00Z')));
    expect(await since()).toEqual({since: rowTime(Date.parse(platformTime(0)) - ENTRY_MARGIN)});

    setTime(30);
    await receive(said(MEMBER, textMessage({id: 'live'})));
    expect(await since()).toEqual({since: rowTime(Date.parse(platformTime(28)) - 100)});

    setTime(50);
    await receive(said(MEMBER, textMessage({id: 'kept'}), frames.delay(platformTime(40))));
    expect(await since()).toEqual({since: rowTime(Date.parse(platformTime(38)) - 100)});
  });

  test('logs in, opens the stream again, binds, and is online at once without rooms', async () => {
    await start();
    await openSocket();
    const replies = [];
    for (const frame of [frames.open, frames.success, frames.open, frames.answer('s1')])
      replies.push(await receive(frame).then(takeNames));
    expect(replies).toEqual([['auth'], ['open'], ['iq', 'iq'], ['presence']]);
    expect(xmpp().isConnect).toBe(false);
    await receive(frames.presence(), frames.presence());
    expect([xmpp().isConnect, XmppClient.isOnline]).toEqual([true, true]);
    expect(announced).toHaveBeenCalledTimes(1);
  });

  test('has the server count before it sends anything, and confirms what is stored', async () => {
    await start(groupRow({message: 'Hi'}));
    await openSocket();
    await receive(frames.open, frames.success, frames.open, frames.features(`<sm xmlns='urn:xmpp:sm:3'/>`));
    takeSent();
    await receive(frames.answer('s1'));
    expect(takeNames()).toEqual(['enable', 'presence']);

    const due = `<r xmlns='urn:xmpp:sm:3'/>`;
    await receive(`<enabled xmlns='urn:xmpp:sm:3'/>`, frames.presence(), frames.presence('other@chat.test'), due);
    const save = jest.spyOn(ChatStore, 'saveMessageCache').mockReturnValue(false);
    await receive(said(PEER, textMessage()), due);
    save.mockRestore();
    // One write serves all that comes together.
    await receive(said(PEER, textMessage({id: 'next'})), due, said(PEER, textMessage({id: 'last'})), due);
    expect(takeConfirmed()).toEqual(['2', '2', '5']);
  });

  test('confirms no recording for which the phone has no room, until hundreds of messages wait behind it', async () => {
    await goOnline(peerRow());
    await receive(`<enabled xmlns='urn:xmpp:sm:3'/>`, said(PEER, textMessage({id: 'before'})));
    const data = `data:audio/aac;base64,${btoa('Hi')}`;
    const recording = said(PEER, textMessage({id: 'v', msgType: 'voice', data}));
    jest.spyOn(files, 'writeBase64').mockRejectedValueOnce(new Error('No space left on device'));
    await receive(recording, said(PEER, textMessage({id: 'after'})));
    expect([takeConfirmed(), stored().length]).toEqual([['1', '1'], 2]);
    await receive(...Array.from({length: 200}, (_, id) => said(PEER, textMessage({id: `${id}`}))));
    expect([takeConfirmed().at(-1), stored().length]).toEqual(['203', 202]);
    expect(takeReports()).toHaveLength(1);
  });

  test('confirms nothing while the database is out of reach, though it shows what comes, once', async () => {
    await goOnline(peerRow({id: 'u1siti@chat.test', chatId: 'siti@chat.test'}));
    setConnection(undefined);
    const twice = Array<string>(2).fill(said(PEER, textMessage()));
    await receive(`<enabled xmlns='urn:xmpp:sm:3'/>`, ...twice);
    expect([takeConfirmed(), xmpp().totalUnReadNum]).toEqual([['0'], 1]);
  });

  test('tries a refused login in both forms, three times more, and then times out', async () => {
    await start();
    await openSocket();
    await receive(frames.open, ...Array<string>(4).fill(frames.failure));
    await pass(200_000);
    expect(takeLogins()).toEqual(['ali@chat.test', 'ali', 'ali@chat.test', 'ali']);
    expect(xmpp().isTimeOut).toBe(true);
    expect(sockets).toHaveLength(1);
  });

  test('counts refused presences with the logins, and keeps the form of the login that worked', async () => {
    await start();
    await openSocket();
    await receive(frames.open, frames.failure, frames.success);
    takeSent();
    await receive(...Array<string>(3).fill(frames.presence('chat.test', frames.error)));
    expect(takeNames()).toEqual(['presence', 'presence']);

    socket().close();
    await pass(10_001);
    await openSocket();
    await receive(frames.open);
    expect(takeLogins()).toEqual(['ali']);
  });

  test('delivers history while rooms join, and is online when each of them has ended', async () => {
    await start(groupRow(), secondGroup);
    await logIn();
    await receive(said(MEMBER, textMessage(), frames.delay('2024-05-06T07:08:09Z')), frames.joined(), frames.joined());
    expect(stored()).toMatchObject([{chat: 'u1room', text: 'Hello', timeStamp: new Date('2024-05-06T07:08:08.9Z')}]);
    expect(xmpp().isConnect).toBe(false);
    await receive(frames.joined('second@rooms.chat.test'));
    expect(xmpp().isConnect).toBe(true);
  });

  test('a room that never answers holds back neither the chat nor what was queued', async () => {
    await start(groupRow());
    XmppClient.sendMessage('early', 'a', ROOM, true, true);
    await logIn();
    takeSent();
    await pass(1500);
    XmppClient.sendMessage('late', 'a', ROOM, true, true);
    await pass(14_000);
    expect(xmpp().isConnect).toBe(true);
    expect(takeSent().flatMap((frame) => frame.getChildText('body') ?? [])).toEqual(['early', 'late']);
  });

  test('no room refuses what he writes once he is online, though much is still to come', async () => {
    listGroups('new');
    setBacklog(60_000);
    await start();
    await logIn();
    await pass(14_000);
    expect([takeJoins(), xmpp().isConnect]).toEqual([[], false]);
    await pass(1000);
    expect([takeJoins().map(([room]) => room), xmpp().isConnect]).toEqual([['new@rooms.chat.test/U1'], true]);
  });
});

describe('the connection', () => {
  test('is tried again ten seconds after every close', async () => {
    await goOnline();
    for (const count of [1, 2]) {
      socket().close();
      await pass(9_900);
      expect([sockets.length, xmpp().isConnect]).toEqual([count, false]);
      await pass(200);
    }
    await logIn();
    await pass(60_000);
    expect(xmpp()).toMatchObject({isConnect: true, isTimeOut: false});
  });

  test('pings a silent server, and gives the socket up when nothing comes back', async () => {
    await goOnline();
    await pass(60_000);
    expect(takeSent().map((frame) => frame.getChild('ping')?.name)).toEqual(['ping']);
    await receive(`<iq type='result' id='s1'/>`);
    await pass(70_000);
    expect(xmpp().isConnect).toBe(true);
    await pass(15_000);
    expect([sockets.length, xmpp().isConnect]).toEqual([2, false]);
  });

  test('closes in the background and comes back at once with the app', async () => {
    await goOnline();
    setActive(false);
    expect([takeNames(), xmpp().isConnect]).toEqual([GOODBYE, false]);
    await pass(60_000);
    expect(sockets.map(({readyState}) => readyState)).toEqual([3]);
    setActive(true);
    await logIn();
    await pass(20_000);
    expect([sockets.length, xmpp().isConnect]).toEqual([2, true]);
  });

  test.each<[string, () => void]>([
    ['leaves the app for a moment', () => [false, true].forEach(setActive)],
    ['signs out', () => store.dispatch({type: 'APP_LOGOUT'})],
    ['signs out, and the tabs have closed', () => (store.dispatch({type: 'APP_LOGOUT'}), connection.stop())],
  ])('stores and confirms what is on its way when the user %s, and only then ends the stream', async (_, leave) => {
    await goOnline(peerRow());
    await receive(`<enabled xmlns='urn:xmpp:sm:3'/>`);
    const left = socket();
    leave();
    for (const data of [frames.presence(), said(PEER, textMessage())]) left.onmessage?.({data});
    await pass(200);
    left.sent = [];
    left.onmessage?.({data: frames.answer(FAREWELL)});
    await pass(0);
    expect([stored().length, left.readyState]).toEqual([1, 1]);
    expect(left.sent).toMatchObject(['h="3"', '<close'].map((part) => expect.stringContaining(part) as string));
    left.onmessage?.({data: frames.close});
    expect(left.readyState).toBe(3);
  });

  test('a socket that opens only after the app has left is closed at once', async () => {
    await start();
    setActive(false);
    await pass(5000);
    await openSocket();
    expect([sockets.length, socket().readyState, takeSent()]).toEqual([1, 3, []]);
  });

  test('lets what is being sent go out first, for ten seconds, and trusts no socket that was kept', async () => {
    await goOnline(peerRow());
    const write = () => new Writer(peerRow(), store.dispatch).text('Bye');
    write();
    setActive(false);
    await pass(5000);
    expect([sockets.length, xmpp().isConnect]).toEqual([1, true]);
    setActive(true);
    await pass(5001);
    expect([sockets.length, xmpp().isConnect]).toEqual([2, false]);

    await logIn();
    write();
    setActive(false);
    await pass(10_001);
    expect([takeNames().slice(-2), sockets.length]).toEqual([GOODBYE, 2]);
  });

  test('asks for the history since it was put away, if it was stopped there with an open socket', async () => {
    listGroups('room');
    await goOnline(groupRow());
    new Writer(peerRow(), store.dispatch).text('Bye');
    const left = Date.now();
    setActive(false);
    await pass(9000);
    setActive(true);
    // It has waited in the phone, and the server may have ended the session long ago.
    await receive(said(MEMBER, textMessage()));
    socket().close();
    await pass(10_001);
    await logIn();
    const [[, how] = []] = takeJoins();
    expect(how).toEqual({since: rowTime(left - 100 - MARGIN)});
  });

  test('asks for the groups again after each reconnect, and puts the user out of those that he has lost', async () => {
    listGroups('room', 'second');
    await goOnline(groupRow(), secondGroup);
    await receive(frames.joined('second@rooms.chat.test'));
    store.dispatch({type: 'CHAT_GO_ROOM', payload: {...groupRow(), userCode: 'U1', membersNum: 3}});
    listGroups('second');
    setActive(false);
    setActive(true);
    await logIn();
    await receive(frames.joined(), frames.joined('second@rooms.chat.test'));
    expect(xmpp()).toMatchObject({isConnect: true, currentChat: {id: 'u1room', isOut: OUT_BY_LIST}});
  });

  test('enters a room again that has refused him, though another has done so for an hour', async () => {
    listGroups('room', 'Second');
    await goOnline(groupRow(), secondGroup);
    const refuse = (room: string) => receive(frames.presence(`${room}/U1`, frames.error));
    for (let minute = 0; minute < 60; minute++) {
      await refuse(ROOM);
      await pass(60_000);
    }
    await refuse('second@rooms.chat.test');
    takeSent();
    await pass(30_000);
    expect(takeJoins().map(([room]) => room)).toContain('Second@rooms.chat.test/U1');
  });

  test.each([
    ['an invitation that waited, and came twice', 'invitation invitation list'],
    ['the list', 'list invitation invitation'],
  ])('makes the same of a new group, told once and with its history, when first comes %s', async (_, steps) => {
    listGroups('room');
    await goOnline(groupRow());
    setActive(false);
    await pass(10_000);
    setActive(true);
    await pass(100);
    let list = () => {};
    answers[API_PATHS.API_MUC_LIST] = new Promise((resolve) => {
      list = () => resolve(['room', 'A'].map((OpenFrieGroupId) => ({OpenFrieGroupId, GroupId: 7})));
    });
    await logIn();
    await receive(frames.joined());
    const stamp = '2025-06-15T12:00:04.500Z';
    const reason = {memberArr: [{UserId: 'U1'}], isMuteAll: false, time: '2025-06-15T12:00:04.000Z'};
    for (const step of steps.split(' ')) {
      if (step === 'list') list();
      await receive(...(step === 'list' ? [] : [invited('A', reason, frames.delay(stamp))]));
    }
    await pass(10_000);

    const row = xmpp().chatList.find(({id}) => id === 'u1a');
    expect(row).toMatchObject({isOut: 0, groupId: 7, enteredAt: reason.time});
    expect(stored().map(({chat}) => chat)).toEqual(['u1a']);
    const joins = takeJoins().filter(([room]) => room === 'A@rooms.chat.test/U1');
    const since = rowTime(Date.parse(reason.time) - ENTRY_MARGIN);
    // A room tells its history only to those who enter.
    expect(joins.slice(-2).map(([, how]) => how)).toEqual([...(joins.length > 1 ? ['unavailable'] : []), {since}]);
  });

  test.each<[string, () => unknown]>([
    ['refuses to answer for a while', () => pass(60_000)],
    ['answers only after the app was ended', () => (connection.stop(), connection.start(), pass(100))],
  ])('brings the invited into his group, with its first words, though the platform %s', async (_, wait) => {
    listGroups();
    await goOnline();
    setStatus('E100');
    await receive(invited('A', {time: '2025-06-15T11:00:00.000Z'}, frames.delay('2025-06-15T11:00:04Z')));
    await wait();
    setStatus('S100');
    listGroups('A');
    await pass(30_000);
    expect(xmpp().chatList).toMatchObject([{id: 'u1a', isOut: 0, enteredAt: '2025-06-15T11:00:00.000Z'}]);
  });

  test('tells of an invitation that was sent only after the list had named its group', async () => {
    listGroups('room', 'A');
    await goOnline();
    await receive(invited('A', {memberArr: [{UserId: 'U1'}]}));
    expect(stored().map(({chat}) => chat)).toEqual(['u1a']);
  });

  test('tells of an invitation that came as he had signed out, though the list had named its group before', async () => {
    listGroups('A');
    const invitedAt = '2025-06-15T11:00:00.000Z';
    const listedAt = '2025-06-15T11:30:00.000Z';
    const lines = JSON.stringify([notice('muc_invited_normal', {members: 'Ali'})]);
    ChatStore.keepInvitation({account: 'U1', room: 'a', enteredAt: invitedAt, lines});
    await goOnline(groupRow({id: 'u1a', chatId: 'A', message: '', timeStamp: listedAt, enteredAt: listedAt}));
    expect(xmpp().chatList).toMatchObject([{id: 'u1a', enteredAt: invitedAt}]);
    expect(stored().map(({chat}) => chat)).toEqual(['u1a']);
  });

  test.each([
    ['leaves the account to another phone once its own session has ended', 'E145', 1],
    ['comes back after another socket of its own session', 'S100', 2],
  ])('%s', async (_, code, count) => {
    answers[API_PATHS.API_CHAT_ACCOUNT_GET] = CHAT_ACCOUNT;
    await goOnline();
    setStatus(code);
    await receive(frames.replaced, frames.close);
    await pass(20_000);
    expect(sockets).toHaveLength(count);
  });

  test.each([
    ['leaves the account to a phone that has it by now', 'E145', 1],
    ['comes back though the platform is silent', '', 2],
  ])('after an absence it %s', async (_, code, count) => {
    answers[API_PATHS.API_CHAT_ACCOUNT_GET] = code ? CHAT_ACCOUNT : new Promise(() => {});
    await goOnline();
    setActive(false);
    await pass(60_000);
    setStatus(code);
    setActive(true);
    await pass(5100);
    expect(sockets).toHaveLength(count);
  });

  test.each<[string, string[], () => void]>([
    ['is stopped', ['siti@chat.test'], () => connection.stop()],
    ['is signed out', [], () => store.dispatch({type: 'APP_LOGOUT'})],
  ])('ends when it %s, and only its user sees what was on its way', async (_, inSight, end) => {
    await goOnline();
    const {onmessage} = socket();
    onmessage?.({data: said(PEER, textMessage())});
    end();
    onmessage?.({data: said(PEER, textMessage({id: 'later'}))});
    setActive(true);
    await pass(200_000);
    expect(sockets.map(({readyState}) => readyState)).toEqual([3]);
    const chatList = inSight.map((chatId) => ({chatId, unReadNum: 2}));
    expect(xmpp()).toMatchObject({isConnect: false, isTimeOut: false, chatList});
  });

  test('does not open when it is stopped before the platform has answered', async () => {
    listGroups('room');
    connection.start();
    connection.stop();
    await pass(1000);
    expect([sockets, xmpp().chatList]).toEqual([[], []]);
  });
});
