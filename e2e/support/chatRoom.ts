import type {TestContext} from 'node:test';
import type {BrowserContextOptions, Page} from 'playwright-core';
import {chatServerOf} from '../../simulator/chat/ChatServer';
import type {Account} from '../../simulator/world';
import type {Writer} from '../../src/domain/chat/Writer';
import {chatOf, WHOLE_APP} from './chatPhone';
import {button, field, shownScreen} from './find';
import {GALLERY, withBrowser} from './phone';
import {choose, enter} from './steps';
import {storedLogin} from './storedLogin';

/** What a user does in the chat room. */
export function roomOf(page: Page) {
  const room = shownScreen(page, 'chatRoom');
  const pick = async (entry: string) => {
    await button(room, 'More').click();
    await choose(room, entry);
  };
  return {
    room,
    pick,
    own: room.getByTestId('own-message'),
    received: room.getByTestId('message'),
    async write(words: string) {
      await enter(field(room, 'Message'), words);
      await button(room, 'Send').click();
    },
    /** Writes a packet as its form does once it is paid for. */
    sendPacket: (packet: Parameters<Writer['redPacket']>[0]) =>
      page.evaluate((sent) => {
        const {store, Writer} = window.app;
        const {currentChat} = store.getState().xmpp;
        if (currentChat) new Writer(currentChat, store.dispatch).redPacket(sent);
      }, packet),
    async sendFiles(files: {name: string; mimeType: string; buffer: Buffer}[]) {
      const [chooser] = await Promise.all([page.waitForEvent('filechooser'), pick('Album')]);
      await chooser.setFiles(files);
    },
  };
}

/** Like `withBrowser`, for phones that are signed in and connected to the chat. */
export function withChatPhones() {
  const startPlatform = withBrowser(GALLERY);
  return async function startChat(t: TestContext) {
    const {server, openPhone} = await startPlatform(t);
    async function signIn(account: Account, options: BrowserContextOptions & {otherServers?: string[]} = {}) {
      const page = await openPhone({...storedLogin(server, account), path: WHOLE_APP, ...options});
      const chat = chatOf(page);
      await chat.connected();
      return {page, ...chat, ...roomOf(page)};
    }
    return {server, chatServer: chatServerOf(server.world), signIn};
  };
}
