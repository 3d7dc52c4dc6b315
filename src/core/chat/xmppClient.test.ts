import {parse} from 'ltx';
import {ChatClient, type MucInviteReason} from './xmppClient';

class TestSocket {
  static last: TestSocket;
  readyState = 0;
  sent: string[] = [];
  /** The ids of the pings, which are not among `sent`. */
  pings: string[] = [];
  constructor(
    readonly url: string,
    readonly protocol: string,
  ) {
    TestSocket.last = this;
  }
  send(frame: string) {
    if (this.readyState !== 1) throw new Error('The socket is not open');
    if (frame.includes('<ping')) this.pings.push(String(parse(frame).attrs.id));
    else this.sent.push(frame);
  }
  close() {
    this.readyState = 3;
  }
}

const MUC = 'http://jabber.org/protocol/muc';
const XMPP = 'urn:ietf:params:xml:ns:xmpp';
const reason = (msgId: string): MucInviteReason => ({id: 'room', groupId: 7, chatName: '', avatars: '1,2', msgId});
const pass = (ms: number) => jest.advanceTimersByTime(ms);
const bodies = ({sent}: TestSocket) => sent.map((frame) => parse(frame).getChildText('body'));

let client: ChatClient;
let socket: TestSocket;

function newSocket(readyState: number) {
  client.initSocket();
  return Object.assign(TestSocket.last, {readyState});
}

beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(globalThis, {WebSocket: TestSocket});
  client = Object.assign(new ChatClient(), {host: 'wss://chat.test/ws', id: 's1'});
  socket = newSocket(1);
});
afterEach(() => jest.useRealTimers());

describe('frames', () => {
  const open = `<open to="chat.test" xmlns="${XMPP}-framing" xml:lang="zh" version="1.0"/>`;
  const join = (history: string) =>
    `<presence xmlns="jabber:client" from="a@c" id="s1" to="r@g/U1"><x xmlns="${MUC}"><history ${history}/></x></presence>`;
  const message = (type: string) =>
    `<message xmlns="jabber:client" type="${type}" id="s1" from="a@c" to="b@c"><subject>message</subject><body>Hi</body></message>`;

  test.each<[string, () => void, string | undefined]>([
    ['the stream opening', () => client.connect('chat.test', 'a@other.test'), open],
    ['an opening for a whole address', () => client.connect('a@chat.test', ''), open],
    ['an opening without a domain', () => client.connect('', 'a@chat.test'), open],
    ['an opening for nobody', () => client.connect('', ''), undefined],
    ['the login', () => client.login('a', 'é'), `<auth xmlns="${XMPP}-sasl" mechanism="PLAIN">AGEAw6k=</auth>`],
    [
      'the binding',
      () => client.bindClient('s2'),
      `<iq xmlns="jabber:client" id="s2" type="set"><bind xmlns="${XMPP}-bind"><resource>kestov</resource></bind></iq>`,
    ],
    [
      'the session',
      () => client.session('s2'),
      `<iq xmlns="jabber:client" id="s2" type="set"><session xmlns="${XMPP}-session"/></iq>`,
    ],
    [
      'the presence',
      () => client.online('s2'),
      '<presence xmlns="jabber:client" id="s2"><status>online</status><priority>1</priority></presence>',
    ],
    ['a message', () => client.sendMessage('Hi', 'a@c', 'b@c'), message('chat')],
    ['a group message', () => client.sendMessage('Hi', 'a@c', 'b@c', true), message('groupchat')],
    ['a join', () => client.activeRoom('a@c', 'U1', 'r@g'), join('maxchars="0"')],
    [
      'a join since a local time',
      () => client.activeRoomWithHistory('a@c', 'U1', 'r@g', '2024/05/06 07:08:09'),
      join(`since="${new Date(2024, 4, 6, 7, 8, 9).toISOString()}"`),
    ],
    [
      'a join since a stamp',
      () => client.activeRoomWithHistory('a@c', 'U1', 'r@g', '2024-05-06T07:08:09Z'),
      join('since="2024-05-06T07:08:09.000Z"'),
    ],
    ['a join since no time', () => client.activeRoomWithHistory('a@c', 'U1', 'r@g', '?'), join('maxchars="0"')],
    [
      'leaving',
      () => client.quiteRoom('a@c', 'U1', 'r@g'),
      '<presence xmlns="jabber:client" from="a@c" to="r@g/U1" type="unavailable"/>',
    ],
  ])('%s', (_, act, frame) => {
    client.stage = 'online';
    act();
    pass(100);
    expect(socket.sent).toEqual(frame ? [frame] : []);
  });

  test('markup in any value arrives as the text that it was', () => {
    const markup = `</body><a b="c" d='e'>&amp;`;
    const named = {...reason('m'), chatName: markup};
    client.stage = 'online';
    client.sendMessage(markup, 'a@c', markup);
    client.inviteMembers('r@g', ['b@c', markup], named);
    pass(100);

    const [message, ...invitations] = socket.sent.map((frame) => parse(frame));
    expect([message?.attrs.to, message?.getChildText('body')]).toEqual([markup, markup]);
    expect(invitations.map(({attrs}) => attrs)).toEqual(Array(2).fill({xmlns: 'jabber:client', to: 'r@g'}));
    const invites = invitations.flatMap((each) => each.getChild('x', `${MUC}#user`)?.getChildren('invite') ?? []);
    expect(invites.map((invite) => [String(invite.attrs.to), invite.getChildText('reason')])).toEqual([
      ['b@c', JSON.stringify(named)],
      [markup, JSON.stringify(named)],
    ]);
  });
});

describe('receipts', () => {
  const outcomes: Record<string, string[]> = {};
  const long = 'long'.repeat(3000);
  function send(body: string, isSystem = false) {
    outcomes[body] = [];
    client.sendMessage(body, 'a', 'b', false, isSystem, (outcome) => outcomes[body]?.push(outcome));
    pass(100);
  }
  function reconnect(isLost: boolean) {
    client.close(isLost);
    socket = newSocket(1);
    client.stage = 'online';
    client.sendMessageCache();
  }
  beforeEach(() => void (client.stage = 'online'));

  test('an answer confirms what came before its ping; the rest is unsent, and the longest of it suspected if any server may refuse it', () => {
    for (const body of ['a', 'b', 'c', long, 'e']) send(body);
    client.handleAnswer('s1');
    expect(outcomes.a).toEqual([]);
    client.handleAnswer(socket.pings[1]!);
    reconnect(true);
    expect(outcomes).toMatchObject({
      a: ['sent'],
      b: ['sent'],
      c: ['unsent'],
      [long]: ['suspected'],
      e: ['unsent'],
    });
  });

  test('a long notice goes again until it has cost the connection twice', () => {
    send(long, true);
    const tries = [false, true, false, true].map((isLost) => {
      reconnect(isLost);
      return socket.sent.length;
    });
    expect([tries, outcomes[long]]).toEqual([[1, 1, 1, 0], ['suspected']]);
  });
});

describe('waiting for the socket', () => {
  test('no stanza goes into a socket that is open but not logged in', () => {
    client.sendMessage('early', 'a', 'b');
    client.activeRoom('a@c', 'U1', 'r@g');
    pass(1000);
    expect(socket.sent).toEqual([]);
    client.stage = 'inSession';
    pass(100);
    expect(bodies(socket)).toEqual([null]);
    client.stage = 'online';
    pass(100);
    expect(bodies(socket)).toEqual([null, 'early']);
  });

  test('a notice that gives up returns to the queue', () => {
    client.stage = 'online';
    socket.readyState = 0;
    client.sendMessage('notice', 'a', 'r', true, true);
    pass(6000);
    socket.readyState = 1;
    client.sendMessageCache();
    expect(bodies(socket)).toEqual(['notice']);
  });

  test('a socket is opened only to a known host', () => {
    expect(socket).toMatchObject({url: 'wss://chat.test/ws', protocol: 'xmpp'});
    client.host = undefined;
    client.initSocket();
    expect(client.socket).toBeUndefined();
  });

  test('each message has its own 5100 ms, and says once how it ended', () => {
    const [early, late] = [jest.fn(), jest.fn()];
    client.stage = 'online';
    socket.readyState = 0;
    client.sendMessage('early', 'a', 'b', false, false, early);
    pass(1000);
    client.sendMessage('late', 'a', 'b', false, false, late);
    pass(4099);
    expect(early).not.toHaveBeenCalled();
    pass(1000);
    socket.readyState = 1;
    pass(10000);
    client.handleAnswer(socket.pings[0]!);
    expect([early.mock.calls, late.mock.calls, bodies(socket)]).toEqual([[['unsent']], [['sent']], ['late']]);
  });

  test.each(['close', 'dropUnsent'] as const)('after %s no waiting frame reaches the next socket', (end) => {
    const ended = jest.fn();
    socket.readyState = 0;
    client.login('old', 'secret');
    client.sendMessage('1', 'a', 'b', false, false, ended);
    client.sendMessage('2', 'a', 'b', false, false, ended);
    client[end]();
    const next = newSocket(1);
    pass(10000);
    expect([next.sent, ended.mock.calls]).toEqual([[], [['unsent'], ['unsent']]]);
  });
});

describe('the queue', () => {
  test('keeps system messages while offline, over a closed connection, and sends them once in order', () => {
    const ended = jest.fn();
    client.sendMessage('first', 'a', 'r', true, true, ended);
    client.sendMessage('second', 'a', 'r', true, true);
    pass(100);
    expect(bodies(socket)).toEqual([]);

    client.stage = 'online';
    client.close();
    expect(client).toMatchObject({stage: 'closed', id: undefined});
    client.sendMessageCache();
    expect(ended).not.toHaveBeenCalled();

    const next = newSocket(1);
    client.stage = 'inSession';
    client.sendMessageCache();
    client.sendMessageCache();
    client.handleAnswer(next.pings[0]!);
    expect([bodies(next), ended.mock.calls]).toEqual([['first', 'second'], [['sent']]]);
  });

  test('does not outlive its account', () => {
    const ended = jest.fn();
    client.sendMessage('notice', 'a', 'r', true, true, ended);
    client.dropUnsent();
    client.stage = 'online';
    client.sendMessageCache();
    expect([socket.sent, ended.mock.calls]).toEqual([[], [['unsent']]]);
  });
});

describe('invitations', () => {
  function invite(...ids: string[]) {
    for (const id of ids) client.inviteMembers('r@g', ['b@c'], reason(id));
    pass(100);
  }
  /** Gives the number of frames that follow. */
  function fail(...ids: string[]) {
    const before = socket.sent.length;
    for (const id of ids) client.handleInviteFailCb(id, 'INVITE_FAIL');
    pass(1100);
    return socket.sent.length - before;
  }

  test('share three more tries until one succeeds', () => {
    client.stage = 'online';
    invite('a', 'b');
    expect([fail('unknown'), fail('a'), fail('b'), fail('a', 'b'), fail('a')]).toEqual([0, 1, 1, 1, 0]);
    expect(socket.sent[2]).toBe(socket.sent[0]);
    client.handleInviteFailCb('a', 'INVITE_SUCCESS');
    invite('c');
    expect([fail('a'), fail('c')]).toEqual([0, 1]);
  });

  test('are tried again once when the room refuses each of their members', () => {
    client.stage = 'online';
    client.inviteMembers('r@g', ['b@c', 'd@c'], reason('a'));
    pass(100);
    expect(fail('a', 'a')).toBe(2);
  });

  test('are not tried again when they went through the queue', () => {
    invite('a');
    client.stage = 'online';
    client.sendMessageCache();
    expect([socket.sent.length, fail('a')]).toEqual([1, 0]);
  });

  test('are not tried again after the connection was closed', () => {
    client.stage = 'online';
    invite('a', 'b');
    client.handleAnswer(socket.pings[1]!);
    client.handleInviteFailCb('a', 'INVITE_FAIL');
    client.handleInviteFailCb('b', 'INVITE_FAIL');
    client.close();
    const next = newSocket(1);
    client.stage = 'online';
    pass(2000);
    client.sendMessageCache();
    expect(next.sent).toEqual([]);
  });
});
