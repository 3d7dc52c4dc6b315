/*
 * Keeps friendships, friend requests and aliases for each world, and answers the app's calls about
 * them. Friendship is not stored as a flag: `changes` is a log in which each pair flips the state
 * between two accounts, and `friendsOf` replays it. The same log drives syncing, since its length
 * is the id that the app sends back to learn what changed. Requests go from `addFriend` to
 * `answerRequest`, which writes to the log on agreement, and both tell the other user through
 * `tellOf`.
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {ACCOUNTS, areaState, type Account, type World} from '../world';
import {PAST_REQUESTS, RequestStatus} from './friendRequests';
import {historyOf} from '../money/past';
import {sendPush} from '../api/push';
import {realNameOf, RealNameStatus} from './realName';
import {listed} from './register';
import {countNotice} from './session';

/**
 * Asking for the code alone lets `removeFriend` pass a bare code without looking up an account.
 */
type Coded = Pick<Account, 'Code'>;
type Pair = readonly [string, string];
type Request = {from: string; to: string; Status: number};
type About<More = unknown> = SignedInCall<{UserId: string} & More>;

const IS_FRIEND = 2;
const Notice = {request: 1, reply: 5};
const SENT_REQUESTS = 2;
/**
 * The user types that a search may find and that can be sent a request.
 */
const CASH_USER_TYPES = [1, 10, 11];

const {player, secondPlayer, thaiPlayer, indonesianPlayer, member, agent, subAgent} = ACCOUNTS;

/**
 * `changes` may only grow at its end. Removing or reordering entries would shift the sync ids that
 * the app holds and flip friendships.
 */
const stateOf = areaState(() => ({
  /** Each entry begins the friendship of two accounts, or ends it. Its place, counted from 1, is its sync id. */
  changes: [
    ...[secondPlayer, thaiPlayer, indonesianPlayer, member].map(({Code}): Pair => [player.Code, Code]),
    [secondPlayer.Code, member.Code],
    [member.Code, subAgent.Code],
    [subAgent.Code, agent.Code],
  ] satisfies Pair[],
  /** Newest first, and one at most between two accounts. */
  requests: PAST_REQUESTS.map(({from, to, Status}): Request => ({from: from.Code, to: to.Code, Status})),
  /** By the codes of who gave it and who has it. */
  aliases: new Map<string, string>(),
}));

const accountOf = (world: World, name: unknown) => world.findAccount(String(name)) ?? refuse('E254');

/**
 * Gives a list of one or none, so that `flatMap` drops the pairs in which the user has no part.
 */
const otherOf = ([one, other]: Pair, {Code}: Coded) => (one === Code ? [other] : other === Code ? [one] : []);

/** Who is named by the user's changes after a sync id, once for each change. */
const namedSince = (world: World, user: Coded, syncId: number) =>
  stateOf(world)
    .changes.slice(syncId)
    .flatMap((pair) => otherOf(pair, user));

function friendsOf(world: World, user: Coded) {
  const friends = new Set<string>();
  // `delete` tells whether the code was there, so each mention flips it: an odd number of mentions
  // leaves a friend, an even number a stranger. After add, remove and add again the friend is
  // back, now at the end of the order.
  for (const code of namedSince(world, user, 0)) if (!friends.delete(code)) friends.add(code);
  return friends;
}

const statusOf = (world: World, user: Coded, {Code}: Coded) => (friendsOf(world, user).has(Code) ? IS_FRIEND : 0);

/** Makes friends of two strangers, and strangers of two friends. */
export const toggleFriendship = (world: World, one: Coded, other: Coded) =>
  void stateOf(world).changes.push([one.Code, other.Code]);

/**
 * The key has a direction, so two friends can each give the other an alias of their own.
 */
export const aliasOf = (world: World, user: Coded, other: Coded) =>
  stateOf(world).aliases.get(`${user.Code} ${other.Code}`) ?? '';

export const setAlias = (world: World, user: Coded, other: Coded, alias: string) =>
  void stateOf(world).aliases.set(`${user.Code} ${other.Code}`, alias);

/**
 * Finds the request whichever of the two sent it, so callers that care about the direction must
 * check `from` and `to` themselves.
 */
const requestBetween = (world: World, one: Coded, {Code}: Coded) =>
  stateOf(world).requests.find(({from, to}) => otherOf([from, to], one).includes(Code));

const asContact = ({world, account, headers}: SignedInCall<unknown>, friend: Account) => ({
  FriendUserId: friend.Code,
  FriendUserType: friend.UserType,
  AvatarId: friend.AvatarId,
  AvatarImg: friend.AvatarImg,
  Name: aliasOf(world, account, friend) || friend.NickName,
  FullName: friend.NickName,
  AccessCode: headers.accesscode,
  SignatureInfo: friend.SignatureInfo,
  Currency: friend.Currency,
});

/**
 * Fields from `listed` win over those of `asContact` where both have them. Unlike the search
 * below, this does not look at the other user's privacy settings.
 */
function singlePlayer(call: About) {
  const found = accountOf(call.world, call.body.UserId);
  return {
    ...asContact(call, found),
    ...listed(found),
    Status: statusOf(call.world, call.account, found),
    IsFriendRealName: realNameOf(found).UserIsRealNameStatus === RealNameStatus.verified,
  };
}

/** From 0 all friends. After another sync id those who have come and those who have gone, with nothing to tell which. */
function friendList(call: SignedInCall<{Id: number}>) {
  const {world, account, body} = call;
  // A new world's log has 7 entries, so a first sync returns the current friends with `MaxId` 7.
  // Once an eighth entry is added, a call with `Id` 7 returns the other party of that entry, if
  // the user is in it. Somebody who was added and removed in between is listed twice.
  const codes = body.Id ? namedSince(world, account, body.Id) : [...friendsOf(world, account)];
  const byCode = new Map(world.accounts.map((each) => [each.Code, each]));
  // A code without an account is dropped here and raises no error.
  const List = codes.flatMap((code) => byCode.get(code) ?? []).map((friend) => asContact(call, friend));
  return {List, MaxId: stateOf(world).changes.length};
}

/** By UID or e-mail address, as far as the other user allows it. */
function searchPlayers({world, account, body}: About) {
  const found = world.findAccount(body.UserId);
  // Only an explicit false hides a user; a setting that was not made counts as allowed.
  const allows = body.UserId.includes('@') ? found?.IsShowPhone : found?.IsShowPlayerCode;
  if (!found || found === account || allows === false || !CASH_USER_TYPES.includes(found.UserType)) return [];
  return [{...listed(found), PlayerName: found.NickName, Status: statusOf(world, account, found)}];
}

function searchDownline(call: SignedInCall<{UID: string; UserType: number}>) {
  const found = call.world.findAccount(call.body.UID);
  // The account must have the type asked for and have been referred by the caller. Otherwise the
  // answer is empty, not a refusal.
  if (found?.UserType !== call.body.UserType || found.ReferrerCode !== call.account.Code) return undefined;
  return {...asContact(call, found), FriendUserCode: found.Code};
}

/** With a system message, a count for the badges and a push notice. */
function tellOf(world: World, user: Account, type: number, sender: Account, Status?: number) {
  // The message carries the sender's name and picture, while the count and the push go to the
  // receiver. `Status` is passed for replies only.
  const {NickName: FullName, AvatarId, AvatarImg} = sender;
  historyOf(world, user).addMessage(type, {FullName, AvatarId, AvatarImg, Status});
  countNotice(world, user, type, Status);
  sendPush(world, user, {PushType: String(type), UserCode: user.Code});
}

function addFriend({world, account, body}: About) {
  const other = accountOf(world, body.UserId);
  if (other === account || !CASH_USER_TYPES.includes(other.UserType)) refuse('E245');
  // Must come before the request is stored: agreeing to a request between friends would end the
  // friendship.
  if (statusOf(world, account, other) === IS_FRIEND) refuse('E177');
  const state = stateOf(world);
  const earlier = requestBetween(world, account, other);
  const request = {from: account.Code, to: other.Code, Status: RequestStatus.open};
  // Takes out the earlier request in either direction, which keeps one at most between two
  // accounts. A refused or ended request can thus be made again, and a request back replaces the
  // one that was open.
  state.requests = [request, ...state.requests.filter((each) => each !== earlier)];
  tellOf(world, other, Notice.request, account);
}

function requestRecords({world, account, body}: SignedInCall<{QueryType: number}>) {
  const isSender = body.QueryType === SENT_REQUESTS;
  const rows = stateOf(world)
    .requests.filter(({from, to}) => (isSender ? from : to) === account.Code)
    .map(({from, to, Status}) => {
      const other = accountOf(world, isSender ? to : from);
      // The same open request reads 5 for its sender and 0 for its receiver; the other states look
      // alike to both.
      const isWaiting = isSender && Status === RequestStatus.open;
      return {...listed(other), NickName: other.NickName, Status: isWaiting ? RequestStatus.waiting : Status};
    });
  return {rows, total: rows.length};
}

function answerRequest({world, account, body}: About<{Status: number}>) {
  const other = accountOf(world, body.UserId);
  const request = requestBetween(world, account, other);
  // Only the receiver may answer, and only once. A sender who answers their own request, or a pair
  // without one, gets E106.
  if (request?.to !== account.Code || request.Status !== RequestStatus.open) refuse('E106');
  // Anything but 2 counts as a refusal, so an unknown status cannot end up in the record.
  request.Status = body.Status === RequestStatus.agreed ? body.Status : RequestStatus.refused;
  // This flips the state and does not set it, so it relies on the two being strangers at this
  // point.
  if (request.Status === RequestStatus.agreed) toggleFriendship(world, account, other);
  tellOf(world, other, Notice.reply, account, request.Status);
}

/** Removing somebody who is no friend any more succeeds, and changes nothing. */
function removeFriend({world, account, body}: About) {
  const other = {Code: body.UserId};
  // Without this test a repeated removal would flip the pair back into friends.
  if (statusOf(world, account, other) !== IS_FRIEND) return;
  toggleFriendship(world, account, other);
  // Clears the alias that the caller gave; the one that the other user gave stays.
  setAlias(world, account, other, '');
  const request = requestBetween(world, account, other);
  // Friends from the starting log may have no request between them. Where there is one, it stays
  // in both lists, marked as ended.
  if (request) request.Status = RequestStatus.ended;
}

export const friendsArea: Area = {
  api: {
    ChatApi: {
      '/Friend/GetPlayerFriendList': signedIn(friendList),
      '/Friend/SearchSinglePlayer': signedIn(singlePlayer),
      '/Friend/SearchPlayerList': signedIn(searchPlayers),
      '/Friend/AddFriend': signedIn(addFriend),
      '/Friend/GetPlayerApplyForMyRecord': signedIn(requestRecords),
      '/Friend/HandleFriendApply': signedIn(answerRequest),
      '/Friend/RemoveFriends': signedIn(removeFriend),
      '/Friend/ModifyFriendNickName': signedIn(({world, account, body}: About<{NickName: string}>) =>
        setAlias(world, account, accountOf(world, body.UserId), body.NickName),
      ),
    },
    APIUrl: {'/Friend/SearchFriends': signedIn(searchDownline)},
  },
};
