import {Translator} from '@/i18n';
import {notice, senderText, textMessage, untyped} from './chatFixtures';
import type {ChatMessage} from './chatMessage';
import {ChatMessageHelper} from './chatMessageHelper';

const SENDER = 'U12';
const NAMED = 'U23';
const OTHER = 'U2';
const mucInfo = {members: 'Ali,Budi', membersId: [NAMED], membersLen: 2, mucName: 'Team', placard: ''};
const info = (fields: ChatMessage['mucInfo']) => ({mucInfo: {...mucInfo, ...fields}});
const groupPacket = {isMuc: true, redUser: 'Ali', redUserCode: NAMED};

test.each<[ChatMessage['actionType'], string, Partial<ChatMessage>, string]>([
  ['modify_muc_name', SENDER, info({role: 1}), 'You have changed the group name to Team'],
  ['modify_muc_name', OTHER, info({role: 3}), 'Group administrator Siti has changed the group name to Team'],
  ['modify_muc_name', OTHER, info({role: 2}), 'Siti has changed the group name to Team'],
  [
    'modify_muc_name',
    OTHER,
    {fromUser: senderText(SENDER, 'MUC_NAME $&')},
    'MUC_NAME $& has changed the group name to Team',
  ],
  ['muc_quite_room', OTHER, {}, 'Siti left the group chat'],
  ['muc_placard_modify', SENDER, {}, 'You changed the group announcement'],
  ['muc_placard_modify', OTHER, info({role: 1}), 'Admin Siti has changed the group announcement'],
  ['muc_invite_members', SENDER, {}, 'You invited Ali,Budi to join the group chat'],
  ['muc_invite_members', NAMED, {}, 'Siti invited you to join a group chat'],
  ['muc_invite_members', OTHER, {}, 'Siti invited Ali,Budi to join the group chat'],
  ['muc_delete_members', SENDER, {}, 'You removed Ali,Budi from the group chat'],
  ['muc_delete_members', NAMED, {}, 'Siti has removed you from the group'],
  ['muc_delete_members', OTHER, {}, 'Siti remove Ali,Budi from group chat'],
  ['muc_mute_all', OTHER, info({Role: 1, isMuteAll: true}), 'Admin Siti muted all group members'],
  ['muc_mute_all', OTHER, {}, 'Group administrator Siti closed all bans'],
  ['muc_mute_sel', NAMED, info({Role: 1, status: 1}), 'Admin Siti Muted you'],
  ['muc_mute_sel', NAMED, info({Role: 1, status: 0}), 'Admin Siti unmuted you'],
  ['muc_mute_sel', OTHER, info({Role: 1, status: 1}), 'Admin Siti Set Ali,Budi to mute'],
  ['muc_mute_sel', OTHER, info({Role: 1, status: 0}), 'Admin Siti Turned off the mute of Ali,Budi'],
  ['muc_manager_sel', NAMED, info({Role: 1, status: 3}), 'Admin Siti Made you an administrator'],
  ['muc_manager_sel', NAMED, info({Role: 1, status: 2}), 'Admin Siti removes you as an administrator'],
  ['muc_manager_sel', OTHER, info({Role: 1, status: 3}), 'Admin Siti set Ali,Budi as an administrator'],
  ['muc_manager_sel', OTHER, info({Role: 1, status: 2}), 'Admin Siti remove Ali,Budi as an administrator'],
  ['muc_transfer_owners', NAMED, info({membersId: NAMED}), 'You are set as new owner'],
  ['muc_transfer_owners', OTHER, info({membersId: NAMED, members: 'Ali'}), 'Ali is set as the new owner'],
  ['red_bag_update', SENDER, groupPacket, 'You received the Ang Pao from Ali'],
  ['red_bag_update', NAMED, groupPacket, 'Siti had received your Ang Pao'],
  ['red_bag_update', SENDER, {...groupPacket, redUserCode: SENDER}, 'You received the Ang Pao'],
  ['red_bag_update', SENDER, {}, 'You received the Ang Pao'],
  ['red_bag_update', OTHER, {}, 'The other party received your Ang Pao'],
  ['muc_scan_join', SENDER, {}, 'You join the group chat by scanning the code'],
  ['muc_scan_join', OTHER, {}, 'UserSiti join the group chat by scanning the code'],
  ['muc_invite_members_confirm', OTHER, {}, 'Siti would like to invite 2 members to join a group chat, To approve'],
  ['muc_invited_normal', OTHER, {members: 'You,Ali'}, 'Siti invited You,Ali to join the group chat'],
  ['muc_create_normal', OTHER, {members: 'Ali', fromUser: '{"userId":""}'}, 'You invited Ali to join the group chat'],
  ['muc_confirm_join', OTHER, {members: 'Ali'}, 'Ali join the group chat'],
  ['muc_confirm_join', OTHER, {}, ''],
  ['muc_quite_room', OTHER, {fromUser: 'Siti'}, ''],
  [undefined, OTHER, untyped({actionType: 'constructor'}), ''],
])('%s for %s (%#)', (action, viewer, fields, line) => {
  expect(ChatMessageHelper.getMessageShow(notice(action, {mucInfo, ...fields}), viewer)).toBe(line);
});

test.each<[Partial<ChatMessage>, string, string]>([
  [{text: 'One\r\ntwo'}, 'One\r\ntwo', 'Onetwo'],
  [{msgType: 'image'}, '[IMAGE$]', '[Album]'],
  [{msgType: 'voice'}, '[VOICE$]', '[Voice]'],
  [{msgType: 'redenvelope'}, '[REDBAG$]Hello', '[Ang Pao]Hello'],
  [{msgType: 'redenvelope', text: ''}, '[REDBAG$]REDDEFAULT$', '[Ang Pao]Best Wishes!'],
])('%j is kept as %j and shown as %j', (fields, preview, shown) => {
  expect(ChatMessageHelper.getMessageShow(textMessage(fields))).toBe(preview);
  expect(ChatMessageHelper.getMessageDisplay(preview)).toBe(shown);
});

test("the server's greeting for the language comes before the app's own", () => {
  ChatMessageHelper.redDefault = {en: '', th: 'โชคดี'};
  expect(ChatMessageHelper.getRedBagDefault('')).toBe('Best Wishes!');
  Translator.locale = 'th';
  expect([ChatMessageHelper.getRedBagDefault(''), ChatMessageHelper.getRedBagDefault('Mine')]).toEqual([
    'โชคดี',
    'Mine',
  ]);
  Translator.locale = 'en';
});

test.each([
  [{IsReceive: true, IsReceived: true}, true, false, 'RedBag_Status_Received'],
  [{IsReceived: true, SurplusNumber: 0}, true, false, 'RedBag_Status_Received_Me'],
  [{SurplusNumber: 0, IsExpire: true}, true, false, 'RedBag_Status_None'],
  [{Number: 1, ReceiveNumber: 1}, false, true, 'RedBag_Status_Received_Me'],
  [{Number: 1, ReceiveNumber: 1}, false, false, 'RedBag_Status_Received'],
  [{SurplusNumber: 1, IsExpire: true}, true, false, 'RedBag_Status_Expired'],
  [{}, true, false, ''],
])('the state of the red packet %j (group: %s, own: %s)', (packet, isGroup, isOutgoing, status) => {
  expect(ChatMessageHelper.getRedBagStatus(packet, isGroup, isOutgoing)).toBe(status);
});
