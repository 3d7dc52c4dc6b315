import {changedFields, chatRowId, GROUP_DISABLED, newChatRow, type ChatRow} from '@/core/chat/chatRow';
import {findRow} from '@/core/chat/xmppState';
import type {Opener} from '@/core/navigation/opener';
import {isOutOfReach} from '@/core/network/callApi';
import {tell, type AlertOwner} from '@/core/overlay/alerts';
import type {AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AppThunk} from '@/core/store/state';
import {t} from '@/i18n';
import {CHAT_PATIENCE_MS, openRoom} from '../chat/openRoom';
import {chatOfDetails, doMucGetCount} from './groupCalls';
import type {ScannedGroup} from './groupRecords';
import {enterRoom} from './groupRooms';
import {mucReducer, type MucState} from './mucSlice';

/** The user's own name for a group comes before its real one. */
export const groupLabel = ({remark, chatName}: Partial<Pick<ChatRow, 'remark' | 'chatName'>>) =>
  remark || chatName || t('page.Muc');

export function newGroupRow(userCode: string, roomName: string, fields: Partial<ChatRow>) {
  // The platform may name it by a number.
  const room = String(roomName).trim();
  return newChatRow({id: chatRowId(userCode, room), chatId: room, chatCode: room, isMuc: 1, ...fields});
}

/**
 * Changes the details of the group that `muc` describes, if they are still open, and its chat in the same way. Only in
 * what the change concerns: of the rest the chat may have heard more since.
 */
export const changeDetails =
  (muc: MucState, change: AppAction): AppThunk =>
  (dispatch, getState) => {
    const {muc: open, user} = getState();
    const isOpen = open.Group?.GroupId === muc.Group?.GroupId;
    const before = isOpen ? open : muc;
    const [was, is] = [before, mucReducer(before, change)].map((details) => chatOfDetails(user.Code, details));
    if (isOpen) dispatch(change);
    if (!was || !is) return;
    const payload = {...changedFields(was, is), id: is.id, userCode: user.Code};
    dispatch({type: ACTION_TYPES.APP_MUC_UPDATE_INFO, payload});
  };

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

  // The platform tells him nothing of a group that he is no longer in, but what he got there is his to read.
  if (row.isOut) return dispatch(openRoom({...row, membersNum: 0}));
  const open =
    (membersNum?: number): AppThunk =>
    (_, getState) =>
      // While the platform counted, he may have been muted or removed.
      void dispatch(openRoom({...row, ...findRow(getState().xmpp, row.id), membersNum}));
  const openIfWanted = (membersNum?: number) => screen.isOnTop() && dispatch(open(membersNum));
  dispatch(
    doMucGetCount(row.groupId, openIfWanted, {
      patience: CHAT_PATIENCE_MS,
      // They are counted once the chat is back.
      failCatch: (failure, explain) => (isOutOfReach(failure) ? openIfWanted() : explain(failure)),
    }),
  );
}
