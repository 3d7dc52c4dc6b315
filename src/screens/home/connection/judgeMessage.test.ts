import {groupRow, notice, peerRow, senderText, textMessage, untyped} from '@/core/chat/chatFixtures';
import type {ChatMessage} from '@/core/chat/chatMessage';
import {readAddress} from './chatAddress';
import {PEER, ROOM, USER} from './frameFixtures';
import {judgeMessage} from './judgeMessage';

const MEMBER = `${ROOM}/U12`;
const ME = `${ROOM}/U1`;
const LEFT = 'left@rooms.chat.test/U12';
const chatList = [groupRow({groupId: 7}), groupRow({id: 'u1left', chatId: 'left', groupId: 8, isOut: 1})];

const own = {fromUser: senderText('U1')};
const naming = (...membersId: string[]) => ({mucInfo: {membersId}});
const packet = (AccessCodeArray?: unknown) => textMessage({msgType: 'redenvelope', ...untyped({AccessCodeArray})});
const opened = (redUserCode: string, isMuc = true) => notice('red_bag_update', {isMuc, redUserCode});
const disable = (groupId: string | number) => notice('muc_room_disable', {mucInfo: {groupId, status: '1'}});
const judge = (message: ChatMessage, from: string) =>
  judgeMessage(message, readAddress(from), {user: USER, brand: 'kestov', chatList});

const toRoom = {kind: 'deliver', chatId: 'room', isMuc: 1};
const toPeer = {kind: 'deliver', chatId: 'siti@chat.test', isMuc: 0};
const statusOf = (rowId: string) => ({kind: 'groupStatus', rowId, status: 1});

test.each<[string, ChatMessage, string, object]>([
  ['a text from a peer', textMessage(), PEER, toPeer],
  ['one from an address without a resource', textMessage(), 'siti@chat.test', toPeer],
  ['one from a resource that looks like a room', textMessage(), `siti@chat.test/a/${ROOM}`, toPeer],
  ['a text from a member, whatever the case of his nickname', textMessage(), `${ROOM}/u12`, toRoom],
  ['a notice from the room itself', notice('muc_mute_all'), ROOM, toRoom],
  ['a red packet for all brands', packet(), MEMBER, toRoom],
  ['one for this brand', packet(['YEXA', 'KESTOV']), MEMBER, toRoom],
  ['one for another brand from a peer', packet(['YEXA']), PEER, toPeer],
  ['the opening of the own red packet', opened('U1'), MEMBER, toRoom],
  ['the opening of a red packet by a peer', opened('', false), PEER, toPeer],
  ['the own notice of an invitation', notice('muc_invite_members', own), ME, {kind: 'invitationSent'}],
  ['the invitation of others', notice('muc_invite_members', naming('U13')), MEMBER, toRoom],
  ['the return to a group', notice('muc_invite_members', naming('U1')), LEFT, {kind: 'takenBack'}],
  ['one by approval', notice('muc_confirm_join', {membersIds: ['U1']}), LEFT, {kind: 'takenBack'}],
  ['the removal of the user', notice('muc_delete_members', naming('U1')), MEMBER, {...toRoom, isRemoval: true}],
  ['the removal of another', notice('muc_delete_members', naming('U13')), MEMBER, toRoom],
  ['the approval of another', notice('muc_confirm_join', {membersIds: ['U13']}), MEMBER, toRoom],
  ['a group closed by its number', disable(8), ROOM, statusOf('u1left')],
  ['a group closed by its name', disable('Left'), ROOM, statusOf('u1left')],
  ['a group closed by an unknown number', disable(9), ROOM, statusOf('u1room')],
  ['a member who would close another group', disable(8), MEMBER, statusOf('u1room')],
])('takes %s', (_, message, from, verdict) => expect(judge(message, from)).toEqual(verdict));

test.each<[string, ChatMessage, string]>([
  ['the own echo', textMessage(own), ME],
  ['words in the name of another member', textMessage(), `${ROOM}/U13`],
  ['a notice whose writer does not name himself', notice('muc_delete_members', {fromUser: '{}'}), MEMBER],
  ['a member’s text without a code', textMessage({fromUser: senderText('')}), MEMBER],
  ['a peer’s text without a code', textMessage({fromUser: senderText('')}), PEER],
  ['a forged confirmation of the own invitation', notice('muc_invite_members', own), MEMBER],
  ['a removal from outside a room', notice('muc_delete_members', naming('U1')), PEER],
  ['a closing from outside a room', disable(7), PEER],
  ['a new name from outside a room', notice('modify_muc_name'), PEER],
  ['a closing without a status', notice('muc_room_disable'), ROOM],
  ['a red packet for other brands', packet(['YEXA', 'KESTOV2']), MEMBER],
  ['one with an odd list of brands', packet({}), MEMBER],
  ['the opening of somebody else’s red packet', opened('U13'), MEMBER],
  ['the notice of the invitation that brought the user in', notice('muc_invite_members', naming('U1')), MEMBER],
  ['the notice of his own approval', notice('muc_confirm_join', {membersIds: ['U1']}), MEMBER],
])('drops %s', (_, message, from) => expect(judge(message, from)).toEqual({kind: 'drop'}));

test.each([
  ['are not the codes, an unknown one', 'ali', 'new', 'U13', 'deliver'],
  ['are not the codes, a known one under its code', 'ali', 'siti', 'U12', 'deliver'],
  ['are not the codes, a known one under another code', 'ali', 'siti', 'U13', 'drop'],
  ['are the codes, one under another code', 'U1', 'u13', 'U12', 'drop'],
])('where addresses %s', (_, own, from, code, kind) => {
  const user = {...USER, CurrentAccount: `${own}@chat.test`};
  const receiver = {user, brand: 'kestov', chatList: [peerRow({id: 'u1siti@chat.test'})]};
  const message = textMessage({fromUser: senderText(code)});
  expect(judgeMessage(message, readAddress(`${from}@chat.test`), receiver).kind).toBe(kind);
});
