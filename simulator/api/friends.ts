import {signedIn, type Area, type SignedInCall} from '../area';
import {ACCOUNTS} from '../world';

type Pair = readonly [string, string];

const {player, secondPlayer, thaiPlayer, indonesianPlayer, member, agent, subAgent} = ACCOUNTS;

/** Each entry makes two accounts friends. Its place, counted from 1, is its sync id. */
const FRIENDSHIPS: Pair[] = [
  ...[secondPlayer, thaiPlayer, indonesianPlayer, member].map(({Code}) => [player.Code, Code] as const),
  [secondPlayer.Code, member.Code],
  [member.Code, subAgent.Code],
  [subAgent.Code, agent.Code],
];

/** Those who have become friends after the sync id: from 0, all friends. */
function friendList({world, account, body, headers}: SignedInCall<{Id: number}>) {
  const own = FRIENDSHIPS.slice(body.Id).filter((pair) => pair.includes(account.Code));
  const friends = world.accounts.filter(({Code}) => Code !== account.Code && own.some((pair) => pair.includes(Code)));
  const List = friends.map(({Code, UserType, AvatarId, AvatarImg, NickName, Currency}) => ({
    FriendUserId: Code,
    FriendUserType: UserType,
    AvatarId,
    AvatarImg,
    Name: NickName,
    FullName: NickName,
    AccessCode: headers.accesscode,
    Currency,
  }));
  return {List, MaxId: FRIENDSHIPS.length};
}

export const friendsArea: Area = {api: {ChatApi: {'/Friend/GetPlayerFriendList': signedIn(friendList)}}};
