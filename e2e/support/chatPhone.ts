import {randomUUID} from 'node:crypto';
import type {Page} from 'playwright-core';
import type {} from '../../gallery/wholeApp';

/** Where the gallery's build runs the app with its insides within reach. */
export const WHOLE_APP = '/?app';

/** Calls the app's own chat client, and reads its store and database. */
export const chatOf = (page: Page) => ({
  connected: (isConnect = true) =>
    page.waitForFunction((wanted) => window.app?.store.getState().xmpp.isConnect === wanted, isConnect),

  /** Opens the room of a group of the user's, or the one with this partner. A notification navigates: it reuses the room. */
  open: (
    target: string | {CurrentAccount: string; Code: string; NickName: string; AvatarId: number},
    fields = {},
    step: 'Navigation/PUSH' | 'Navigation/NAVIGATE' = 'Navigation/PUSH',
  ) =>
    page.evaluate(
      ({wanted, more, type}) => {
        const {store} = window.app;
        const {user, xmpp} = store.getState();
        const chatId = typeof wanted === 'string' ? wanted : wanted.CurrentAccount;
        const row = xmpp.chatList.find((each) => each.chatId === chatId);
        const about =
          typeof wanted === 'string'
            ? {chatCode: chatId, membersNum: 3}
            : {chatCode: wanted.Code, chatName: wanted.NickName, avatars: String(wanted.AvatarId)};
        const payload = {...row, ...about, ...more, id: user.Code + chatId, chatId, userCode: user.Code};
        store.dispatch({type: 'CHAT_GO_ROOM', payload});
        store.dispatch({type, routeName: 'chatRoom', params: {AccessCode: 'KESTOV'}});
      },
      {wanted: target, more: fields, type: step},
    ),

  /** Stores a history in a group, as if a member had written it. */
  fill: (room: string, count: number) =>
    page.evaluate(
      (wanted) => {
        const {store, ChatStore} = window.app;
        const rowId = store.getState().user.Code + wanted.room;
        const fromUser = {userCode: '10002', displayName: 'Wei Ming', avatarPath: '2'};
        for (let number = 0; number < wanted.count; number++) {
          const text = `Message ${number}. ${'and more '.repeat(number % 7)}`.trim();
          ChatStore.saveMessage(rowId, {id: rowId + number, msgType: 'text', text, fromUser});
        }
        ChatStore.saveMessageCache();
      },
      {room, count},
    ),

  /** Sends a text to a chat address or a room's name, and ends when the server has it. */
  send: (to: string, text: string, id = randomUUID()) =>
    page.evaluate(
      async (sent) => {
        const {store, XmppClient, DataCipher} = window.app;
        const {Code, CurrentAccount, NickName, AvatarId, GroupDoMain} = store.getState().user;
        const fromUser = JSON.stringify({
          userId: CurrentAccount,
          userCode: Code,
          displayName: NickName,
          avatarPath: AvatarId,
        });
        const body = await DataCipher.encryptData(
          JSON.stringify({id: sent.id, msgType: 'text', text: sent.text, fromUser}),
        );
        const isGroup = !sent.to.includes('@');
        const address = isGroup ? `${sent.to}@${GroupDoMain}` : sent.to;
        await new Promise((ended) =>
          XmppClient.sendMessage(body ?? '', CurrentAccount, address, isGroup, false, ended),
        );
      },
      {to, text, id},
    ),

  invite: (room: string, members: {CurrentAccount: string; Code: string; NickName: string}[]) =>
    page.evaluate(
      ({id, invited, msgId}) => {
        const {store, XmppClient} = window.app;
        const {GroupDoMain, NickName: inviteName} = store.getState().user;
        const memberArr = invited.map(({Code, NickName}) => ({UserId: Code, NickName, Avatar: 1}));
        const reason = {
          id,
          groupId: Number(id.slice('room'.length)),
          chatName: 'Invited',
          avatars: '',
          msgId,
          inviteName,
          memberArr,
        };
        const addresses = invited.map(({CurrentAccount}) => CurrentAccount);
        XmppClient.inviteMembers(`${id}@${GroupDoMain}`, addresses, reason);
      },
      {id: room, invited: members, msgId: randomUUID()},
    ),

  /** Waits until a chat's preview holds `latest`; gives its unread count and its stored texts and notices. */
  async read(chatId: string, latest: string) {
    await page.waitForFunction(
      (wanted) =>
        window.app?.store
          .getState()
          .xmpp.chatList.some((row) => row.chatId === wanted.chatId && row.message.includes(wanted.latest)),
      {chatId, latest},
    );
    return page.evaluate((wanted) => {
      const {store, ChatStore} = window.app;
      const row = ChatStore.getChatList(store.getState().user.Code).find((each) => each.chatId === wanted);
      const texts = ChatStore.getPageMessages(row?.id ?? '').map(
        ({text, extras}) => text ?? (JSON.parse(extras ?? '{}') as {content?: string}).content,
      );
      return {unread: row?.unReadNum, texts};
    }, chatId);
  },
});
