import {signedIn, type Area} from '../area';
import {CHAT_DOMAIN, GROUP_CHAT_DOMAIN, type Account, type World} from '../world';
import {groupsOf, type Group} from './groups';
import {serveStream} from './serveStream';

const SOCKET_PATH = '/chat';

/** Where and as whom the user chats. */
export function chatAccountOf({CurrentAccount, Default}: Account, origin: string) {
  const Url = origin.replace(/^http/, 'ws') + SOCKET_PATH;
  return {Url, CurrentAccount, Default, DoMain: CHAT_DOMAIN, GroupDoMain: GROUP_CHAT_DOMAIN};
}

function groupAsListed(world: World, {GroupId, OpenFrieGroupId, GroupName, members}: Group, {Code}: Account) {
  const avatars = world.accounts
    .filter((each) => members.has(each.Code))
    .map((each) => each.AvatarImg || each.AvatarId);
  return {GroupId, OpenFrieGroupId, GroupName, GroupAvatar: avatars.join(','), Role: members.get(Code)};
}

export const chatArea: Area = {
  api: {
    ChatApi: {
      '/Home/GetCurrentAccount': signedIn(({account, origin}) => chatAccountOf(account, origin)),
      '/ChatGroup/GetMyChatGroup': signedIn(({world, account}) =>
        groupsOf(world)
          .filter(({members}) => members.has(account.Code))
          .map((group) => groupAsListed(world, group, account)),
      ),
    },
  },
  sockets: {[SOCKET_PATH]: (socket, {world}) => serveStream(socket, world)},
};
