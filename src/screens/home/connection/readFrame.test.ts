import {frames, PEER, ROOM, USER} from './frameFixtures';
import {readFrame} from './readFrame';

const NOW = Date.parse('2025-05-06T12:00:00Z');
const SLEPT = 600_000;
const CLOCK = {arrival: NOW, latest: NOW + SLEPT};
const EARLIER = '2025-05-06T07:08:09Z';
const SASL = 'urn:ietf:params:xml:ns:xmpp-sasl';
const {delay, error, invitation, message, presence} = frames;
const ping = (attributes: string) => `<iq type='get' ${attributes}><ping xmlns='urn:xmpp:ping'/></iq>`;

test.each<[string, string, object]>([
  ['an opening', `<?xml version='1.0'?>${frames.open}`, {kind: 'streamOpened', id: 's1'}],
  ['the end of the stream', frames.close, {kind: 'streamClosed'}],
  ['the end that another connection of the account brings', frames.replaced, {kind: 'replaced'}],
  ["the server's ping", ping(`id='p1' from='chat.test'`), {kind: 'ping', id: 'p1', from: 'chat.test'}],
  ['an answer of the server', `<iq type='result' id='r1'/>`, {kind: 'answer', id: 'r1'}],
  ['an answer for the account', `<iq type='result' id='r1' from='ali@chat.test'/>`, {kind: 'answer', id: 'r1'}],
  [
    'an offer to take confirmations',
    frames.features(`<sm xmlns='urn:xmpp:sm:3'/>`),
    {kind: 'features', canConfirm: true},
  ],
  ['features without it', frames.features('<bind/>'), {kind: 'features', canConfirm: false}],
  ['a success', frames.success, {kind: 'loginAccepted'}],
  ['a failure', frames.failure, {kind: 'loginRefused'}],
  ['a failure behind a blank', ` <failure xmlns="${SASL}"><not-authorized/></failure>`, {kind: 'loginRefused'}],
  ['the own presence', presence(), {kind: 'presenceAccepted'}],
  ['a refused presence', presence('chat.test', error), {kind: 'presenceRefused'}],
  ["the user's presence in a room", frames.joined(), {kind: 'joined', room: {name: 'room'}}],
  ['its end', frames.joined().replace('/>', " type='unavailable'/>"), {kind: 'left', room: {name: 'room'}}],
  [
    'a refused join',
    `<presence type='error' from='${ROOM}/U1'>${error}</presence>`,
    {kind: 'notJoined', room: {name: 'room'}},
  ],
  [
    'a room message, which has a subject too',
    message(`${ROOM}/U12`, '{"text":"<a & b>"}'),
    {kind: 'message', body: '{"text":"<a & b>"}', from: {name: 'room', resource: 'U12'}, time: NOW},
  ],
  ['a kept message', message(PEER, 'x', delay(EARLIER)), {time: Date.parse(EARLIER)}],
  [
    'a stamp of the sender before that of the server',
    message(PEER, 'x', delay('2001-01-01T00:00:00Z') + delay(EARLIER)),
    {time: Date.parse(EARLIER)},
  ],
  ['a stamp in the future', message(PEER, 'x', delay('2999-01-01T00:00:00Z')), {time: NOW + SLEPT}],
  ['a stamp from after a sleep', message(PEER, 'x', delay('2025-05-06T12:09:00Z')), {time: NOW + 540_000}],
  ['an unreadable stamp', message(PEER, 'x', delay('soon')), {time: NOW, stamp: undefined}],
  ['a message nested beyond any stack', message(PEER, 'x', '<x>'.repeat(30_000) + '</x>'.repeat(30_000)), {body: 'x'}],
  ['a message that holds an opening', message(PEER, 'x', frames.open + presence()), {kind: 'message'}],
  [
    'an invitation with a body for simple clients',
    invitation(ROOM, '{"a":"&"}', `<body>Come</body>${delay(EARLIER)}`),
    {kind: 'invitation', from: {bare: ROOM}, reason: '{"a":"&"}', stamp: Date.parse(EARLIER)},
  ],
  ['a refused invitation', invitation(ROOM, '{}', error), {kind: 'invitationRefused', reason: '{}'}],
])('reads %s', (_, text, frame) => expect(readFrame(text, USER, CLOCK)).toMatchObject(frame));

test.each([
  ['nothing', ''],
  ['half a frame', '<message><body>'],
  ['an unknown entity', message(PEER, 'x').replace('>x<', '>&x;<')],
  ['an answer that a peer makes up', `<iq type='result' id='r1' from='${PEER}'/>`],
  ['a success of another kind', '<success xmlns="other"/>'],
  ['the presence of another user', presence('xali@chat.test/kestov')],
  ['the presence of a member of a room', presence(`${ROOM}/U12`)],
  ['a refused join that a member makes up', presence(`${ROOM}/U12`, error)],
  ['a presence that is not "online"', presence().replace('online', 'away')],
  ['a message for somebody else', message(PEER, 'x').replace("to='ali@", "to='u2@")],
  ['a message without a body', message(PEER, '')],
  ['an own message that has bounced', message(PEER, 'x', error)],
  ['a refusal that a member makes up', frames.bounce(`${ROOM}/U12`)],
  ['an invitation from a user', invitation(PEER, '{}')],
  ['an invitation from a user whose resource looks like a room', invitation(`siti@chat.test/${ROOM}`, '{}')],
  ['an invitation from a room of another server', invitation(`${ROOM}.example`, '{}')],
  ['an invitation that a member wrote into the room', invitation(`${ROOM}/U12`, '{}')],
  ['an outsider’s refusal that the room forwards', message(ROOM, '{}', '<x><decline from="u9@chat.test"/></x>')],
  ['a private word through the room', message(`${ROOM}/U12`, '{}').replace('groupchat', 'chat')],
])('ignores %s', (_, text) => expect(readFrame(text, USER, CLOCK)).toBeUndefined());

test('nothing is a room while the group domain is unknown', () => {
  expect(readFrame(invitation(ROOM, '{}'), {...USER, GroupDoMain: ''}, CLOCK)).toBeUndefined();
});
