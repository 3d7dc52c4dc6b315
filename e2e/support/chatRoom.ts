import type {TestContext} from 'node:test';
import type {BrowserContextOptions, Page} from 'playwright-core';
import {chatServerOf} from '../../simulator/chat/ChatServer';
import type {Account} from '../../simulator/world';
import type {SentRedPacket} from '../../src/domain/redPacket/redPacketParams';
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
    /** Opens the form, and closes it as it does once the packet is paid for. */
    async sendPacket(packet: SentRedPacket) {
      await pick('Ang Pao');
      await page.getByTestId(/^screen-sendRedPacket/).waitFor();
      await page.evaluate((sent) => {
        const {store, currentPath} = window.app;
        const {callback} = currentPath(store.getState().nav).at(-1)?.params as {callback: (result: object) => void};
        callback(sent);
        store.dispatch({type: 'Navigation/POP'});
      }, packet);
    },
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
