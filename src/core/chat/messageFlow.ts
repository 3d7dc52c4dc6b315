import {ChatTypes, isAmong, readSender, userKindOf, type ChatMessage} from './chatMessage';
import {ChatMessageHelper} from './chatMessageHelper';
import {GROUP_ROLES, newChatRow, rowTime, type OpenChat} from './chatRow';
import {applyGroupNotice, isHiddenFrom} from './groupNotices';
import {noticeText} from './noticeText';
import {changeUnread, findRow, openChatOf, putOnTop, type Delivery, type SentTo, type XmppState} from './xmppState';

/** The row that a sent message belongs to. */
export function sentRowId(state: XmppState, {id, chat}: SentTo) {
  return id ?? chat?.id ?? state.currentChat?.id;
}

/** That the user writes to an address doesn't prove whose it is: the chat may have gone because it was another's. */
function firstRowOfSent(chat: OpenChat, message: ChatMessage) {
  const {id, chatId, chatCode, chatName, avatars, isMuc, isGroupLord, isUnproven} = chat;
  return newChatRow({
    ...{id, chatId, chatCode, chatName, avatars, isUnproven},
    isMuc: isMuc ? 1 : 0,
    isReferrer: message.isReferrer && !isMuc ? 1 : 0,
    isGroupLord: isMuc && isGroupLord ? 1 : 0,
    timeStamp: rowTime(message.timeStamp),
  });
}

export function addSent(state: XmppState, message: ChatMessage, to: SentTo) {
  const id = sentRowId(state, to);
  // What comes late may find another user signed in. And a group without a row is one that the user has left.
  const closed = state.userCode === to.userCode && !to.chat?.isMuc ? to.chat : undefined;
  const chat = [closed, state.currentChat].find((known) => known?.id === id);
  const row = findRow(state, id) ?? (chat && firstRowOfSent(chat, message));
  if (!row) return;
  row.message = ChatMessageHelper.getMessageShow(message, to.userCode);
  // A room is asked for its history since the row's time, and what the user writes may go into a dead socket.
  if (!row.isMuc) row.timeStamp = rowTime(message.timeStamp);
  row.isShow = 1;
  putOnTop(state, row);
}

/** Whether a received message leaves no trace: it is of an unknown kind, unreadable, or not meant for this user. */
export function isIgnored(state: XmppState, {id, message, userCode, isMuc}: Delivery) {
  const row = findRow(state, id);
  // The user has left the group. Whoever enters one has its row first.
  if (isMuc && !row) return true;
  // A room's history does not leave out what was said between a removal and a return.
  if (message.msgType !== ChatTypes.message.system) return Boolean(row?.isOut) || !userKindOf(message);
  if (row?.isOut && !isAmong(message.mucInfo?.membersId, userCode)) return true;
  const role = row?.role ?? GROUP_ROLES.member;
  return isHiddenFrom(role, message) || noticeText(message, userCode) === undefined;
}

export function addReceived(state: XmppState, delivery: Delivery) {
  if (isIgnored(state, delivery)) return;
  const {id, chatId, message, userCode, isMuc, friend, isUnproven} = delivery;
  const sender = readSender(message.fromUser);
  const timeStamp = rowTime(message.timeStamp);
  const names = isMuc ? {chatCode: chatId} : {chatCode: sender?.userCode ?? '', chatName: sender?.displayName};
  const row =
    findRow(state, id) ??
    newChatRow({
      ...{id, chatId, ...names, avatars: sender?.avatarPath, timeStamp},
      isMuc: isMuc ? 1 : 0,
      isUnproven: isUnproven ? 1 : 0,
    });
  const open = openChatOf(state, id);

  if (sender && !row.isMuc) Object.assign(row, friend ?? {avatars: sender.avatarPath});
  // Somebody who was taken at his word has named a stranger, who is a friend by now.
  if (friend && row.isUnproven) changeUnread(state, row, {isUnproven: 1});
  row.isShow = 1;
  row.message = ChatMessageHelper.getMessageShow(message, userCode);
  if (message.msgType === ChatTypes.message.redenvelope) row.redNum++;
  if (message.msgType === ChatTypes.message.system) {
    // Otherwise a peer could give his own chat any name with a group notice.
    if (row.isMuc) applyGroupNotice(delivery, row, open);
  } else if (!open || delivery.isUnseen) {
    changeUnread(state, row, {unReadNum: row.unReadNum + 1});
  }
  // The room's next history still has to bring what is missing, unless the user is out by now.
  if (!delivery.isBehindGap || row.isOut) row.timeStamp = timeStamp;
  putOnTop(state, row);
}
