import {isSameAmount} from '@/components/money/amount';
import {sameCode} from '@/components/transactions/codeTable';
import {DateUtil, parseDate} from '@/core/basics/dateUtil';
import type {OpenChat} from '@/core/chat/chatRow';
import {API_PATHS} from '@/core/network/apiPaths';
import {platformToday} from '@/core/network/platformClock';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {Writer} from '@/domain/chat/Writer';
import {paymentList, settlePayment} from '@/domain/payment/paymentLists';
import {paymentGuard, type UnsettledPayment} from '@/domain/payment/unsettledPayments';
import {yearQuery, type RedPacketRecordRow} from './redPacketParams';

/** What is paid for, and the chat that it is for. */
export type ChatPacket = {chat: OpenChat; greeting: string; kind: number; count: string; total: string};

/** A packet that was found again tells its own date, and not yet when it expires. */
export type PacketReceipt = Sparse<{RedPacketId: number | string; ExpirationDate: string; CreationDate: string}>;

export const sentPackets = paymentList<ChatPacket, RedPacketRecordRow, PacketReceipt>({
  api: API_PATHS.API_RED_BAG_MY_SEND_RECORD,
  query: () => yearQuery(platformToday().getFullYear()),
  fits: ({RedPackType, Number, TotalAmount}, {kind, count, total}) =>
    sameCode(RedPackType, kind) && isSameAmount(Number, count) && isSameAmount(TotalAmount, total),
  receiptOf: ({Id, CreationDate}) => ({RedPacketId: Id, CreationDate}),
});

const DAY_MS = 86_400_000;

/** A packet that is paid for must reach its chat, whichever screens are open by then. */
export const handToChat =
  ({chat, greeting}: ChatPacket, receipt: PacketReceipt | null): AppThunk =>
  (dispatch, getState) => {
    const days = getState().app.RedPacketConfig?.ExpirationDay ?? 1;
    const expiry = new Date(parseDate(receipt?.CreationDate).getTime() + days * DAY_MS);
    const expireTime = receipt?.ExpirationDate ?? DateUtil.dateFormat(expiry, 'yyyy-MM-dd hh:mm:ss');
    new Writer(chat, dispatch).redPacket({name: greeting, id: String(receipt?.RedPacketId ?? ''), expireTime});
  };

/** For a packet whose answer the app has not lived to see. */
export const resumePacket = (): AppThunk => (dispatch, getState) => {
  const api = API_PATHS.API_RED_BAG_SEND;
  const payment = getState().unsettled[api] as UnsettledPayment<ChatPacket> | undefined;
  const then = (receipt?: PacketReceipt) => receipt && payment && dispatch(handToChat(payment.order, receipt));
  if (payment && !dispatch(paymentGuard(api)).isHeld)
    dispatch(settlePayment({api, list: sentPackets}, payment, {then, loading: false}));
};
