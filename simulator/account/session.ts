/*
 * Gathers what the app reads about its user when a session starts: account info, balances, waiting
 * notices and a message summary. `accountInfo` joins the account's own fields with what the
 * history, profile and chat modules add. Notices pile up per user code through `countNotice`,
 * which `notify` also calls before it pushes, until `GetOfflinePushMessage` hands them over and
 * clears them.
 */
import {BRAND_KEYS} from '../../src/platform/appRecord.types';
import {signedIn, type Area, type SignedInCall} from '../area';
import {chatAccountOf} from '../chat/chatArea';
import {platformTime} from '../clock';
import {ACCOUNTS, areaState, SYSTEM_ID, type Account, type World} from '../world';
import {balancesOf, totalInDollars} from '../money/balances';
import {ROLLING_NOTICES} from '../api/messages';
import {historyOf} from '../money/past';
import {profileOf} from './profile';
import {sendPush} from '../api/push';
import {realNameOf} from './realName';

/**
 * One row stands for all waiting notices of a type. `Count` is their number, and `ExtendedData`
 * has an entry for each that came with a status, so it can be shorter than `Count`.
 */
type PendingRow = {JPushType: number; Count: number; ExtendedData: {Status: number}[]};

/** By user code, the notices that the app has not counted yet. The first player has not heard of the latest reward. */
const pendingOf = areaState(
  () => new Map<string, PendingRow[]>([[ACCOUNTS.player.Code, [{JPushType: 13, Count: 1, ExtendedData: []}]]]),
);

/** Keeps a notice for the app's next count. A reply to a friend request has a `Status`. */
export function countNotice(world: World, {Code}: Pick<Account, 'Code'>, JPushType: number, Status?: number) {
  const rows = pendingOf(world).get(Code) ?? [];
  const row = rows.find((each) => each.JPushType === JPushType) ?? {JPushType, Count: 0, ExtendedData: []};
  row.Count++;
  // Compared with undefined so that a status of 0 is kept.
  if (Status !== undefined) row.ExtendedData.push({Status});
  // A row that was found is in `rows` already, and the set drops the repeat; a new row is added at
  // the end. A second notice of type 13 thus gives one row with a count of 2.
  pendingOf(world).set(Code, [...new Set([...rows, row])]);
}

/** Counts a notice for the user and sends it to their device. */
export function notify(world: World, {Code}: Pick<Account, 'Code'>, PushType: string, data: object = {}) {
  // The push type travels as text but is counted as a number. Counting comes first, so the notice
  // is waiting whatever becomes of the push.
  countNotice(world, {Code}, Number(PushType));
  return sendPush(world, {Code}, {PushType, UserCode: Code, ...data});
}

/**
 * `GetMessage` counts the ids above the app's `MsgId` and answers with the highest. An app at 501
 * gets a count of 1 and the id 502; with 502 it gets 0.
 */
const ACTIVITY_IDS = [501, 502];

/**
 * The order of the entries matters, because a later spread replaces an earlier field of the same
 * name. The history is fetched once, and the currencies, balances and registration date are all
 * read from it.
 */
function accountInfo({world, origin, headers, account}: SignedInCall) {
  const {Code, UID, UserType, ParentLevel, NickName, AvatarId, AvatarImg, AreaCode, Mobile, Email, Currency} = account;
  const history = historyOf(world, account);
  return {
    Code,
    UID,
    UserType,
    ParentLevel,
    NickName,
    AvatarId,
    AvatarImg,
    AreaCode,
    Mobile,
    Email,
    Currency,
    CurrencyList: history.currencies().map((each) => ({Currency: each})),
    ...balancesOf(history),
    SystemId: SYSTEM_ID,
    AccessCode: headers.accesscode,
    MajorAgentCode: ACCOUNTS.agent.Code,
    RegisterDate: platformTime(history.registeredAt),
    IsSettingServicePassWord: account.Pin !== '',
    ...profileOf(world, account),
    ...chatAccountOf(account, origin),
  };
}

/** What the app asks for when a session starts, and from its tab bar. */
export const sessionArea: Area = {
  api: {
    APIUrl: {
      '/PlayerInfo/GetPlayerAccountInfo': signedIn(accountInfo),
      '/Account/GetAccessCodeGroupLimit': signedIn(() => BRAND_KEYS.map((brand) => brand.toUpperCase())),
    },
    WalletApi: {
      '/Account/GetUserAccountSummary': signedIn(({world, account}) => ({
        Currency: account.Currency,
        Total: totalInDollars(historyOf(world, account)),
        UserIsRealNameStatus: realNameOf(account).UserIsRealNameStatus,
        ...balancesOf(historyOf(world, account)),
      })),
    },
    SourceApi: {
      '/message/GetOfflinePushMessage': signedIn(({world, account}) => {
        const rows = pendingOf(world).get(account.Code) ?? [];
        // Cleared as soon as it is read, so a notice is handed over once and a second call gets an
        // empty list until something new is counted.
        pendingOf(world).delete(account.Code);
        return rows;
      }),
      '/Message/GetMessage': signedIn<{MsgId: number}>(({body}) => ({
        MsgId: Math.max(...ACTIVITY_IDS),
        Count: ACTIVITY_IDS.filter((id) => id > body.MsgId).length,
        RollingMessageList: ROLLING_NOTICES,
      })),
    },
  },
};
