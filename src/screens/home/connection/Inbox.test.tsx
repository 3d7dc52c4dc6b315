import {DataCipher} from '@/core/basics/dataCipher';
import {parseDate} from '@/core/basics/dateUtil';
import {groupRow, notice, OLD_TIME, peerRow, senderText, textMessage} from '@/core/chat/chatFixtures';
import type {MessageKind} from '@/core/chat/chatMessage';
import {receivedId, TAKEN_AT_WORD} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {XmppClient} from '@/core/chat/xmppClient';
import {unreadIn} from '@/core/chat/xmppState';
import {ensureAccount} from '@/core/database/account';
import {LocalDbService} from '@/core/database/localDbService';
import {API_PATHS} from '@/core/network/apiPaths';
import {Writer} from '@/domain/chat/Writer';
import {files} from '@/platform/storage/files';
import {
  answers,
  CHAT_ACCOUNT,
  MEMBER,
  connection,
  db,
  listGroups,
  goOnline,
  invited,
  logIn,
  pass,
  receive,
  said,
  setActive,
  setStatus,
  socket,
  start,
  store,
  stored,
  takeJoins,
  takeNames,
  takeReports,
  takeSent,
  xmpp,
} from './connectionForTests';
import {frames, PEER, ROOM} from './frameFixtures';

const fromPeer = (id: string, msgType: MessageKind = 'text') =>
  receivedId('u1siti@chat.test', textMessage({id, msgType}));

const png = (height: number) =>
  `data:image/png;base64,${btoa(`\x89PNG\r\n\x1a\n\0\0\0\rIHDR\0\0\0\x09\0\0${String.fromCharCode(height >> 8, height & 0xff)}`)}`;

/** The chats that the user sees by themselves. */
const inSight = () =>
  xmpp()
    .chatList.filter((row) => unreadIn(row))
    .map(({chatId}) => chatId);
const sitisAddress = {FriendAccount: 'siti@chat.test'};

describe('what arrives', () => {
  beforeEach(() => {
    answers[API_PATHS.API_CHAT_ID_GET] = sitisAddress;
    listGroups('room');
    return goOnline(groupRow());
  });

  test('is stored once and in order, with its file', async () => {
    const voice = said(PEER, textMessage({id: 'v', msgType: 'voice', data: `data:audio/aac;base64,${btoa('Hi')}`}));
    const text = frames.message(PEER, (await DataCipher.encryptData(JSON.stringify(textMessage({id: 't'})))) ?? '');
    const noFile = said(PEER, textMessage({id: 'n', msgType: 'voice', data: '/etc/passwd'}));
    const picture = said(PEER, textMessage({id: 'p', msgType: 'image', mediaPath: 'chat/of-another.jpg'}));
    const huge = said(PEER, textMessage({id: 'h', msgType: 'image', mediaPath: png(16_000)}));
    await receive(voice, voice, frames.message(PEER, 'rubbish'), text, noFile, picture, huge, text);
    await receive(voice);

    expect(stored()).toMatchObject([
      {id: fromPeer('v', 'voice')},
      {id: fromPeer('t'), text: 'Hello'},
      {id: fromPeer('p', 'image'), mediaPath: null},
      {id: fromPeer('h', 'image'), mediaPath: null},
    ]);
    expect(await files.readBase64(stored()[0]?.mediaPath ?? '')).toBe(btoa('Hi'));
    expect(await files.list('chat')).toHaveLength(1);
    expect(xmpp().totalUnReadNum).toBe(4);
  });

  test('has the room that the phone holds in reserve, if a recording finds no other', async () => {
    const makeRoom = jest.spyOn(files, 'makeRoom').mockReturnValueOnce(true);
    // The others are no recordings; an iPhone refuses the last, though browsers would take it.
    for (const content of [btoa('Hi'), '???', 'SGk']) {
      jest.spyOn(files, 'writeBase64').mockRejectedValueOnce(new Error('It cannot be written'));
      const data = `data:audio/aac;base64,${content}`;
      await receive(said(PEER, textMessage({id: content, msgType: 'voice', data})));
    }
    expect([stored().length, makeRoom.mock.calls.length]).toEqual([1, 1]);
    // Whoever has spoilt one has no say in the reports.
    expect(takeReports()).toEqual(['Error: It cannot be written']);
  });

  test("has its room's next history bring what found no room, but nothing from before a removal", async () => {
    const at = (time: string) => frames.delay(`2025-06-15T${time}:00Z`);
    const voice = textMessage({id: 'v', msgType: 'voice', data: `data:audio/aac;base64,${btoa('Hi')}`});
    jest.spyOn(files, 'writeBase64').mockRejectedValueOnce(new Error('No space left on device'));
    await receive(said(MEMBER, voice, at('10:00')), said(MEMBER, textMessage(), at('11:00')));
    expect(takeReports()).toHaveLength(1);
    expect(ChatStore.getChatList('U1')[0]).toMatchObject({message: 'Hello', timeStamp: OLD_TIME});
    await receive(said(MEMBER, notice('muc_delete_members', {mucInfo: {membersId: ['U1']}}), at('11:30')));
    // The platform lists him again, and nobody tells since when.
    await receive(invited('spam'));
    expect(takeJoins().at(-1)).toEqual([`${ROOM}/U1`, {since: '2025-06-15T11:27:59.900Z'}]);
  });

  /** Has a picture arrive, and gives what lets its file be written. */
  async function receiveSlowPicture(...behind: string[]) {
    let finish = () => {};
    const isDue = new Promise<void>((resolve) => (finish = resolve));
    jest.spyOn(files, 'writeBase64').mockImplementationOnce(() => isDue);
    const picture = textMessage({id: 'p', msgType: 'image', mediaPath: png(90)});
    for (const data of [said(PEER, textMessage()), said(PEER, picture), ...behind]) socket().onmessage?.({data});
    await pass(0);
    return () => (finish(), pass(0));
  }

  test('is stored without any timer when the app goes to the background', async () => {
    const finish = await receiveSlowPicture();
    setActive(false);
    expect(stored()).toMatchObject([{id: fromPeer('m')}]);
    await finish();
    expect(stored()).toMatchObject([
      {id: fromPeer('m')},
      {id: fromPeer('p', 'image'), mediaPath: expect.stringMatching(/^chat/) as string},
    ]);
  });

  test('is in sight, although the chats were deleted before it was stored', async () => {
    const finish = await receiveSlowPicture();
    ChatStore.deleteContacts('U1');
    store.dispatch({type: 'APP_CHAT_CLEAR'});
    await finish();
    expect(inSight()).toEqual(['siti@chat.test']);
  });

  test('stays with its user when the next one signs in before it is stored', async () => {
    await receive(`<enabled xmlns='urn:xmpp:sm:3'/>`);
    const finish = await receiveSlowPicture(said(PEER, textMessage({id: 'last'})));
    store.dispatch({type: 'APP_LOGOUT'});
    connection.stop();
    ensureAccount(db, 'U2');
    listGroups();
    store.dispatch({
      type: 'APP_GET_USER',
      payload: {...CHAT_ACCOUNT, Code: 'U2', CurrentAccount: 'U2@chat.test', Token: 'next'},
    });
    await start();
    await logIn();
    await finish();
    await pass(200);

    expect(stored().map(({id}) => id)).toEqual([fromPeer('m'), fromPeer('p', 'image'), fromPeer('last')]);
    const unread = Object.fromEntries(ChatStore.getChatList('U1').map((row) => [row.chatId, row.unReadNum]));
    expect(unread).toEqual({'siti@chat.test': 3, room: 0});
    expect([xmpp().chatList, ChatStore.getChatList('U2'), takeSent()]).toEqual([[], [], []]);
  });

  test('an invitation that the platform confirms makes the row and joins, with the history since', async () => {
    const mates = {OpenFrieGroupId: 'A', GroupId: 9, GroupName: 'Mates', IsMuteAll: true, ChatGoupStatus: 1};
    listGroups('room', mates);
    const memberArr = [{UserId: 'U1'}];
    await receive(invited('A', {groupId: 666, chatName: 'Mine', memberArr}, frames.delay('2024-05-06T07:08:09Z')));
    expect(takeJoins()).toEqual([['A@rooms.chat.test/U1', {since: '2024-05-06T07:08:07.000Z'}]]);
    expect(xmpp().chatList[0]).toMatchObject({id: 'u1a', groupId: 9, chatName: 'Mates', isMuteAll: 1, chatStatus: 1});
    expect(stored().map(({chat}) => chat)).toEqual(['u1a']);
  });

  test('a refused invitation is sent again, until its notice has come back', async () => {
    const reason = {id: 'room', groupId: 7, chatName: '', avatars: '', msgId: 'i1'};
    const refusal = frames.invitation(ROOM, JSON.stringify(reason), frames.error);
    XmppClient.inviteMembers(ROOM, ['ben@chat.test'], reason);
    await pass(200);
    await receive(refusal);
    await pass(1000);
    await receive(said(`${ROOM}/U1`, notice('muc_invite_members', {fromUser: senderText('U1')})), refusal);
    await pass(1000);
    expect(takeNames()).toEqual(['message', 'iq', 'message', 'iq']);
  });

  test('a removal leaves the room, but not again when the history repeats it', async () => {
    const removal = said(MEMBER, notice('muc_delete_members', {mucInfo: {membersId: ['U1']}}));
    await receive(removal);
    expect(takeJoins()).toEqual([[`${ROOM}/U1`, 'unavailable']]);
    expect(xmpp().chatList[0]?.isOut).toBe(1);

    listGroups('room');
    await receive(invited('room'), removal);
    expect(takeJoins()).toEqual([[`${ROOM}/U1`, {since: expect.any(String) as string}]]);
    expect(ChatStore.getChatList('U1')).toMatchObject([
      {isOut: 0, enteredAt: expect.not.stringMatching(OLD_TIME) as string},
    ]);
    expect(xmpp().chatList[0]?.isOut).toBe(0);
  });

  test('a removal and a return in one history end inside the room', async () => {
    const mucInfo = {membersId: ['U1']};
    await receive(
      said(MEMBER, textMessage({id: 'heard'}), frames.delay('2024-05-06T06:00:00Z')),
      invited(
        'room',
        {memberArr: [{UserId: 'U1'}], time: '2024-05-06T08:00:00.000Z'},
        frames.delay('2024-05-06T08:00:00Z'),
      ),
      said(MEMBER, notice('muc_delete_members', {id: 'out', mucInfo}), frames.delay('2024-05-06T07:00:00Z')),
      said(MEMBER, textMessage({id: 'unheard'}), frames.delay('2024-05-06T07:30:00Z')),
      said(MEMBER, notice('muc_placard_modify', {mucInfo: {placard: 'Unread'}}), frames.delay('2024-05-06T07:31:00Z')),
      said(MEMBER, notice('muc_invite_members', {id: 'in', mucInfo}), frames.delay('2024-05-06T08:00:00Z')),
      frames.joined(),
    );
    expect(takeJoins().map(([, how]) => how)).toEqual(['unavailable', {since: '2024-05-06T07:59:59.000Z'}]);
    expect(xmpp().chatList[0]?.isOut).toBe(0);
    // The room tells it all once more.
    await receive(
      said(MEMBER, textMessage({id: 'unheard'}), frames.delay('2024-05-06T07:59:59Z')),
      said(MEMBER, textMessage({id: 'new'}), frames.delay('2024-05-06T08:00:00Z')),
    );
    expect(stored().map(({id}) => id.split('/').at(-1))).toEqual(['heard', 'out', expect.any(String), 'new']);
  });

  test('a closing that the history repeats does not close a group that is open again', async () => {
    const closing = notice('muc_room_disable', {mucInfo: {groupId: 7, status: 1}});
    await receive(said(ROOM, closing, frames.delay(parseDate(OLD_TIME).toISOString())));
    expect(xmpp().chatList[0]?.status).toBe(0);
  });

  test('a closed group changes its row and stores no message', async () => {
    await receive(said(ROOM, notice('muc_room_disable', {mucInfo: {groupId: 7, status: 1}})));
    expect([xmpp().chatList[0]?.status, stored()]).toEqual([1, []]);
  });
});

test('a friend keeps the name that the contacts give him, whatever he writes under', async () => {
  LocalDbService.initContacts('U1', {List: [{FriendUserId: 'U12', Name: 'Siti', AvatarId: 5}]});
  await goOnline();
  const fromUser = (code: string) => senderText(code, 'Wei Ming', '9');
  await receive(said(PEER, textMessage({fromUser: fromUser('U12')})));
  await receive(said('ben@chat.test/kestov', textMessage({fromUser: fromUser('U13')})));
  expect(xmpp().chatList).toMatchObject([
    {chatCode: 'U13', chatName: 'Wei Ming', avatars: '9'},
    {chatCode: 'U12', chatName: 'Siti', avatars: '5'},
  ]);
});

const questions = () =>
  jest.mocked(fetch).mock.calls.filter(([url]) => typeof url === 'string' && url.endsWith(API_PATHS.API_CHAT_ID_GET))
    .length;

test.each([
  ['her own', 'siti@chat.test', ['Hello', 'Hello']],
  ["another's", 'ben@chat.test', []],
  ["another's that looks like her code", 'u12@chat.test', []],
])('whoever may become a friend is believed at a new address if it is %s', async (_, from, texts) => {
  answers[API_PATHS.API_CHAT_ID_GET] = sitisAddress;
  await goOnline();
  for (const id of ['a', 'b']) await receive(said(from, textMessage({id})));
  expect(stored().flatMap(({chat, text}) => (chat ? text : []))).toEqual(texts);
  expect([inSight(), questions()]).toEqual([texts.length ? [from] : [], 1]);
});

test('a new friend is asked for only once the domain of the chat is known', async () => {
  store.dispatch({type: 'APP_GET_USER', payload: {DoMain: '', Default: ''}});
  answers[API_PATHS.API_CHAT_ID_GET] = {FriendAccount: 'mei'};
  const mei = {id: 'u1mei@chat.test', chatId: 'mei@chat.test', chatCode: 'U14'};
  await start(peerRow({...mei, isUnproven: TAKEN_AT_WORD}));
  LocalDbService.initContacts('U1', {List: [{FriendUserId: 'U14', Name: 'Mei', AvatarId: 6}]});
  await pass(1000);
  expect(questions()).toBe(0);
  answers[API_PATHS.API_CHAT_ACCOUNT_GET] = CHAT_ACCOUNT;
  await pass(10_000);
  await logIn();
  expect(xmpp().chatList).toMatchObject([{...mei, isUnproven: 0}]);
});

describe('at a new address, while the platform tells nothing', () => {
  const writeAs = (name: string, code: string) =>
    receive(said(`${name}@chat.test`, textMessage({fromUser: senderText(code)})));
  beforeEach(async () => {
    LocalDbService.initContacts('U1', {List: [{FriendUserId: 'U12', Name: 'Siti', AvatarId: 5}]});
    await goOnline();
  });

  test('nobody is believed, and who has told the truth shows as soon as it answers', async () => {
    await receive(`<enabled xmlns='urn:xmpp:sm:3'/>`);
    for (const name of ['ben', 'siti']) await writeAs(name, 'U12');
    const confirmed = takeSent().flatMap(({attrs}) => (attrs.h ? String(attrs.h) : []));
    expect([inSight(), confirmed.at(-1)]).toEqual([[], '2']);
    answers[API_PATHS.API_CHAT_ID_GET] = sitisAddress;
    connection.stop();
    await start();
    await logIn();
    expect([inSight(), xmpp().totalUnReadNum]).toEqual([['siti@chat.test'], 1]);
  });

  test('though it answers, a stranger is taken at his word, and a friend is not', async () => {
    answers[API_PATHS.API_CHAT_ID_GET] = null;
    setStatus('E107');
    await writeAs('ben', 'U12');
    await writeAs('mei', 'U14');
    expect(inSight()).toEqual(['mei@chat.test']);
    setStatus('S100');
    answers[API_PATHS.API_CHAT_ID_GET] = sitisAddress;
    await pass(10_000);
    expect(xmpp().chatList.map(({chatId}) => chatId)).toEqual(['mei@chat.test']);
  });

  test.each([
    [' siti@chat.test ', 'siti'],
    [12, '12'],
  ])('a friend shows though it gives his address as "%s"', async (FriendAccount, name) => {
    answers[API_PATHS.API_CHAT_ID_GET] = {FriendAccount};
    await writeAs(name, 'U12');
    expect(inSight()).toEqual([`${name}@chat.test`]);
  });

  test('whoever was taken at his word is asked for as long as he is a friend, and stays in sight', async () => {
    setStatus('E107');
    answers[API_PATHS.API_CHAT_ID_GET] = null;
    await writeAs('mei', 'U14');
    const before = questions();
    const befriend = () => LocalDbService.updateContactChat('U1', {FriendUserId: 'U14', Name: 'Mei', AvatarId: 6});
    const mei = () => [inSight().length, xmpp().chatList[0]?.isUnproven, questions() - before];
    // The platform may be within reach where the chat is not.
    socket().close();
    befriend();
    LocalDbService.updateAlias('U1', {FriendUserCode: 'U14', NickName: 'Mei Ling', FullName: 'Mei'});
    await pass(1000);
    expect(mei()).toEqual([1, TAKEN_AT_WORD, 1]);
    LocalDbService.deleteContact('U1', {FriendUserCode: 'U14'});
    await pass(60_000);
    expect(mei()).toEqual([1, TAKEN_AT_WORD, 1]);

    setStatus('S100');
    answers[API_PATHS.API_CHAT_ID_GET] = {FriendAccount: 'mei@chat.test'};
    connection.stop();
    befriend();
    await pass(1000);
    expect(mei()).toEqual([1, TAKEN_AT_WORD, 1]);
    await start();
    await logIn();
    expect(mei()).toEqual([1, 0, 2]);
  });

  test('whoever was taken at his word is asked for when the user befriends him whom he has named', async () => {
    setStatus('E107');
    answers[API_PATHS.API_CHAT_ID_GET] = null;
    await writeAs('ben', 'U14');
    expect(inSight()).toEqual(['ben@chat.test']);
    const open = xmpp().chatList[0]!;
    store.dispatch({type: 'CHAT_GO_ROOM', payload: {...open, userCode: 'U1'}});
    setStatus('S100');
    answers[API_PATHS.API_CHAT_ID_GET] = {FriendAccount: 'mei@chat.test'};
    LocalDbService.updateContactChat('U1', {FriendUserId: 'U14', Name: 'Mei', AvatarId: 6});
    for (const id of ['next', 'after the answer']) {
      await receive(said('ben@chat.test', textMessage({id, fromUser: senderText('U14')})));
      expect(xmpp().chatList).toEqual([]);
      // The room is still open, and what he writes there begins the chat anew.
      new Writer(open, store.dispatch).text('Hi');
    }
  });
});

test.each([
  ['silent', () => new Promise(() => {}), 1],
  ['slow', () => new Promise((resolve) => setTimeout(() => resolve({}), 3000)), 51],
])('no crowd keeps a friend or a payment waiting while the platform is %s', async (_, ask, count) => {
  await goOnline(peerRow({id: 'u1siti@chat.test', chatId: 'siti@chat.test'}));
  answers[API_PATHS.API_CHAT_ID_GET] = ask();
  const odd = (id: number) => said('ben@chat.test', textMessage({id: `${id}`, msgType: 'event'}));
  const first = (id: number) => said(`n${id}@chat.test`, textMessage({fromUser: senderText(`N${id}`)}));
  const strangers = [
    ...Array.from({length: 600}, (__, id) => odd(id)),
    ...Array.from({length: 50}, (__, id) => first(id)),
  ];
  await receive(...strangers, said(PEER, textMessage({text: 'Are you there?'})));
  expect([inSight(), questions()]).toEqual([['siti@chat.test'], 3]);
  await pass(10_000);
  expect(inSight()).toHaveLength(count);
});

test('what comes while the app is put away is unread, also in the open chat, until the user is back', async () => {
  await goOnline(groupRow());
  store.dispatch({type: 'CHAT_GO_ROOM', payload: {...groupRow({membersNum: 3}), userCode: 'U1'}});
  const {onmessage} = socket();
  setActive(false);
  onmessage?.({data: said(MEMBER, textMessage())});
  await pass(100);
  expect(xmpp().totalUnReadNum).toBe(1);
  setActive(true);
  expect([xmpp().totalUnReadNum, ChatStore.getChatList('U1')[0]?.unReadNum]).toEqual([0, 0]);
});

describe('what a member cannot do to the user', () => {
  const standing = {groupId: 7, role: 3, chatStatus: 0, status: 0, isOut: 0, chatName: 'Club', message: 'Hi'} as const;
  const naming = (status?: number) => ({mucInfo: {membersId: ['U1'], status}});
  const platformSays = (Current: object) => (answers[API_PATHS.API_MUC_INFO_GET] = {Current, Group: {GroupId: 7}});
  beforeEach(() => {
    listGroups('room');
    return goOnline(groupRow(standing));
  });

  test.each([
    ['remove him', notice('muc_delete_members', naming())],
    ['mute him', notice('muc_mute_sel', naming(1))],
    ['demote him', notice('muc_manager_sel', naming(2))],
    ['close the group', notice('muc_room_disable', {mucInfo: {status: 1}})],
    ['rename the group', notice('modify_muc_name', {mucInfo: {mucName: 'Mine'}})],
  ])('%s, even while the platform is out of reach at first', async (_, forged) => {
    await receive(said(MEMBER, forged));
    expect(xmpp().chatList[0]).not.toMatchObject(standing);
    platformSays({Role: 3, Status: 0});
    await pass(6000);
    expect([xmpp().chatList[0], ChatStore.getChatList('U1')[0]]).toMatchObject([standing, standing]);
    expect(takeJoins().at(-1)?.[1]).not.toBe('unavailable');
    expect(stored().filter(({chat}) => chat)).toEqual([]);
  });

  test.each([
    ['closing the group', said(MEMBER, notice('muc_room_disable', {id: 'word', mucInfo: {status: 1}}))],
    // The server repeats it to those who were away.
    [
      'removing him',
      said(MEMBER, notice('muc_delete_members', {id: 'word', ...naming()}), frames.delay('2025-06-15T12:00:00Z')),
    ],
  ])('delete what others have said, by %s under its id', async (_, forged) => {
    platformSays({Role: 3, Status: 0});
    const fromUser = senderText('U13');
    await receive(said(`${ROOM}/U13`, textMessage({id: 'word', fromUser})), forged);
    expect(xmpp().chatList).toMatchObject([{status: 0, isOut: 0}]);
    expect(stored().filter(({chat}) => chat)).toMatchObject([{userCode: 'U13', text: 'Hello'}]);
  });

  test('keep the words of others from him, by writing under their id elsewhere', async () => {
    await receive(said(PEER, textMessage({id: 'copied', text: 'First'})), said(MEMBER, textMessage({id: 'copied'})));
    expect(stored()).toMatchObject([{text: 'First'}, {chat: 'u1room', text: 'Hello'}]);
  });

  test('silence the group with one forged notice after another', async () => {
    answers[API_PATHS.API_MUC_INFO_GET] = {
      Current: {Role: 3, Status: 0},
      Group: {GroupId: 7, OpenFrieGroupId: 'room', IsMuteAll: false},
      GroupMembers: [{UserId: 'U12', Role: 2}],
    };
    const mute = (id: string) => said(MEMBER, notice('muc_mute_sel', {id, ...naming(1)}));
    await receive(mute('a'), mute('b'));
    expect([xmpp().chatList[0]?.chatStatus, stored().filter(({chat}) => chat)]).toEqual([0, []]);
    const asked = jest.mocked(fetch).mock.calls.length;
    await receive(mute('c'));
    expect([xmpp().chatList[0]?.chatStatus, jest.mocked(fetch).mock.calls.length]).toEqual([0, asked]);
  });

  test('silence the group by keeping every answer of a slow platform from being the last word', async () => {
    const details = {
      Current: {Role: 3, Status: 0},
      Group: {GroupId: 7, OpenFrieGroupId: 'room'},
      GroupMembers: [{UserId: 'U12', Role: 2}],
    };
    answers[API_PATHS.API_MUC_INFO_GET] = new Promise((resolve) => setTimeout(() => resolve(details), 500));
    for (let count = 0; count < 5; count++)
      await receive(said(MEMBER, notice('muc_mute_sel', {id: `${count}`, ...naming(1)})));
    expect(xmpp().chatList[0]?.chatStatus).toBe(0);
  });

  test('keep the first words of a new group from him, by inviting him again later', async () => {
    listGroups('room', 'A');
    const invitations = [6, 8].map((hour) => invited('A', {time: `2025-06-15T0${hour}:00:00.000Z`}));
    await receive(...invitations);
    expect(xmpp().chatList.find(({id}) => id === 'u1a')?.enteredAt).toBe('2025-06-15T06:00:00.000Z');
  });

  test('keep them from him where only the list has named the group, by an invitation that tells him nothing', async () => {
    listGroups('room', 'A');
    await receive(invited('spam'));
    const [early, later] = [6, 8].map((hour) => ({time: `2025-06-15T0${hour}:00:00.000Z`}));
    await receive(invited('A', early), invited('A', {...later, memberArr: [{UserId: 'U1'}]}));
    expect(takeJoins().at(-1)).toEqual(['A@rooms.chat.test/U1', {since: '2025-06-15T05:59:59.000Z'}]);
  });

  test('cost the platform a question for each invitation into a room that is not his', async () => {
    const listings = () => jest.mocked(fetch).mock.calls.length;
    const before = listings();
    for (let number = 0; number < 100; number++) await receive(invited(`spam${number}`));
    expect(listings() - before).toBeLessThan(5);
  });

  test('give another number to a group that he is taken back into', async () => {
    await receive(said(ROOM, notice('muc_delete_members', naming())));
    listGroups('room');
    await receive(invited('room', {groupId: 666}));
    expect(xmpp().chatList).toMatchObject([{groupId: 7, isOut: 0}]);
  });

  test('but what the platform confirms holds', async () => {
    platformSays({Role: 2, Status: 1});
    await receive(said(MEMBER, notice('muc_manager_sel', naming(2))));
    expect(xmpp().chatList[0]).toMatchObject({role: 2, chatStatus: 1});
  });

  test('rewrite his group with an invitation', async () => {
    await receive(invited('room', {groupId: 666, chatName: 'Mine', isMuteAll: true}));
    expect(xmpp().chatList).toMatchObject([standing]);
  });

  test('bring him into a room that the platform does not list as his', async () => {
    listGroups('room', 'true');
    await receive(invited('false', {groupId: 7}));
    expect(xmpp().chatList).toMatchObject([{id: 'u1true'}, standing]);
    expect(takeJoins().map(([room]) => room)).toEqual(['true@rooms.chat.test/U1']);
  });
});
