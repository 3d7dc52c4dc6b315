import {isSameAmount, type Amount} from '@/components/money/amount';
import {feeFor} from '@/components/money/feeLines';
import type {ServiceCharge} from '@/components/money/moneyFormat';
import {sameCode, type Code} from '@/components/transactions/codeTable';
import {TRANSFER_RECORD_TYPES, TransactionCategory, TransactionType} from '@/components/transactions/transactionTypes';
import {API_PATHS, type ApiPath} from '@/core/network/apiPaths';
import {callApi} from '@/core/network/callApi';
import {withOrderToken, type RenewOr} from '@/core/network/orderToken';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {presentFields} from '@/core/store/presentFields';
import type {AppThunk} from '@/core/store/state';
import type {Sparse} from '@/core/store/userRecord';
import {CREDIT_CHANGES} from '@/domain/credit/creditParams';
import type {OrderDetail} from '@/domain/orders/orderParams';
import {doRecordApply} from '@/domain/orders/orderRouting';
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
import {followPayments, type PaymentKind} from './settlePayments';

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

/** Its answer is empty. */
const withdrawal = (api: ApiPath): PaymentKind<WithdrawalOrder, Receipt> => ({
  api,
  list: walletPayments([TransactionType.CashWithdrawal], {
    fits: (movement, {amount}) => movesAmount(movement, amount),
    receiptOf,
  }),
  /**
   * The withdrawal stands whether or not its order can be read: without it the result page tells what is known. A toast
   * about the order or the balance would read as its failure.
   */
  show:
    ({Currency, amount, fee}, _, open): AppThunk =>
    (dispatch) => {
      const question = {TransactionCategory: TransactionCategory.Withdrawal, Currency};
      const known = {
        TransactionType: TransactionCategory.Withdrawal,
        Currency,
        TransferAmount: amount,
        ServiceCharge: fee,
      };
      const confirm = (order?: OrderDetail | null) => {
        // By now another may be the newest.
        open('transferStatus', order && isSameAmount(order.TransferAmount ?? amount, amount) ? order : known);
      };
      const read = (renewOr: RenewOr) =>
        dispatch(doRecordApply(question, {loading: false, success: confirm, failCatch: renewOr(() => confirm())}));
      dispatch(withOrderToken(read, {tokenFailCatch: () => confirm()}));
    },
});

export const BANK_WITHDRAWAL = withdrawal(API_PATHS.API_WITHDRAW);
export const USDT_WITHDRAWAL = withdrawal(API_PATHS.API_WITHDRAW_USDT);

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
export const followAllPayments = (): AppThunk => (dispatch) =>
  [
    followPayments(TRANSFER),
    followPayments(CASH_IN),
    followPayments(EXCHANGE),
    followPayments(BANK_WITHDRAWAL),
    followPayments(USDT_WITHDRAWAL),
    followPayments(CREDIT_CHANGE),
    followPayments(NEW_PLAYER),
    followPayments(LINK_PACKET),
    followPayments(CHAT_PACKET),
  ].forEach((follow) => dispatch(follow));
