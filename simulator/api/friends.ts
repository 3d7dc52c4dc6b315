import {signedIn, type Area, type SignedInCall} from '../area';
import {ACCOUNTS, areaState, type Account, type World} from '../world';

type Pair = readonly [string, string];

const {player, secondPlayer, thaiPlayer, indonesianPlayer, member, agent, subAgent} = ACCOUNTS;

/** Each entry makes two accounts friends, or ends that. Its place, counted from 1, is its sync id. */
const changesOf = areaState((): Pair[] => [
  ...[secondPlayer, thaiPlayer, indonesianPlayer, member].map(({Code}) => [player.Code, Code] as const),
  [secondPlayer.Code, member.Code],
  [member.Code, subAgent.Code],
  [subAgent.Code, agent.Code],
]);

/** Makes the two friends, or ends their friendship. */
export function switchFriendship(world: World, one: Pick<Account, 'Code'>, other: Pick<Account, 'Code'>) {
  changesOf(world).push([one.Code, other.Code]);
}

/** Those who have become friends or ceased to be after the sync id: from 0, all friends. */
function friendList({world, account, body, headers}: SignedInCall<{Id: number}>) {
  const changes = changesOf(world);
  const own = changes.slice(body.Id).filter((pair) => pair.includes(account.Code));
  const changed = world.accounts.filter(
    ({Code}) => Code !== account.Code && own.filter((pair) => pair.includes(Code)).length % 2 === 1,
  );
  const List = changed.map(({Code, UserType, AvatarId, AvatarImg, NickName, Currency}) => ({
    FriendUserId: Code,
    FriendUserType: UserType,
    AvatarId,
    AvatarImg,
    Name: NickName,
    FullName: NickName,
    AccessCode: headers.accesscode,
    Currency,
  }));
  return {List, MaxId: changes.length};
}

export const friendsArea: Area = {api: {ChatApi: {'/Friend/GetPlayerFriendList': signedIn(friendList)}}};
