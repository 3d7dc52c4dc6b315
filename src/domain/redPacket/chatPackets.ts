import {isSameAmount} from '@/components/money/amount';
import {sameCode} from '@/components/transactions/codeTable';
import {DateUtil, parseDate} from '@/core/basics/dateUtil';
import type {OpenChat} from '@/core/chat/chatRow';
import {closeCards} from '@/core/navigation/navActions';
import type {NavRoute} from '@/core/navigation/navState';
import {mainStack} from '@/core/navigation/navUtil';
import {API_PATHS} from '@/core/network/apiPaths';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {Writer} from '@/domain/chat/Writer';
import {paymentList, type PaymentList} from '@/domain/payment/paymentLists';
import type {PaymentKind} from '@/domain/payment/settlePayments';
import {isMainCurrency} from '@/domain/wallet/walletCalls';
import {yearQuery, type ChatFormParams, type RedPacketRecordRow} from './redPacketParams';

/** What is paid for, and the chat that it is for. */
export type ChatPacket = {
  chat: OpenChat;
  greeting: string;
  /** 2 is a lucky one. */
  kind: 1 | 2;
  count: string;
  /** A lucky packet's total, or a regular one's share. */
  amount: string;
  total: string;
  Currency: string;
};

/** A packet that was found again tells its own date, and not yet when it expires. */
type PacketReceipt = Sparse<{RedPacketId: number | string; ExpirationDate: string; CreationDate: string}>;

const sentPackets = paymentList<ChatPacket, RedPacketRecordRow, PacketReceipt>({
  api: API_PATHS.API_RED_BAG_MY_SEND_RECORD,
  query: (_, day) => yearQuery(day.getFullYear()),
  paging: (Row) => ({Row}),
  fits: ({RedPackType, Number, TotalAmount}, {kind, count, total}) =>
    sameCode(RedPackType, kind) && isSameAmount(Number, count) && isSameAmount(TotalAmount, total),
  receiptOf: ({Id, CreationDate}) => ({RedPacketId: Id, CreationDate}),
});

const NOT_LISTED = {Status: 'E106'};

/** The platform lists those in the main currency alone. Of any other it can't tell, as if it refused. */
const packetsInCurrency: PaymentList<ChatPacket, PacketReceipt> = (packet, question) => (dispatch, getState) => {
  const {user, wallet} = getState();
  const isListed = !wallet.isMainInDoubt && isMainCurrency(getState(), packet.Currency ?? user.Currency);
  if (isListed) dispatch(sentPackets(packet, question));
  else question.failCatch(NOT_LISTED);
};

const DAY_MS = 86_400_000;

const isChatForm = (route: NavRoute): route is NavRoute & {params: ChatFormParams} =>
  route.routeName === 'sendRedPacket' || route.routeName === 'sendRedPacketGroup';

/**
 * A packet that is paid for must reach its chat, whichever screens are open by then. The chat's form closes: under it the
 * packet would go unseen, and be paid once more.
 */
const handToChat =
  ({chat, greeting}: ChatPacket, {RedPacketId, ExpirationDate, CreationDate}: PacketReceipt): AppThunk =>
  (dispatch, getState) => {
    const days = getState().app.RedPacketConfig?.ExpirationDay ?? 1;
    const expiry = new Date(parseDate(CreationDate).getTime() + days * DAY_MS);
    const expireTime = ExpirationDate ?? DateUtil.dateFormat(expiry, 'yyyy-MM-dd hh:mm:ss');
    new Writer(chat, dispatch).redPacket({name: greeting, id: String(RedPacketId), expireTime});
    const forms = mainStack(getState().nav).filter(isChatForm);
    dispatch(closeCards(forms.filter(({params}) => params.chat.id === chat.id).map(({key}) => key)));
  };

/** Without its id nobody could open it. */
export const CHAT_PACKET: PaymentKind<ChatPacket, PacketReceipt> = {
  api: API_PATHS.API_RED_BAG_SEND,
  staysShown: true,
  list: packetsInCurrency,
  show: (packet, receipt) => (receipt?.RedPacketId ? handToChat(packet, receipt) : undefined),
};
