/*
 * Lets users send red packets to one person or a group, claim them and look back on them. `send`
 * runs all its checks, then puts the money into a `Pot` and the packet into the world's list,
 * which the other calls read. `packetOf` guards each call about a single packet, while the yearly
 * records filter the list by the caller. The pot decides the shares and the refund; who may claim,
 * and how often, is decided here.
 */
import {refuse, signedIn, type Area, type SignedInCall} from '../area';
import {groupsOf} from '../chat/groups';
import {HOUR, platformDate} from '../clock';
import {areaState, type Account, type World} from '../world';
import {inCents} from '../money/history';
import {pageOf, type PageQuery} from '../api/paging';
import {checkBalance, checkLargeAmount, checkPin, readAmount, smallestUnit, type CodeFields} from '../money/payment';
import {PacketKind, Pot} from './Pot';
import {RED_PACKET_CONFIG} from '../api/serverConfig';

const SendType = {oneToOne: 1, group: 2};
/**
 * Ids follow from the length of the list: with two packets in it the next is 7003. Nothing may be
 * removed from the list, or an id would be given twice.
 */
const FIRST_ID = 7001;
/**
 * In milliseconds, as the pot's timer and the expiration date both need it.
 */
const LIFE = RED_PACKET_CONFIG.ExpirationDay * 24 * HOUR;

type Addressee = {RedPackSendType: number; ReceiveUserId: string; ReceiveChatGroupId: number};
type ChatPacket = Addressee & {Id: number; Name: string; sender: Account; pot: Pot};

type SendBody = Addressee &
  CodeFields & {
    Number: string | number;
    TotalAmount: string;
    SingleAmount: string;
    RedPackType: number;
    Name: string;
    ServicePassword: string;
  };

/** The newest first. */
export const chatPacketsOf = areaState<ChatPacket[]>(() => []);

/**
 * Membership is looked up at the time of the call, so somebody who has left the group can no
 * longer open its packets.
 */
function mayOpen(world: World, {RedPackSendType, ReceiveUserId, ReceiveChatGroupId}: Addressee, {Code}: Account) {
  if (RedPackSendType === SendType.oneToOne) return ReceiveUserId === Code;
  return groupsOf(world).some(({GroupId, members}) => GroupId === Number(ReceiveChatGroupId) && members.has(Code));
}

function checkLimits({RedPackType, SingleAmount}: SendBody, total: number, count: number, currency: string) {
  const {MinAmount, MaxAmount, SingleMinAmount, SingleMaxAmount, MinNumber, MaxNumber} = RED_PACKET_CONFIG;
  if (!Number.isInteger(count) || count < MinNumber || count > MaxNumber) refuse('E100');
  // Every share needs at least one smallest unit: at 0.01, five shares take 0.05 or more.
  if (total < inCents(count * smallestUnit(currency))) refuse('E255');
  const each = readAmount(SingleAmount, currency);
  // A lucky packet is limited by its total, a regular one by its single share, which times the
  // count must give the total exactly. `inCents` is needed for that: 0.1 * 3 is
  // 0.30000000000000004 in floating point.
  const isWithin =
    RedPackType === PacketKind.lucky
      ? total >= MinAmount && total <= MaxAmount
      : each >= SingleMinAmount && each <= SingleMaxAmount && inCents(each * count) === total;
  if (!isWithin) refuse('E184');
}

function send(call: SignedInCall<SendBody>) {
  const {world, account, body} = call;
  const {RedPackSendType, ReceiveUserId, ReceiveChatGroupId, Name, RedPackType: kind} = body;
  const {Currency} = account;
  checkPin(call, body.ServicePassword);
  const isGroup = RedPackSendType === SendType.group;
  // A sender has to belong to the group; for a single receiver it is enough that the account
  // exists.
  if (isGroup && !mayOpen(world, body, account)) refuse('E147');
  if (!isGroup && !world.accounts.some(({Code}) => Code === ReceiveUserId)) refuse('E107');
  const [total, count] = [readAmount(body.TotalAmount, Currency), Number(body.Number)];
  checkLimits(body, total, count, Currency);
  checkBalance(call, total);
  checkLargeAmount(call, total);

  const packets = chatPacketsOf(world);
  const Id = FIRST_ID + packets.length;
  // `fill` books the total from the sender and starts the timer, so it has to stay behind every
  // check.
  const pot = new Pot(world, {issuer: account, Currency, total, count, kind}).fill(LIFE);
  packets.unshift({Id, Name, sender: account, pot, RedPackSendType, ReceiveUserId, ReceiveChatGroupId});
  return {RedPacketId: Id, ExpirationDate: platformDate(pot.issuedAt + LIFE)};
}

type PacketCall = SignedInCall<{RedPacketId: string | number}>;

/** Only those whom it concerns learn of a packet. */
function packetOf({world, account, body}: PacketCall) {
  const packet = chatPacketsOf(world).find(({Id}) => Id === Number(body.RedPacketId)) ?? refuse('E106');
  // A share keeps its owner concerned, even after leaving the group.
  const isConcerned = packet.sender === account || packet.pot.shareOf(account) || mayOpen(world, packet, account);
  return isConcerned ? packet : refuse('E147');
}

/**
 * `IsExpire` is true for either ending of the pot. A packet whose shares are all claimed has no
 * ending, so it stays false.
 */
const figuresOf = ({Id, pot}: ChatPacket) => ({
  Id,
  RedPackType: pot.terms.kind,
  Currency: pot.terms.Currency,
  TotalAmount: pot.terms.total,
  Number: pot.terms.count,
  ReceiveNumber: pot.shares.length,
  ReceiveAmount: pot.claimed,
  IsExpire: Boolean(pot.ending),
  CreationDate: platformDate(pot.issuedAt),
});

function state(call: PacketCall) {
  const packet = packetOf(call);
  const share = packet.pot.shareOf(call.account);
  return {
    ...figuresOf(packet),
    SurplusNumber: packet.pot.sharesLeft,
    IsReceive: Boolean(share),
    UserReceiveInfo: share && {ReceiveAmount: share.amount},
  };
}

function grab(call: PacketCall) {
  const packet = packetOf(call);
  const {pot} = packet;
  // `Pot.claim` does not look for an earlier share, so this line is what holds each account to
  // one.
  if (pot.shareOf(call.account)) refuse('E292');
  // `packetOf` also lets the sender in, who may look at a packet for somebody else but not claim
  // it.
  if (!mayOpen(call.world, packet, call.account)) refuse('E296');
  return {ReceiveAmount: pot.claim(call.account).amount, Currency: pot.terms.Currency};
}

function detail(call: PacketCall) {
  const packet = packetOf(call);
  const {pot, sender, Name, RedPackSendType} = packet;
  // A receiver sees the date of their own claim. The sender, and anybody without a share, sees
  // that of the payment.
  const ownTransaction = (sender !== call.account && pot.shareOf(call.account)?.transaction) || pot.payment;
  return {
    ...figuresOf(packet),
    RedPacketName: Name,
    RedPackSendType,
    SendFullName: sender.NickName,
    SendUserId: sender.Code,
    SendImage: sender.AvatarImg,
    SendAvatarId: sender.AvatarId,
    SendTransactionFlowNumber: pot.payment?.TransactionFlowNumber,
    RefundAmount: pot.refunded,
    IsReceive: Boolean(pot.shareOf(call.account)),
    ActionDate: ownTransaction?.TransactionDate,
    ReceiveList: pot.shares.map(({account, amount, at, transaction}) => ({
      UserId: account.Code,
      FullName: account.NickName,
      AvatarImg: account.AvatarImg,
      AvatarId: account.AvatarId,
      ReceiveAmount: amount,
      ReceiveDate: platformDate(at),
      ReceiveTransactionFlowNumber: transaction?.TransactionFlowNumber,
    })),
  };
}

/** `ActionYear` is the year's first day. */
type YearCall = SignedInCall<PageQuery & {ActionYear: string}>;

/** The app names the user's currency beside every figure, so packets in another are left out. */
function packetsOfYear({world, account, body}: YearCall) {
  // The year is that of the issue, also for received packets: one issued in December and claimed
  // in January belongs to the old year.
  return chatPacketsOf(world).filter(
    ({pot}) =>
      pot.terms.Currency === account.Currency && `${platformDate(pot.issuedAt).slice(0, 4)}-01-01` === body.ActionYear,
  );
}

/**
 * The totals cover all the rows, not just the page that is returned.
 */
const yearPage = <Row>(rows: Row[], amountOf: (row: Row) => number, query: PageQuery) => ({
  ...pageOf(rows, query),
  Total: rows.length,
  TotalAmount: inCents(rows.reduce((sum, row) => sum + amountOf(row), 0)),
});

function sent(call: YearCall) {
  const own = packetsOfYear(call).filter(({sender}) => sender === call.account);
  return yearPage(own.map(figuresOf), ({TotalAmount}) => TotalAmount, call.body);
}

/**
 * `own` is spread after the figures because both have a `ReceiveAmount`: if 30 has been claimed in
 * all and 10 of it by the caller, the row must say 10.
 */
function received(call: YearCall) {
  const rows = packetsOfYear(call).flatMap((packet) => {
    const share = packet.pot.shareOf(call.account);
    if (!share) return [];
    const own = {ReceiveAmount: share.amount, ReceiveDate: platformDate(share.at)};
    return {...figuresOf(packet), ...own, FullName: packet.sender.NickName};
  });
  return yearPage(rows, ({ReceiveAmount}) => ReceiveAmount, call.body);
}

/** The red packets that are sent into a chat. */
export const chatPacketsArea: Area = {
  api: {
    WalletApi: {
      '/RedPacket/SendRedPacket': signedIn(send),
      '/RedPacket/GetRedPacket': signedIn(state),
      '/RedPacket/RobRedPacket': signedIn(grab),
      '/RedPacket/GetRedPacketReceive': signedIn(detail),
      '/RedPacket/GetMyRedPacketRecord': signedIn(sent),
      '/RedPacket/GetMyReceivedRedPacketRecord': signedIn(received),
    },
  },
};
