import {chatRowId, GROUP_DISABLED, newChatRow, type ChatRow} from '@/core/chat/chatRow';
import {findRow} from '@/core/chat/xmppState';
import {pushRoute} from '@/core/navigation/navActions';
import type {Opener} from '@/core/navigation/opener';
import {tell, type AlertOwner} from '@/core/overlay/alerts';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {t} from '@/i18n';
import {doMucGetCount} from './groupCalls';
import type {ScannedGroup} from './groupRecords';
import {enterRoom} from './groupRooms';

/** The user's own name for a group comes before its real one. */
export const groupLabel = ({remark, chatName}: Partial<Pick<ChatRow, 'remark' | 'chatName'>>) =>
  remark || chatName || t('page.Muc');

export const newGroupRow = (userCode: string, room: string, fields: Partial<ChatRow>) =>
  newChatRow({id: chatRowId(userCode, room), chatId: room, chatCode: room, isMuc: 1, ...fields});

/** Makes a group that the user is in, and whose code he has scanned, the open chat. */
export const enterScannedGroup =
  (group: ScannedGroup, fields: Pick<ChatRow, 'membersNum'> & Partial<ChatRow>): AppThunk =>
  (dispatch, getState) => {
    const {user, xmpp} = getState();
    const userCode = user.Code;
    const {GroupOpenFireId, GroupId: groupId, GroupName, GroupAvatar} = group;
    const known = {groupId, chatName: GroupName ?? '', avatars: GroupAvatar ?? undefined};
    const row = newGroupRow(userCode, GroupOpenFireId, {...known, ...fields});
    dispatch({type: ACTION_TYPES.CHAT_SCAN_TO_MUC, payload: {...row, userCode}});
    // Where his invitation never came he is not in the room yet, and it would refuse whatever he writes.
    if (findRow(xmpp, row.id)?.isOut !== 0) dispatch(enterRoom(GroupOpenFireId));
  };

/** What a tap on a group in a list does. */
export function openGroup(screen: Opener & AlertOwner, row: ChatRow) {
  const {dispatch} = screen.props;
  if (row.status === GROUP_DISABLED) return tell(screen, {title: t('page.Muc_Forbidden_Tip')});

  dispatch(
    doMucGetCount(row.groupId, (membersNum) => {
      if (!screen.isOnTop()) return;
      const userCode = dispatch((_, getState) => getState().user.Code);
      dispatch({type: ACTION_TYPES.CHAT_GO_ROOM, payload: {...row, userCode, membersNum}});
      // Unfiltered: a dropped step would leave an open chat without its room.
      dispatch(pushRoute('chatRoom'));
    }),
  );
}
