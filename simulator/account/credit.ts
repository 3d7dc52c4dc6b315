/*
 * Lets a credit member create players, move credit to and from them, reset their passwords and put
 * them on hold. The link from player to member is kept per world, and handlers that act on one
 * player look it up through `ownPlayer`, which also proves the caller's right to it. Balances are
 * worked out from each account's history, so credit moves by booking records there. The handlers
 * make their checks before they change anything, because a refusal throws and nothing is rolled
 * back.
 */
import {randomInt} from 'node:crypto';
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {UserType} from '../../src/core/config/userTypes';
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {ACCOUNTS, account as newAccount, areaState, type Account, type World} from '../world';
import {balancesOf} from '../money/balances';
import {aliasOf, setAlias} from './friends';
import {historyOf} from '../money/past';
import {checkBalance, checkPin, checkSignature, readAmount} from '../money/payment';
import {announce, reportTransaction} from '../money/transfers';
import {accountCard, checkUid, nextUserCode} from './register';

type About<More = unknown> = SignedInCall<{UserId: string} & More>;
type NewPlayer = {RegId: string; FullName: string; AvatarId: number; Amount: string};
/**
 * `Amount` is text and may begin with a minus sign, which means taking credit back.
 */
type Change = {ServicePassWord: string; Amount: string; FlowNumber: string};

const PLAYER_LIMIT = 50;
const RESET_GAP_MS = 120_000;
/** The `BandingType` of an account that cannot sign in. */
const ON_HOLD = 2;

/**
 * Keyed by player, so a player has one member at most, while a member's players are found by going
 * through the accounts.
 */
const stateOf = areaState(() => ({
  /** The member's code by the player's. */
  members: new Map<string, string>([[ACCOUNTS.creditPlayer.Code, ACCOUNTS.creditMember.Code]]),
  /** When each player's password was last reset. */
  resets: new Map<string, number>(),
}));

/**
 * The upper bound is exclusive, so the number runs from 100000 to 999999 and has six digits
 * without padding.
 */
const newPassword = () => `pw${randomInt(100_000, 1_000_000)}`;

const balances = (world: World, account: Account) => balancesOf(historyOf(world, account));

/**
 * Refuses callers who are not credit members, and with them the handlers that start from this
 * list.
 */
function playersOf({world, account}: SignedInCall<unknown>) {
  if (account.UserType !== UserType.CREDIT_MEMBER) refuse('E147');
  return world.accounts.filter(({Code}) => stateOf(world).members.get(Code) === account.Code);
}

/**
 * A player of another member gets the same E107 as a code that does not exist.
 */
const ownPlayer = (call: About) => playersOf(call).find(({Code}) => Code === call.body.UserId) ?? refuse('E107');

function playerList(call: SignedInCall) {
  const {world, account} = call;
  // The later spreads and fields win over `accountCard`. The member's alias comes before the
  // player's own nickname.
  const List = playersOf(call).map((player) => ({
    ...accountCard(player),
    ...balances(world, player),
    FriendUserCode: player.Code,
    Comment: aliasOf(world, account, player) || player.NickName,
    Status: player.BandingType === ON_HOLD ? 1 : 0,
  }));
  return {List, MemberBalance: balances(world, account).CashBalance, CreateCreditPlayerLimit: PLAYER_LIMIT};
}

function creditInfo(call: About) {
  const {world, account} = call;
  const player = ownPlayer(call);
  const {CashBalance: PlayerBalance, RewardBalance: PlayerReward} = balances(world, player);
  return {
    PlayerBalance,
    PlayerReward,
    MemberBalance: balances(world, account).CashBalance,
    FullName: player.NickName,
    Name: aliasOf(world, account, player) || player.NickName,
    PlayerZunCode: player.UID,
    AvatarId: player.AvatarId,
    FriendUserCode: player.Code,
  };
}

/** Books it on both sides, and gives the member's record. A negative amount is taken back. */
function giveCredit(world: World, member: Account, player: Account, amount: number) {
  // Books on one side. For an amount of 50 the player gets +50 and the member -50; for -50 the
  // signs swap, so the two records sum to zero.
  const book = (owner: Account, party: Account, added: number) =>
    historyOf(world, owner).book(TransactionType.AddOrSubtractCredit, added, {party});
  announce(world, player, book(player, member, amount), member);
  const record = book(member, player, -amount);
  reportTransaction(world, member, record, player);
  return record;
}

function changeCredit(call: About<Change>) {
  const {world, account, body} = call;
  // The signature is made over the texts as they were sent, so it is checked before the amount is
  // parsed.
  checkSignature(call, body.UserId, body.ServicePassWord, body.Amount);
  checkPin(call, body.ServicePassWord);
  const player = ownPlayer(call);
  // "-25" is read as 25 with `takesBack` set: the player's balance must cover 25, and -25 is
  // booked for the player. The sign is put back only after the checks.
  const takesBack = body.Amount.startsWith('-');
  const amount = readAmount(body.Amount.replace(/^-/, ''), account.Currency);
  // Whoever pays must have the money: the player when credit is taken back, otherwise the member.
  checkBalance(takesBack ? {...call, account: player} : call, amount);
  const record = giveCredit(world, account, player, takesBack ? -amount : amount);
  return {FlowNumber: record.TransactionFlowNumber, DateTime: record.TransactionDate};
}

function createPlayer(call: SignedInCall<NewPlayer>) {
  const {world, account, body} = call;
  if (playersOf(call).length >= PLAYER_LIMIT) refuse('E215');
  checkUid(world, body.RegId);
  // Zero is allowed here, for a player who starts without credit, so it goes around `readAmount`.
  const amount = Number(body.Amount) === 0 ? 0 : readAmount(body.Amount, account.Currency);
  checkBalance(call, amount);

  const fields = {Password: newPassword(), Pin: '', AvatarId: body.AvatarId, Currency: account.Currency};
  const player = newAccount(
    nextUserCode(world),
    body.RegId.toUpperCase(),
    body.FullName,
    UserType.CREDIT_PLAYER,
    fields,
  );
  // The account and its link to the member are in place before any credit is booked.
  world.accounts.push(player);
  stateOf(world).members.set(player.Code, account.Code);
  setAlias(world, account, player, body.FullName);
  // With a zero amount no record is booked on either side.
  if (amount) giveCredit(world, account, player, amount);
  return {UID: player.UID, Pwd: player.Password};
}

function resetPassword(call: About) {
  const player = ownPlayer(call);
  const {resets} = stateOf(call.world);
  // A player without an earlier reset counts as reset at time 0, so the first call passes. After
  // that a second call within 120 seconds gets E204.
  if (Date.now() - (resets.get(player.Code) ?? 0) < RESET_GAP_MS) refuse('E204');
  resets.set(player.Code, Date.now());
  player.Password = newPassword();
  return player.Password;
}

/** A credit member's players, and a credit player's member. */
export const creditArea: Area = {
  api: {
    APIUrl: {
      '/Credit/GetCreditPlayerList': signedIn(playerList),
      '/Credit/GetCreditInfo': signedIn(creditInfo),
      '/Credit/PlayerCreditChange': signedIn(changeCredit),
      '/Credit/CreatePlayer': signedIn(createPlayer),
      '/Credit/ChangePlayerPassWord': signedIn(resetPassword),
      '/Credit/SetCreditPlayerStatus': signedIn((call: About) => {
        const player = ownPlayer(call);
        // Flips the hold on each call, whatever status the request may carry. Lifting it sets
        // undefined, so any other earlier `BandingType` is not restored.
        player.BandingType = player.BandingType === ON_HOLD ? undefined : ON_HOLD;
      }),
      '/Credit/GetSuperiorMemberInfo': signedIn(({world, account}) =>
        accountCard(world.findAccount(stateOf(world).members.get(account.Code) ?? '') ?? refuse('E107')),
      ),
    },
  },
};
