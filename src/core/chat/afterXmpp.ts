import type {AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {RootState} from '@/core/store/state';
import {reportError} from '@/platform/services/crashReports';
import {ChatStore} from './chatStore';
import {isIgnored, sentRowId} from './messageFlow';
import {saveMessageReceive} from './receivedMessages';
import {saveSentMessage} from './sentMessages';
import {findRow} from './xmppState';

type WithChats = Pick<RootState, 'xmpp'>;

/** Stores what the xmpp slice has just changed, and the message that changed it. */
export function afterXmpp(action: AppAction, {xmpp: before}: WithChats, {xmpp: after}: WithChats): void {
  switch (action.type) {
    case ACTION_TYPES.CHAT_MESSAGE_RECEIVE: {
      const {payload} = action;
      const row = findRow(after, payload.id);
      if (!row || isIgnored(before, payload)) break;
      ChatStore.saveChatList(payload.userCode, row, true);
      saveMessageReceive(payload).catch(reportError);
      break;
    }

    case ACTION_TYPES.CHAT_MESSAGE_SEND: {
      const {userCode} = action.payload;
      const row = findRow(after, sentRowId(before, action.payload));
      if (!row) break;
      ChatStore.saveChatList(userCode, row, true);
      saveSentMessage({id: row.id, message: action.message, userCode}).catch(reportError);
      break;
    }

    case ACTION_TYPES.CHAT_GET_LIST:
      action.payload.chatList.forEach(({id, isOut: was}, index) => {
        const isOut = after.chatList[index]?.isOut;
        if (isOut !== was) ChatStore.modifyChatInfo(action.payload.userCode, {id, isOut});
      });
      break;

    case ACTION_TYPES.APP_MUC_REFRESH_INFO: {
      const row = findRow(after, action.chatInfo.id);
      if (row) ChatStore.saveChatList(action.userCode, row);
      break;
    }

    case ACTION_TYPES.APP_MUC_QUITE_ROOM:
      ChatStore.deleteChatList(action.payload);
      break;

    case ACTION_TYPES.CHAT_DELETE_CELL:
      ChatStore.deleteChatList(action.payload.id, Boolean(action.payload.isMuc));
      break;

    case ACTION_TYPES.CHAT_GO_ROOM:
    case ACTION_TYPES.CHAT_ADDRESS_PROVEN:
    case ACTION_TYPES.CHAT_SCAN_TO_MUC:
    case ACTION_TYPES.APP_MUC_UPDATE_INFO:
    case ACTION_TYPES.CHAT_CHANGE_MUC_STATUS:
    case ACTION_TYPES.APP_CHAT_UPDATE_SINGLE_INFO: {
      const unchanged = new Set(before.chatList);
      for (const row of after.chatList) if (!unchanged.has(row)) ChatStore.saveChatList(action.payload.userCode, row);
      break;
    }
  }
}
