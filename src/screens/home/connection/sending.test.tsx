import {groupRow, notice, peerRow, textMessage} from '@/core/chat/chatFixtures';
import {readExtras} from '@/core/chat/chatMessage';
import {OUT_BY_LIST, type ChatRow, type OpenChat} from '@/core/chat/chatRow';
import {ChatStore} from '@/core/chat/chatStore';
import {readMessageBody} from '@/core/chat/messageBody';
import {API_PATHS} from '@/core/network/apiPaths';
import {flushChats, retryMessage} from '@/domain/chat/outbox';
import {Writer} from '@/domain/chat/Writer';
import {widestUpload} from '@/domain/pictures/compressImage';
import {resizePicture} from '@/platform/media/resizePicture';
import {files} from '@/platform/storage/files';
import {
  answers,
  db,
  goOnline,
  logIn,
  openSocket,
  pass,
  receive,
  said,
  setActive,
  socket,
  sockets,
  start,
  store,
  stored,
  takeJoins,
  takeReports,
  takeSent,
} from './connectionForTests';
import {frames, PEER, ROOM} from './frameFixtures';

const PHOTO = {path: 'file:///cache/photo.png', name: 'photo.png', size: 209.7152 * 1024, width: 800, height: 600};
const THUMBNAIL = `data:image/png;base64,${btoa(PHOTO.path)}`;
const UPLOADED = 'https://img.test/1.png';

const writerOf = (chat: OpenChat) => new Writer(chat, store.dispatch);
const requestsTo = (path: string) =>
  jest.mocked(fetch).mock.calls.filter(([url]) => typeof url === 'string' && url.endsWith(path)).length;
const statuses = () => stored().map(({status}) => status);

/** The messages that have gone out since the last look. The server confirms them unless it is `silent`. */
async function takeMessages({silent = false} = {}) {
  await pass(700);
  const sent = takeSent();
  const ping = sent.findLast((frame) => frame.getChild('ping'));
  if (ping && !silent) await receive(`<iq type='result' id='${String(ping.attrs.id)}'/>`);
  const messages = sent.filter((frame) => frame.is('message'));
  return Promise.all(
    messages.map(async (frame) => ({
      to: String(frame.attrs.to),
      ...(await readMessageBody(frame.getChildText('body') ?? '')),
    })),
  );
}

async function reconnect() {
  socket().close();
  await pass(10_100);
  await logIn();
  await receive(frames.joined());
}

test('what is written while the socket is open but not logged in waits, and goes once to its own chat', async () => {
  await start(peerRow(), groupRow());
  await openSocket();
  writerOf(peerRow({isReferrer: 1})).text('Private');
  writerOf(groupRow()).text('Public');
  await writerOf(peerRow()).voice('file:///cache/a.m4a', 3);
  expect([await takeMessages(), statuses()]).toEqual([[], Array(3).fill('send_going')]);

  await logIn();
  await receive(frames.joined());
  const sent = await takeMessages();
  expect(sent.filter(({to}) => to === 'peer')).toMatchObject([
    {id: stored()[0]?.id, text: 'Private', status: 'send_success', isReferrer: 0},
    {msgType: 'voice', duration: 3, data: `data:audio/m4a;base64,${btoa('file:///cache/a.m4a')}`},
  ]);
  // The announcement has found no platform.
  expect(sent.filter(({to}) => to === ROOM)).toMatchObject([{text: 'Public'}]);
  await reconnect();
  expect([await takeMessages(), statuses()]).toEqual([[], Array(3).fill('send_success')]);
});

test('messages to a group do not wait for the platform to announce them, which it does one by one', async () => {
  await goOnline(groupRow());
  let answer = (_: unknown) => {};
  answers[API_PATHS.API_MUC_MESSAGE_PUSH] = new Promise((resolve) => (answer = resolve));
  for (const text of ['First', 'Second']) writerOf(groupRow()).text(text);
  expect(await takeMessages()).toMatchObject([{text: 'First'}, {text: 'Second'}]);
  expect(requestsTo(API_PATHS.API_MUC_MESSAGE_PUSH)).toBe(1);
  answer(1);
  await pass(0);
  expect(requestsTo(API_PATHS.API_MUC_MESSAGE_PUSH)).toBe(2);
});

test('a message that went into a dead socket goes again under its id, without what the phone has noted in it', async () => {
  await goOnline(peerRow());
  store.dispatch({type: 'APP_ACCESSCODE_ARRAY_CHANGE', payload: []});
  writerOf(peerRow()).redPacket({name: '', id: '7', expireTime: '2025-06-16T12:00:00.000Z'});
  const [first] = await takeMessages({silent: true});
  await pass(15_000);
  expect(store.getState().xmpp.isConnect).toBe(false);

  await reconnect();
  const again = await takeMessages();
  expect(again).toMatchObject([{id: first?.id, expireTime: first?.expireTime, AccessCodeArray: ['KESTOV']}]);
  expect(again[0]).not.toHaveProperty('isReferrer');
  expect(readExtras(again[0]?.extras)).toMatchObject({id: '7', content: '', status: ''});
  expect(statuses()).toEqual(['send_success']);
});

test('a message waits for its receipt behind all that a slow line still brings', async () => {
  await goOnline(peerRow());
  writerOf(peerRow()).text('Hello');
  await pass(700);
  const ping = takeSent().findLast((frame) => frame.getChild('ping'));
  for (const id of ['a', 'b', 'c']) {
    await pass(10_000);
    await receive(said(PEER, textMessage({id})));
  }
  expect(store.getState().xmpp.isConnect).toBe(true);
  await receive(frames.answer(String(ping?.attrs.id)));
  expect(statuses()[0]).toBe('send_success');
  expect(sockets).toHaveLength(1);
});

test('a recording of a minute has the time that it takes on a slow line', async () => {
  await goOnline(peerRow());
  jest.spyOn(files, 'readBase64').mockResolvedValueOnce('A'.repeat(165_000));
  await writerOf(peerRow()).voice('file:///cache/a.m4a', 60);
  expect(await takeMessages({silent: true})).toHaveLength(1);
  await pass(80_000);
  expect(store.getState().xmpp.isConnect).toBe(true);
  await pass(15_000);
  expect(store.getState().xmpp.isConnect).toBe(false);
});

test('what is written offline goes out once, though the phone has no room to store it', async () => {
  await start(peerRow());
  const write = jest.spyOn(db, 'write').mockImplementation(() => {
    throw new Error('The disk is full');
  });
  writerOf(peerRow()).text('Hello');
  expect(ChatStore.getPageMessages(peerRow().id)).toMatchObject([{text: 'Hello'}]);
  await logIn();
  expect(await takeMessages()).toMatchObject([{text: 'Hello'}]);
  await reconnect();
  expect(await takeMessages()).toEqual([]);
  write.mockRestore();
  takeReports();
  ChatStore.saveMessageCache();
  expect(statuses()).toEqual(['send_success']);
});

test('a long message that has cost the connection twice fails, and the one behind it arrives', async () => {
  await goOnline(peerRow());
  for (const text of ['ยาว'.repeat(1600), 'short']) writerOf(peerRow()).text(text);
  for (let turn = 0; turn < 2; turn++) {
    expect(await takeMessages({silent: true})).toHaveLength(2);
    await reconnect();
  }
  expect(await takeMessages()).toMatchObject([{text: 'short'}]);
  expect(statuses()).toEqual(['send_failed', 'send_success']);
});

test.each([
  ['at once and without its body', false],
  ['after it has answered the pings', true],
])('a message that the room hands back %s fails alone, and goes on a tap', async (_, isLate) => {
  await goOnline(groupRow());
  for (const text of ['First', 'Second', 'Third']) writerOf(groupRow()).text(text);
  await pass(700);
  const sent = takeSent();
  const pings = sent.filter((frame) => frame.is('iq')).map(({attrs}) => `<iq type='result' id='${String(attrs.id)}'/>`);
  const body = sent.filter((frame) => frame.is('message'))[1]?.getChildText('body') ?? '';
  pings.splice(isLate ? 3 : 1, 0, frames.bounce(ROOM, isLate ? body : ''));
  await receive(...pings);
  expect(statuses()).toEqual(['send_success', 'send_failed', 'send_success']);
  expect(takeJoins()).toEqual([[`${ROOM}/U1`, expect.anything()]]);

  store.dispatch(retryMessage(groupRow(), stored()[1]?.id ?? ''));
  expect([await takeMessages(), statuses()]).toMatchObject([[{text: 'Second'}], Array(3).fill('send_success')]);
});

test('a message that the room hands back as the app is put away fails as well', async () => {
  await goOnline(groupRow());
  writerOf(groupRow()).text('Hello');
  await pass(700);
  const [message, ping] = takeSent();
  setActive(false);
  await receive(frames.answer(String(ping?.attrs.id)), frames.bounce(ROOM, message?.getChildText('body') ?? ''));
  expect([store.getState().xmpp.isConnect, statuses()]).toEqual([false, ['send_failed']]);
});

test.each<[Partial<ChatRow>, string]>([
  [{chatStatus: 1}, 'send_going'],
  [{status: 1}, 'send_going'],
  [{isOut: 1}, 'send_going'],
  [{isOut: OUT_BY_LIST}, 'send_failed'],
])('nothing is flushed into a group with %j, and what waits there is left as "%s"', async (state, status) => {
  await start(groupRow(state));
  writerOf(groupRow()).text('Waits');
  await logIn();
  await receive(frames.joined());
  expect([await takeMessages(), statuses()]).toEqual([[], [status]]);
});

test.each([
  ['closed down', {status: 1}, notice('muc_room_disable', {mucInfo: {status: 0}})],
  ['muted', {chatStatus: 1, isMuteAll: 1}, notice('muc_mute_all', {mucInfo: {isMuteAll: false}})],
])('what was written into a group that is %s goes out as soon as it may', async (_, state, end) => {
  await goOnline(groupRow(state));
  writerOf(groupRow()).text('Waits');
  store.dispatch({type: 'CHAT_CONNECT_STATUS', payload: true});
  await receive(said(ROOM, end));
  expect(await takeMessages()).toMatchObject([{text: 'Waits'}]);
});

test('what he writes while a room refuses him waits behind what has waited, and goes out once he is in', async () => {
  await start(groupRow());
  writerOf(groupRow()).text('First');
  await logIn();
  await receive(frames.presence(`${ROOM}/U1`, frames.error));
  await pass(700);
  writerOf(groupRow()).text('Second');
  expect([await takeMessages(), statuses()]).toEqual([[], ['send_going', 'send_going']]);
  await receive(frames.joined());
  expect(await takeMessages()).toMatchObject([{text: 'First'}, {text: 'Second'}]);
  expect(statuses()).toEqual(['send_success', 'send_success']);
});

test('a message of a user who has signed out is neither stored nor sent', async () => {
  await goOnline(peerRow());
  const writer = writerOf(peerRow());
  store.dispatch({type: 'APP_LOGOUT'});
  writer.text('Late');
  expect([await takeMessages(), stored()]).toEqual([[], []]);
});

describe('a picture', () => {
  beforeEach(() => store.dispatch({type: 'APP_INIT_CONFIG', response: {TransactionApi: 'https://img.test'}}));

  test('whose upload has failed waits for a tap, and then travels as thumbnail and address', async () => {
    await goOnline(peerRow());
    await writerOf(peerRow()).picture({...PHOTO, width: 8000});
    await pass(100);
    expect(resizePicture).toHaveBeenCalledWith(PHOTO.path, {width: widestUpload(), quality: 0.8});
    answers[API_PATHS.API_UPLOAD_CHAT_IMAGE] = [UPLOADED];
    store.dispatch(flushChats());
    expect([await takeMessages(), statuses()]).toEqual([[], ['send_failed']]);

    const id = stored()[0]?.id ?? '';
    for (let turn = 0; turn < 2; turn++) store.dispatch(retryMessage(peerRow(), id));
    expect(await takeMessages()).toMatchObject([{id, mediaPath: THUMBNAIL, data: UPLOADED}]);
    expect(stored()).toMatchObject([{status: 'send_success', data: null}]);
    expect(await files.list('chat')).toHaveLength(1);
  });

  test('whose file is still being copied when the app is put away goes out first', async () => {
    await goOnline(peerRow());
    answers[API_PATHS.API_UPLOAD_CHAT_IMAGE] = [UPLOADED];
    void writerOf(peerRow()).picture(PHOTO);
    setActive(false);
    expect(await takeMessages()).toMatchObject([{data: UPLOADED}]);
    expect([statuses(), takeSent().map(({name}) => name)]).toEqual([['send_success'], ['presence', 'iq']]);
  });

  test('that has waited is uploaded once a connection, and never again once it is refused', async () => {
    const uploads = () => requestsTo(API_PATHS.API_UPLOAD_CHAT_IMAGE);
    await start(peerRow());
    await writerOf(peerRow()).picture(PHOTO);
    await logIn();
    for (const text of ['One', 'Two']) {
      await takeMessages();
      writerOf(peerRow()).text(text);
    }
    expect([uploads(), stored()[0]?.status]).toEqual([1, 'send_going']);
    answers[API_PATHS.API_UPLOAD_CHAT_IMAGE] = null;
    for (const tries of [2, 2]) {
      await reconnect();
      await takeMessages();
      expect([uploads(), stored()[0]?.status]).toEqual([tries, 'send_failed']);
    }
  });

  test('whose file has gone while it waited is sent as its thumbnail alone', async () => {
    await start(peerRow());
    await writerOf(peerRow()).picture(PHOTO);
    await pass(100);
    await files.remove('chat');
    await logIn();
    expect(await takeMessages()).toMatchObject([{mediaPath: THUMBNAIL, data: THUMBNAIL}]);
    expect(takeReports()).toEqual(['Error: There is no such file']);
  });

  test('that is none fails, and why is reported', async () => {
    await goOnline(peerRow());
    jest.mocked(resizePicture).mockRejectedValueOnce(new Error('No picture'));
    await writerOf(peerRow()).picture({...PHOTO, size: undefined});
    expect([await takeMessages(), statuses()]).toEqual([[], ['send_failed']]);
    expect(takeReports()).toEqual(['Error: No picture']);
  });
});
