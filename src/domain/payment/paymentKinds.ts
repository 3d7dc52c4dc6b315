import {isSameAmount, type Amount} from '@/components/money/amount';
import {feeFor} from '@/components/money/feeLines';
import type {ServiceCharge} from '@/components/money/moneyFormat';
import {NumberUtil} from '@/components/money/numberUtil';
import {sameCode, type Code} from '@/components/transactions/codeTable';
import {TRANSFER_RECORD_TYPES, TransactionCategory, TransactionType} from '@/components/transactions/transactionTypes';
import {API_PATHS} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {presentFields} from '@/core/store/presentFields';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import {CHAT_PACKET} from '@/domain/redPacket/chatPackets';
import {LINK_PACKET} from '@/domain/redPacket/linkPackets';
import type {KioskAccount, Payee, Quote} from '@/domain/wallet/walletParams';
import type {Thresholds} from './largeAmount';
import {
  creditPayments,
  LIST_PATIENCE_MS,
  movesAmount,
  receiptOf,
  walletPayments,
  type PaymentList,
} from './paymentLists';
import {followPayments, type PaymentKind, type PaymentPath} from './settlePayments';

// What is being paid is kept on the phone until its end is known, so a newer version must still read these orders.

type Receipt = Sparse<{FlowNumber: string; Date: string}>;
type CreditReceipt = Sparse<{FlowNumber: string; DateTime: string}>;

/** `ServiceCharge` is the fee itself here. */
type TransferReceipt = Receipt & Sparse<{Amount: Amount; ServiceCharge: Amount}>;

/** `SourceAmount` is without the fee, `ServiceCharge`. */
type ExchangeReceipt = Receipt &
  Sparse<{SourceAmount: Amount; ServiceCharge: Amount; TargetAmount: Amount; ExchangeRate: number}>;

/** The password stands in the answer alone. */
type CreatedPlayer = Sparse<{UID: string; Pwd: string}>;

type KioskPlayer = Pick<KioskAccount, 'Name' | 'PlatformUserId'>;

declare module '@/core/navigation/params' {
  interface RouteParams {
    transferResult: Payee & TransferReceipt & {Currency: string};
    transferQzStatus: Receipt & KioskPlayer & {CashIn: string; Currency?: string | null};
    transferCurrencyStatus: ExchangeReceipt & Pick<Quote, 'SourceCurrency' | 'TargetCurrency' | 'MinFaceValue'>;
    /** `Amount` has no sign. */
    C_TransferResult: CreditReceipt & {type: number; FullName: string; Amount: string};
    C_AddCreditPlayerSuccess: {result: CreatedPlayer};
  }
}

/** What the server says of a transfer to this payee in one currency. */
export type TransferTerms = Thresholds &
  Sparse<{
    IsSettingServicePassWord: boolean;
    AccountBalance: Amount;
    ServiceCharge: ServiceCharge;
    UserId: string | number;
    NickName: string;
  }>;

export type TransferOrder = {Currency: string; terms: TransferTerms; amount: string; payee: Payee};

export const TRANSFER: PaymentKind<TransferOrder, TransferReceipt> = {
  api: API_PATHS.API_TRANSFER_AMOUNT,
  list: walletPayments(TRANSFER_RECORD_TYPES, {
    fits: (movement, {terms, amount}) =>
      sameCode(movement.ReceiverUserId, terms.UserId) && movesAmount(movement, amount),
    receiptOf,
  }),
  show:
    ({Currency, terms, amount, payee}, receipt, open) =>
    () => {
      const paid = {Amount: amount, ServiceCharge: feeFor(terms, amount, Currency), ...presentFields(receipt)};
      open('transferResult', {...payee, ...paid, NickName: terms.NickName || payee.NickName, Currency});
    },
};

export type CashInOrder = KioskPlayer & {QrDesc: string; Currency: string; CashIn: string};

const kioskPayments = walletPayments<CashInOrder, Receipt>([TransactionType.ExternalPlatformTransfer], {
  // The kiosk's payouts stand on the same list.
  fits: ({AddedBalanceText}, {CashIn}) => isSameAmount(AddedBalanceText, `-${CashIn}`),
  receiptOf,
});

export const CASH_IN: PaymentKind<CashInOrder, Receipt> = {
  api: API_PATHS.API_TRANSFER_AMOUNT_QZ,
  // The request names no currency: it is paid from whichever is the main one by then.
  list: (_, question) => kioskPayments({}, question),
  show:
    ({Name, PlatformUserId, Currency, CashIn}, receipt, open) =>
    () =>
      open('transferQzStatus', {...receipt, Name, PlatformUserId, Currency, CashIn}),
};

/** It is listed in `Currency`. */
export type ExchangeOrder = Quote & {Amount: string; TargetAmount: string; Currency: string};

export const EXCHANGE: PaymentKind<ExchangeOrder, ExchangeReceipt> = {
  api: API_PATHS.API_TRANSFER_EXCHANGE,
  list: walletPayments([TransactionType.WALLET_EXCHANGE], {
    // The record keeps what was given at the head of `Reference`.
    fits: ({SourceCurrency, Reference}, order) =>
      SourceCurrency === order.SourceCurrency && isSameAmount(Reference?.split('|')[0], order.Amount),
    receiptOf,
  }),
  show: (order, receipt, open) => () => {
    const {SourceCurrency, TargetCurrency, Amount: SourceAmount, TargetAmount, ExchangeRate, MinFaceValue} = order;
    const ServiceCharge = feeFor(order, SourceAmount, SourceCurrency);
    const exchanged = {SourceAmount, ServiceCharge, TargetAmount, ExchangeRate, ...presentFields(receipt)};
    open('transferCurrencyStatus', {...exchanged, SourceCurrency, TargetCurrency, MinFaceValue});
  },
};

export type WithdrawalOrder = {Currency: string; amount: string; fee: string};

/** To a bank or in USDT: both stand on one list, which doesn't tell them apart. The answer is empty. */
export const WITHDRAWAL: PaymentKind<WithdrawalOrder, Receipt> = {
  api: API_PATHS.API_WITHDRAW,
  list: walletPayments([TransactionType.CashWithdrawal], {
    // With its fee or without.
    fits: (movement, {amount, fee}) =>
      movesAmount(movement, amount) || movesAmount(movement, NumberUtil.safePlus(amount, fee)),
    receiptOf,
  }),
  /** The page reads the order by itself. */
  show:
    ({Currency, amount: TransferAmount, fee: ServiceCharge}, _, open) =>
    () =>
      open('transferStatus', {
        ...{Currency, TransferAmount, ServiceCharge},
        TransactionType: TransactionCategory.Withdrawal,
      }),
};

/** `type` is one of `CREDIT_CHANGES`; `Amount` has no sign. */
export type CreditOrder = {UserId: string; FullName: string; type: number; Amount: string};

export const CREDIT_CHANGE: PaymentKind<CreditOrder, CreditReceipt> = {
  api: API_PATHS.API_PLAYER_CREDIT_CHANGE,
  list: creditPayments({
    fits: (movement, {UserId, type, Amount}) => {
      const player = type === CREDIT_CHANGES.topUp ? movement.ReceiverUserId : movement.PaymentUserId;
      return sameCode(player, UserId) && movesAmount(movement, Amount);
    },
    receiptOf: ({TransactionFlowNumber: FlowNumber, TransactionDate: DateTime}) => ({FlowNumber, DateTime}),
  }),
  show:
    ({FullName, type, Amount}, receipt, open) =>
    () => {
      emitDeviceEvent(DEVICE_EVENTS.CREDIT_CONTACTS_REFRESH_EVENT);
      open('C_TransferResult', {...receipt, FullName, type, Amount});
    },
};

export type NewPlayer = {RegId: string; FullName: string; AvatarId: number; Amount: string};

/** No list tells of new players, but that of all shows who exists. */
const players: PaymentList<NewPlayer, CreatedPlayer> =
  (_, {then, failCatch, loading}) =>
  (dispatch) => {
    const entryOf = ({UserId, UID}: Sparse<{UserId: Code; UID: string}>) => ({
      id: Number(UserId),
      at: NaN,
      receipt: {UID},
      fits: ({RegId}: NewPlayer) => UID?.toUpperCase() === RegId.toUpperCase(),
    });
    dispatch(
      callApi<Sparse<{List: Parameters<typeof entryOf>[0][]}> | null>({
        api: API_PATHS.API_GET_CREDIT_PLAYER_LIST,
        success: (answer) => then((answer?.List ?? []).map(entryOf)),
        patience: LIST_PATIENCE_MS,
        failCatch,
        loading,
      }),
    );
  };

export const NEW_PLAYER: PaymentKind<NewPlayer, CreatedPlayer> = {
  api: API_PATHS.API_CREDIT_CREATE_PLAYER,
  list: players,
  show: (player, result, open) => (dispatch) => {
    dispatch({type: ACTION_TYPES.APP_CREDIT_ADD_PLAYER, payload: {...result, ...player}});
    emitDeviceEvent(DEVICE_EVENTS.CREDIT_CONTACTS_REFRESH_EVENT);
    open('C_AddCreditPlayerSuccess', {result: result ?? {}});
  },
};

/** For the start of a session, and whenever the network may be back. */
export const followAllPayments = (): AppThunk => (dispatch) => {
  const following: Record<PaymentPath, AppThunk> = {
    [API_PATHS.API_TRANSFER_AMOUNT]: followPayments(TRANSFER),
    [API_PATHS.API_TRANSFER_AMOUNT_QZ]: followPayments(CASH_IN),
    [API_PATHS.API_TRANSFER_EXCHANGE]: followPayments(EXCHANGE),
    [API_PATHS.API_WITHDRAW]: followPayments(WITHDRAWAL),
    [API_PATHS.API_PLAYER_CREDIT_CHANGE]: followPayments(CREDIT_CHANGE),
    [API_PATHS.API_CREDIT_CREATE_PLAYER]: followPayments(NEW_PLAYER),
    [API_PATHS.API_ANGPAO_GENERATION]: followPayments(LINK_PACKET),
    [API_PATHS.API_RED_BAG_SEND]: followPayments(CHAT_PACKET),
  };
  Object.values(following).forEach((follow) => dispatch(follow));
};
