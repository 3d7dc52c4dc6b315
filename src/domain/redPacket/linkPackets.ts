import {isSameAmount, type Amount} from '@/components/money/amount';
import type {ServiceCharge} from '@/components/money/moneyFormat';
import {sameCode} from '@/components/transactions/codeTable';
import {API_PATHS} from '@/core/network/apiPaths';
import {presentFields} from '@/core/store/presentFields';
import type {Sparse} from '@/core/store/userRecord';
import {paymentList} from '@/domain/payment/paymentLists';
import type {PaymentKind} from '@/domain/payment/settlePayments';
import type {AngPaoRecord} from './redPacketParams';

/** `Url` is the packet's whole link. */
export type SharedAngPao = Sparse<{Url: string; Code: string; BlessingWords: string}>;

/** The body of the request, but for what authorises it, and what the keypad says of the cost. */
export type LinkPacket = {
  AngPaoType: number;
  TotalAmount?: string;
  SingleAmount?: string;
  IsAllowedDetail?: boolean;
  BalanceType: number;
  Number: string;
  Currency: string;
  ReceiveObject: number;
  BlessingWords: string;
} & {total: string; fee: Amount; ServiceCharge?: ServiceCharge | null};

/** A packet that is shared by link or code. Without its code nobody could claim it. */
export const LINK_PACKET: PaymentKind<LinkPacket, SharedAngPao> = {
  api: API_PATHS.API_ANGPAO_GENERATION,
  /** The packets that are still on offer. */
  list: paymentList<LinkPacket, AngPaoRecord, SharedAngPao>({
    api: API_PATHS.API_ANGPAO_RECORD_PROINGRESS,
    query: () => ({}),
    paging: (Row) => ({Row}),
    fits: (packet, {AngPaoType, Number, Currency, total}) =>
      sameCode(packet.AngPaoType, AngPaoType) &&
      isSameAmount(packet.Number, Number) &&
      packet.Currency === Currency &&
      isSameAmount(packet.TotalAmount, total),
    receiptOf: ({Code, BlessingWords}, {Url}) => ({Code, BlessingWords, Url: `${Url ?? ''}${Code ?? ''}`}),
  }),
  show: (packet, receipt, open) =>
    receipt?.Code ? () => open('redSendStatus', {...packet, ...presentFields(receipt)}) : undefined,
};
