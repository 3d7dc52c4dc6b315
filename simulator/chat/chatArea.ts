import {refuse, signedIn, type Area} from '../area';
import {CHAT_DOMAIN, GROUP_CHAT_DOMAIN, type Account} from '../world';
import {forMembers} from './groupAccess';
import {serveStream} from './serveStream';

const SOCKET_PATH = '/chat';

/** Where and as whom the user chats. */
export function chatAccountOf({CurrentAccount, Default}: Account, origin: string) {
  const Url = origin.replace(/^http/, 'ws') + SOCKET_PATH;
  return {Url, CurrentAccount, Default, DoMain: CHAT_DOMAIN, GroupDoMain: GROUP_CHAT_DOMAIN};
}

export const chatArea: Area = {
  api: {
    ChatApi: {
      '/Chat/InitMessageInfo': signedIn<{UserId: string}>(({world, body}) => ({
        FriendAccount: (world.findAccount(body.UserId) ?? refuse('E107')).CurrentAccount,
      })),
      '/Home/GetCurrentAccount': signedIn(({account, origin}) => chatAccountOf(account, origin)),
      // Members who are away would be notified; the simulator has no phones that are.
      '/ChatGroup/PushChatGroupMessage': forMembers(() => undefined),
    },
  },
  sockets: {[SOCKET_PATH]: (socket, {world}) => serveStream(socket, world)},
};
