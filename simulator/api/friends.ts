/*
 * Answers who is friends with whom from a fixed list of pairs, which is the same in every world.
 * Both endpoints read a pair in either direction and describe accounts through `asContact`.
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {ACCOUNTS, type Account} from '../world';
import {realNameOf, RealNameStatus} from './realName';

type Pair = readonly [string, string];

const {player, secondPlayer, thaiPlayer, indonesianPlayer, member, agent, subAgent} = ACCOUNTS;

/** Each entry makes two accounts friends. Its place, counted from 1, is its sync id. */
const FRIENDSHIPS: Pair[] = [
  ...[secondPlayer, thaiPlayer, indonesianPlayer, member].map(({Code}) => [player.Code, Code] as const),
  [secondPlayer.Code, member.Code],
  [member.Code, subAgent.Code],
  [subAgent.Code, agent.Code],
];

const asContact = ({Code, UserType, AvatarId, AvatarImg, NickName, Currency}: Account, AccessCode: unknown) => ({
  FriendUserId: Code,
  FriendUserType: UserType,
  AvatarId,
  AvatarImg,
  Name: NickName,
  FullName: NickName,
  AccessCode,
  Currency,
});

function singlePlayer({world, account, body, headers}: SignedInCall<{UserId: string}>) {
  const found = world.findAccount(String(body.UserId)) ?? refuse('E254');
  // Without the first test a user with any friend would count as their own friend, since a pair
  // that holds their code matches both conditions.
  const isFriend =
    found !== account && FRIENDSHIPS.some((pair) => pair.includes(account.Code) && pair.includes(found.Code));
  return {
    ...asContact(found, headers.accesscode),
    Status: isFriend ? 2 : 0,
    UserId: found.Code,
    UID: found.UID,
    SignatureInfo: found.SignatureInfo,
    IsFriendRealName: realNameOf(found).UserIsRealNameStatus === RealNameStatus.verified,
  };
}

/** Those who have become friends after the sync id: from 0, all friends. */
function friendList({world, account, body, headers}: SignedInCall<{Id: number}>) {
  // The sync id is the number of entries to skip. For `member` and id 4, the fifth and sixth
  // entries remain relevant, which gives `secondPlayer` and `subAgent`.
  const own = FRIENDSHIPS.slice(body.Id).filter((pair) => pair.includes(account.Code));
  const friends = world.accounts.filter(({Code}) => Code !== account.Code && own.some((pair) => pair.includes(Code)));
  const List = friends.map((friend) => asContact(friend, headers.accesscode));
  // `MaxId` is the length of the whole list, 7, so a client that sends it back gets no friends
  // twice.
  return {List, MaxId: FRIENDSHIPS.length};
}

export const friendsArea: Area = {
  api: {
    ChatApi: {
      '/Friend/GetPlayerFriendList': signedIn(friendList),
      '/Friend/SearchSinglePlayer': signedIn(singlePlayer),
    },
  },
};
