/*
 * Lets users send red packets, look them up by code, claim a share, list their own and take one
 * back. The handlers share the world's list of packets, and each packet's pot holds the terms, the
 * shares taken and how it ended. `issue` puts a packet on the list, `query` and `claim` find it by
 * code, `detail` and `withdraw` by id. Status is not stored but worked out from the pot whenever
 * it is asked for. The handlers count on `refuse` not returning: the lines after it take the check
 * as passed.
 */
import {randomInt} from 'node:crypto';
import {isPlayer} from '../../src/core/config/userTypes';
import {fromWireLanguage} from '../../src/i18n/languageCodes';
import {open, refuse, signedIn, type Area, type SignedInCall} from '../area';
import {HOUR, platformDate, platformTime} from '../clock';
import {checkNotInGame} from '../games/Player';
import type {Account, World} from '../world';
import {angPaosOf, type AngPao} from './angPaos';
import {balancesOf, perDollar} from '../money/balances';
import {inCents} from '../money/history';
import {pageOf, type PageQuery} from '../api/paging';
import {historyOf} from '../money/past';
import {
  checkBalance,
  checkLargeAmount,
  checkPin,
  feeOf,
  readAmount,
  smallestUnit,
  thresholdsOf,
  type CodeFields,
} from '../money/payment';
import {PacketKind, Pot} from './Pot';
import {realNameOf, RealNameStatus} from '../account/realName';
import {accountCard} from '../account/register';
import {RED_PACKET_CONFIG} from '../api/serverConfig';

/**
 * A pot's `ending` is used as a key into this table, so the names must match the endings that a
 * pot can have.
 */
const Status = {inProgress: 1, usedUp: 2, expired: 3, withdrawn: 4};
const Limit = {minimum: 1, maximum: 2, share: 3};
const LIFE_IN_HOURS = 24;
const MOST_SHARES = 200;
const FIRST_NEW_ID = 100_001;
/**
 * Has no I, O, 0 or 1, which are easily confused when a code is read out or typed. Lookup is
 * exact, so a code in lower case finds nothing.
 */
const CODE_LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';

/**
 * For example, an account whose `ReferrerCode` is 20001 may take what the account with the code
 * 20001 sends to this audience.
 */
const isReferredBy = (account: Account, issuer?: Account) => account.ReferrerCode === issuer?.Code;

/** By `ReceiveObject`. */
const AUDIENCES: ((account: Account, issuer?: Account) => boolean)[] = [
  () => true,
  isReferredBy,
  ({UserType}) => !isPlayer(UserType),
  ({UserType}) => isPlayer(UserType),
  () => true,
];

/**
 * Amounts scale with the currency: at 4 units to the dollar a packet starts at ceil(4 / 5) = 1,
 * ends at 4000, and the charge is capped at 8. `settings` and `issue` both read from here, so the
 * form and the checks agree.
 */
const termsIn = (currency: string) => ({
  ServiceCharge: {ChargePercentage: 0.01, MinCharge: 0, MaxCharge: 2 * perDollar(currency)},
  MinAmount: Math.ceil(perDollar(currency) / 5),
  MaxAmount: 1000 * perDollar(currency),
});

const linkPrefix = (origin: string) => `${origin}/angpao/`;
const isVerified = (account: Account) => realNameOf(account).UserIsRealNameStatus === RealNameStatus.verified;
const byCode = (world: World, code: string) => angPaosOf(world).find(({Code}) => Code === code);
/**
 * A missing or non-numeric id becomes NaN, which equals nothing, and so ends in E106 like an
 * unknown one.
 */
const byId = (world: World, id: unknown) => angPaosOf(world).find(({Id}) => Id === Number(id)) ?? refuse('E106');

/**
 * The ending comes first because a withdrawn pot still has shares left and would otherwise count
 * as in progress.
 */
function statusOf({ending, sharesLeft}: Pot) {
  if (ending) return Status[ending];
  return sharesLeft ? Status.inProgress : Status.usedUp;
}

/** What the skin shows. */
function coverOf({pot, BlessingWords}: AngPao, viewer: Account) {
  // A packet without an issuer is the platform's own. Accounts are compared as objects, here and
  // below, so a copy of the issuer's account would not be recognised as the sender.
  const {issuer, Currency} = pot.terms;
  return {
    Status: statusOf(pot),
    IsExpire: pot.ending === 'expired',
    IsSendUser: issuer === viewer,
    SendUserType: issuer ? 2 : 1,
    Cover: issuer ? 1 : 2,
    AvatarId: issuer?.AvatarId,
    AvatarImg: issuer?.AvatarImg,
    NickName: issuer?.NickName,
    Currency,
    BlessingWords,
  };
}

const recordOf = ({Id, Code, BlessingWords, pot}: AngPao) => ({
  Id,
  Code,
  AngPaoType: pot.terms.kind,
  BalanceType: 0,
  Currency: pot.terms.Currency,
  TotalAmount: pot.terms.total,
  Number: pot.terms.count,
  ReceiveNumber: pot.shares.length,
  ReceiveAmount: pot.claimed,
  BlessingWords,
  CreationDate: platformTime(pot.issuedAt),
  Status: statusOf(pot),
});

function settings({world, account, body}: SignedInCall<{Currency: string; LanguageCode: string}>) {
  const {ServiceCharge, MinAmount} = termsIn(body.Currency);
  return {
    ...balancesOf(historyOf(world, account), body.Currency),
    ...thresholdsOf(world, account, body.Currency),
    Blessings: RED_PACKET_CONFIG.Language[fromWireLanguage(body.LanguageCode)] ?? '',
    ServiceCharge,
    Setting: {ReceiveNumLimit: MOST_SHARES, MinAmount, ExpireIn: LIFE_IN_HOURS},
    IsSettingServicePassWord: Boolean(account.Pin),
    IsRealNameAuth: true,
  };
}

/**
 * A lucky packet is read from `TotalAmount`, any other kind from `SingleAmount`, the amount of one
 * share. The unused one may be left out.
 */
type IssueBody = CodeFields &
  Pick<AngPao, 'BlessingWords' | 'ReceiveObject'> & {
    AngPaoType: number;
    TotalAmount?: string;
    SingleAmount?: string;
    Number: string;
    Currency: string;
    ServicePassWord: string;
    IsAllowedDetail?: boolean;
  };

/**
 * All checks come before the first change, so a refused request leaves neither a pot nor a list
 * entry behind.
 */
function issue(call: SignedInCall<IssueBody>) {
  const {world, account, origin, body} = call;
  const {AngPaoType: kind, Currency, BlessingWords, ReceiveObject, IsAllowedDetail = false} = body;
  if (!isVerified(account)) refuse('E224');
  checkPin(call, body.ServicePassWord);
  const count = Number(body.Number);
  // An empty `Number` counts as 0, text as NaN, and both are refused along with fractions. The
  // audience must be an index of `AUDIENCES`, since `checkAudience` looks it up again for each
  // viewer.
  if (!Number.isInteger(count) || count < 1 || count > MOST_SHARES || !AUDIENCES[ReceiveObject]) refuse('E100');

  const isLucky = kind === PacketKind.lucky;
  const amount = readAmount(isLucky ? body.TotalAmount : body.SingleAmount, Currency);
  // Three shares of 5 make a total of 15, while a lucky packet of 15 stays 15 however many share
  // it. The minimum and maximum below apply to `amount`, so outside lucky packets they limit one
  // share and not the total.
  const total = inCents(isLucky ? amount : amount * count);
  const {ServiceCharge, MinAmount, MaxAmount} = termsIn(Currency);
  const unit = smallestUnit(Currency);
  if (amount < MinAmount) refuse('E293', {Type: Limit.minimum, Currency, Amount: MinAmount});
  if (amount > MaxAmount) refuse('E293', {Type: Limit.maximum, Currency, Amount: MaxAmount});
  // Leaves at least one smallest unit for each share: with a unit of 0.01, 200 shares need a total
  // of 2. The answer names the unit, not the total that was too small.
  if (total < inCents(count * unit)) refuse('E293', {Type: Limit.share, Currency, Amount: unit});
  const fee = feeOf(ServiceCharge, total, Currency);
  checkNotInGame(call);
  // The fee is paid on top of the total, so the balance and the large-amount threshold are both
  // held against the sum.
  checkBalance(call, total + fee, Currency);
  checkLargeAmount(call, total + fee, Currency);

  const packets = angPaosOf(world);
  // Numbered by the length of the list: with 3 packets there, the next is 100004. Ids stay
  // distinct only while packets are never taken off the list.
  const Id = FIRST_NEW_ID + packets.length;
  const Code = Array.from({length: 8}, () => CODE_LETTERS[randomInt(CODE_LETTERS.length)]).join('');
  const pot = new Pot(world, {issuer: account, Currency, total, count, kind, reference: Id}).fill(
    LIFE_IN_HOURS * HOUR,
    fee,
  );
  // Newest first, an order that the lists of own packets inherit. The packet is listed after its
  // pot is filled, so if filling fails no code leads to it.
  packets.unshift({Id, Code, pot, BlessingWords, ReceiveObject, IsAllowedDetail});
  return {Code, Url: linkPrefix(origin) + Code};
}

/** A packet is for its audience, as far as they have a wallet in its currency. */
function checkAudience(world: World, {pot, ReceiveObject}: AngPao, account: Account) {
  const {issuer, Currency} = pot.terms;
  // The issuer may always look at the packet, whatever its audience, but needs the currency like
  // anyone else.
  const isMeant = issuer === account || AUDIENCES[ReceiveObject]?.(account, issuer);
  if (!isMeant || !historyOf(world, account).currencies().includes(Currency)) refuse('E296');
}

function query({world, account, body}: SignedInCall<{Code: string}>) {
  const packet = byCode(world, body.Code) ?? refuse('E106');
  checkAudience(world, packet, account);
  const share = packet.pot.shareOf(account);
  return {...coverOf(packet, account), UserReceiveInfo: share && {ReceiveAmount: share.amount}};
}

function claim({world, account, body}: SignedInCall<{Code: string}>) {
  const packet = byCode(world, body.Code) ?? refuse('E291');
  checkAudience(world, packet, account);
  // Taken before the claim, so whoever gets the last share is still told that the packet is in
  // progress.
  const cover = coverOf(packet, account);
  const earlier = packet.pot.shareOf(account);
  if (!packet.pot.terms.issuer && !isVerified(account)) refuse('E224');
  // An earlier share is reused, so a repeated request never draws from the pot again. It is then
  // answered with E292 and the amount of the first time, while an amount of zero gives E297.
  const ReceiveAmount = (earlier ?? packet.pot.claim(account, cover)).amount;
  if (!ReceiveAmount) refuse('E297', cover);
  return earlier ? refuse('E292', {...cover, ReceiveAmount}) : {...cover, ReceiveAmount};
}

const ownPackets = ({world, account}: SignedInCall<unknown>) =>
  angPaosOf(world)
    .filter(({pot}) => pot.terms.issuer === account)
    .map(recordOf);

function inProgress(call: SignedInCall<PageQuery>) {
  const Url = linkPrefix(call.origin);
  const running = ownPackets(call).filter((record) => record.Status === Status.inProgress);
  const rows = running.map((record) => ({...record, Url: Url + record.Code}));
  return {...pageOf(rows, call.body), Url};
}

function history(call: SignedInCall<PageQuery & {ActionDate: string; Currency: string}>) {
  const {ActionDate, Currency} = call.body;
  // The month is matched on the first seven characters of `CreationDate`, so this depends on the
  // format that `platformTime` gives. An empty `Currency` keeps all currencies.
  const ended = ownPackets(call)
    .filter((record) => record.Status !== Status.inProgress && record.CreationDate.slice(0, 7) === ActionDate)
    .filter((record) => !Currency || record.Currency === Currency);
  return pageOf(ended, call.body);
}

function detail({world, account, origin, body}: SignedInCall<PageQuery & {Id: unknown}>) {
  const packet = byId(world, body.Id);
  const {pot, ReceiveObject, IsAllowedDetail} = packet;
  const cover = coverOf(packet, account);
  const own = pot.shareOf(account);
  // Only the sender and those who hold a share may see the details.
  if (!cover.IsSendUser && !own) refuse('E104');

  // The viewer's own share is put first, and the rest follow only for the sender or when the
  // sender allowed it. Each `Id` below is still the place in the pot, so it does not follow the
  // order of the rows.
  const others = cover.IsSendUser || IsAllowedDetail ? pot.shares.filter((share) => share !== own) : [];
  const receivers = [...(own ? [own] : []), ...others].map((share) => {
    const {AvatarId, AvatarImg, NickName, UID} = share.account;
    const Id = pot.shares.indexOf(share) + 1;
    return {Id, AvatarId, AvatarImg, NickName, UID, ReceiveDate: platformDate(share.at), ReceiveAmount: share.amount};
  });
  // `Lucker` points to the largest share by the same one-based place, and to the first of equals:
  // 3, 5, 5 gives 2. It is null before the first claim, where the maximum would be -Infinity.
  const amounts = pot.shares.map(({amount}) => amount);
  return {
    ...recordOf(packet),
    ...cover,
    // Of the platform's own packets a receiver learns only their share.
    ...(!pot.terms.issuer && {ReceiveAmount: own?.amount}),
    Url: linkPrefix(origin),
    IsReturn: cover.IsSendUser && cover.Status === Status.inProgress,
    CurrentUserIsReceive: Boolean(own),
    Lucker: amounts.length ? {Id: amounts.indexOf(Math.max(...amounts)) + 1} : null,
    ReceiveObject,
    ReceiveList: pageOf(receivers, body).rows,
  };
}

function withdraw({world, account, body}: SignedInCall<{Id: number}>) {
  const {pot} = byId(world, body.Id);
  if (pot.terms.issuer !== account) refuse('E104');
  // E294 tells that the packet was already ended, E234 that all its shares are gone.
  if (statusOf(pot) !== Status.inProgress) refuse(pot.ending ? 'E294' : 'E234');
  pot.close('withdrawn');
}

/** The red packets that are shared as a link, a QR code or a short code. */
export const redPacketsArea: Area = {
  api: {
    AngPaoApi: {
      '/Generation/GetAngPaoSetting': signedIn(settings),
      '/Generation/AngPao': signedIn(issue),
      '/Receive/QueryAngPao': signedIn(query),
      '/Receive/AngPao': signedIn(claim),
      '/Record/GetInProgress': signedIn(inProgress),
      '/Record/GetHistory': signedIn(history),
      '/Record/GetAngPaoDetail': signedIn(detail),
      '/Record/ReturnAngPao': signedIn(withdraw),
      '/Record/QueryAngPaoInfo': open<{Code: string}>(({world, body}) => {
        // Answers without a sign-in, so that whoever follows a link can see who sent the packet.
        // The platform's own packets have no sender to show.
        const {issuer} = (byCode(world, body.Code) ?? refuse('E106')).pot.terms;
        return {UserData: issuer ? accountCard(issuer) : null, AngPaoCode: body.Code};
      }),
    },
  },
  files: {
    // A packet's link leads into the app.
    '/angpao/': (code, {world}) =>
      byCode(world, code) && {type: 'text/html', body: `<meta http-equiv="refresh" content="0; url=/?apcode=${code}">`},
  },
};
