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

/**
 * For a packet whose answer the app has not lived to see. A form settles it before its own, unless it is for the form's
 * chat, and then takes its `next` step: shown there, it would pass for the packet that is about to be paid.
 */
export const resumePacket =
  ({chat, next}: {chat?: OpenChat; next?: () => void} = {}): AppThunk =>
  (dispatch, getState) => {
    const api = API_PATHS.API_RED_BAG_SEND;
    const payment = getState().unsettled[api] as UnsettledPayment<ChatPacket> | undefined;
    if (!payment || payment.order.chat.id === chat?.id || dispatch(paymentGuard(api)).isHeld) return next?.();
    const then = (receipt?: PacketReceipt) => {
      if (receipt) dispatch(handToChat(payment.order, receipt));
      next?.();
    };
    dispatch(settlePayment({api, list: sentPackets}, payment, {then, loading: Boolean(next)}));
  };
