import type {BankCardCellProps} from '@/components/bank/BankCardCell';
import {bankHelper} from '@/components/bank/bankHelper';
import {ProofView} from '@/components/images/ProofCard';
import type {ThemeKey} from '@/core/look/palettes';
import type {OrderParams} from '@/domain/orders/orderParams';
import {t} from '@/i18n';
import {labelOf} from '../labelsAndLimits';
import {isProofPending, isSuccessful, isUsdtTopUp, isUsdtWithdrawal, ORDER_KINDS} from './orderKinds';
import {AmountLine, BankBlock, OwnNameLine, ReasonLine, RemarksLine, Separator} from './orderLines';
import {OrderStatusStyles} from './orderStatusStyles';

type BodyProps = {theme: ThemeKey; order: OrderParams};

const USDT = 'USDT';

const bankOf = ({BankCode, BankName}: OrderParams, channel?: string | null) => ({
  bankIcon: bankHelper.getBank(BankCode, channel),
  bankName: bankHelper.getBankName(BankCode, BankName, channel),
});

type ReceivingBankProps = BodyProps &
  Pick<BankCardCellProps, 'hasCopy' | 'hasAction' | 'isScan' | 'callback'> & {
    /** A transfer needs the account's number and holder; a QR code has them in it. */
    showsAccount: boolean;
  };

/** What to pay to which of the platform's banks. */
export function ReceivingBank({order, showsAccount, ...card}: ReceivingBankProps) {
  const account = showsAccount && {bankNumber: order.BankCard, holder: order.BankAccountName};
  return (
    <>
      <BankBlock label="page.Transfer_Go" currency={order.Currency} {...bankOf(order)} {...account} {...card} />
      <AmountLine
        theme={card.theme}
        label="page.Order_Amount"
        currency={order.Currency}
        amount={order.TransferAmount}
      />
    </>
  );
}

function Payee({theme, order, isSetOff = true}: BodyProps & {isSetOff?: boolean}) {
  return (
    <>
      {isSetOff && <Separator theme={theme} isBelowLine />}
      <OwnNameLine theme={theme} label="page.Transfer_Payee" />
      <ReasonLine theme={theme} order={order} />
    </>
  );
}

function Receipt({theme, order, isPending}: BodyProps & {isPending?: boolean}) {
  return (
    <ProofView
      theme={theme}
      title={labelOf('page.Common_Proof01')}
      address={order.TransactionVoucher}
      isPending={isPending}
      style={OrderStatusStyles.proof}
    />
  );
}

/** A bank or scan top-up whose proof has been sent. */
export function ProvenTopUpBody({showsAccount, ...body}: BodyProps & {showsAccount: boolean}) {
  const isPending = isProofPending(body.order);
  return (
    <>
      <ReceivingBank {...body} showsAccount={showsAccount} />
      <Receipt {...body} isPending={isPending} />
      <Payee {...body} isSetOff={isPending || Boolean(body.order.TransactionVoucher)} />
    </>
  );
}

export function FastTopUpBody({theme, order}: BodyProps) {
  const {Currency, TotalAmount, TransferAmount} = order;
  const isUsdt = isUsdtTopUp(order);
  const payer = isUsdt
    ? {bankIcon: bankHelper.getBank(USDT), bankName: t('page.Wallet_In_USDT')}
    : bankOf(order, order.PaymentPlatform);
  return (
    <>
      <BankBlock theme={theme} label="page.Transfer_From" currency={Currency} {...payer} />
      {isUsdt ? (
        <>
          <AmountLine theme={theme} label="page.Wallet_In_Recharge" currency={USDT} amount={TotalAmount} />
          <AmountLine theme={theme} label="page.Wallet_Out_Receive" currency="USD" amount={TransferAmount} />
        </>
      ) : (
        <AmountLine theme={theme} label="page.Order_Amount" currency={Currency} amount={TotalAmount} />
      )}
      <Payee theme={theme} order={order} />
    </>
  );
}

export function QrTopUpBody({theme, order}: BodyProps) {
  return (
    <>
      <BankBlock
        theme={theme}
        label="page.Order_TopUpWay"
        currency={order.Currency}
        bankIcon={bankHelper.getBank('QRPAY')}
        bankName={ORDER_KINDS.transferQRInStatus.title(order)}
      />
      <AmountLine theme={theme} label="page.Order_Amount" currency={order.Currency} amount={order.TransferAmount} />
      <Payee theme={theme} order={order} />
    </>
  );
}

export function WithdrawalBody({theme, order}: BodyProps) {
  const isUsdt = isUsdtWithdrawal(order);
  const isPaidInUsdt = isUsdt && isSuccessful(order);
  const payee = isUsdt
    ? {bankIcon: bankHelper.getBank(USDT), bankName: order.Account, usdtAddress: order.Address, isUSDWithDraw: true}
    : bankOf(order);
  const money = {theme, currency: order.Currency};
  return (
    <>
      <BankBlock
        {...money}
        {...payee}
        label="page.Transfer_Pay"
        bankNumber={order.BankCard}
        holder={order.BankAccountName}
      />
      <AmountLine {...money} label="page.Wallet_Out_Amount" amount={order.TotalAmount} />
      <AmountLine {...money} label="page.Common_Charge02" amount={order.ServiceCharge ?? 0} tone="red" />
      <AmountLine {...money} label="page.Wallet_Out_Receive" amount={order.TransferAmount} />
      <Separator theme={theme} isBelowLine />
      <OwnNameLine theme={theme} label="page.Transfer_Payer" />
      <ReasonLine theme={theme} order={order} />
      {isPaidInUsdt && (
        <>
          <Separator theme={theme} isBelowLine />
          <RemarksLine theme={theme} remarks={order.Remarks} />
        </>
      )}
      {isPaidInUsdt && !!order.UploadedS3 && (
        <>
          <Separator theme={theme} isBelowLine />
          <Receipt theme={theme} order={order} />
        </>
      )}
    </>
  );
}
