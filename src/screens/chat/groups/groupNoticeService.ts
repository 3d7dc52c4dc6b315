import {ChatTypes, type ChatMessage, type SystemAction} from '@/core/chat/chatMessage';
import {chatRowId} from '@/core/chat/chatRow';
import {XmppClient, type MucInviteReason} from '@/core/chat/xmppClient';
import {platformNow} from '@/core/network/platformClock';
import {QUIETLY} from '@/core/network/showFailure';
import {newGuid} from '@/core/storage/deviceUuid';
import type {AppThunk} from '@/core/store/state';
import {doMessageSend, senderOf} from '@/domain/chat/sender';
import {doChatIdGet} from '@/domain/friends/friendChat';
import {MucRoomAddress} from '@/domain/groups/groupRooms';

export type GroupChangeNotice = {actionType: SystemAction} & Pick<
  ChatMessage,
  'mucInfo' | 'members' | 'membersIds' | 'avatars' | 'membersNum'
>;

/** These leave no line in the sender's own history. */
const UNFILED: SystemAction[] = [
  'muc_invite_members_confirm',
  'muc_mute_all',
  'muc_mute_sel',
  'muc_manager_sel',
  'muc_transfer_owners',
];

/**
 * Tells a group's members of a change that the platform has accepted, and puts the line into the user's own chat, where
 * `own` may differ.
 */
export const sendGroupNotice =
  (room: string, fields: GroupChangeNotice, own: Partial<GroupChangeNotice> = {}): AppThunk =>
  (dispatch, getState) => {
    const {user} = getState();
    // The members of a new group hear of it through their invitations.
    const isOwnOnly = fields.actionType === 'muc_create_normal';
    const message: ChatMessage = {
      id: newGuid(),
      msgType: ChatTypes.message.system,
      fromUser: isOwnOnly ? JSON.stringify({userId: ''}) : senderOf(user),
      status: isOwnOnly || XmppClient.isOnline ? 'send_success' : 'send_going',
      timeStamp: platformNow(),
      ...fields,
    };
    if (!isOwnOnly)
      XmppClient.sendMessage(JSON.stringify(message), user.CurrentAccount, MucRoomAddress(room, user), true, true);
    if (UNFILED.includes(fields.actionType)) return;
    dispatch(doMessageSend({...message, ...own}, {id: chatRowId(user.Code, room)}));
  };

/**
 * The platform has made them members; the invitation tells their phones, and brings them into the room. If the answer
 * with their addresses was lost, each is asked for.
 */
export const inviteToRoom =
  (addresses: string[] | null | undefined, reason: Omit<MucInviteReason, 'msgId' | 'time'>): AppThunk =>
  (dispatch, getState) => {
    const room = MucRoomAddress(reason.id, getState().user);
    const time = platformNow().toISOString();
    const invite = (members: string[]) => XmppClient.inviteMembers(room, members, {...reason, msgId: newGuid(), time});
    if (addresses?.length) return invite(addresses);
    for (const {UserId} of reason.memberArr ?? reason.selArr ?? [])
      dispatch(doChatIdGet({chatCode: UserId}, ({chatId}) => invite([chatId]), QUIETLY));
  };
