import type {Payment} from '@/components/pin/PaymentLines';
import {t} from '@/i18n';
import {exact, isAbsent, isIntegerCurrency, plainAmount, type Absent, type Amount} from './amount';
import {inFull, MoneyFormat, type ServiceCharge} from './moneyFormat';
import {NumberUtil} from './numberUtil';

type Rule = ServiceCharge | Absent;

/** The fee of a payment that is never free. Without a currency it keeps two decimals, as the checks want it. */
export const feeFor = ({ServiceCharge}: {ServiceCharge?: Rule}, amount: Amount, currency?: string) =>
  MoneyFormat.calculateTransferCharge({ServiceCharge, amount, freeCount: 0, currency});

/** More than any field takes, and few enough to be counted exactly. */
const MOST_UNITS = 1e15;

type Funds = {balance: Amount; currency: string; ServiceCharge?: Rule};

/** The most that a balance pays together with its fee. One that pays none is given back: its refusal then says why. */
export function allButFee({balance, currency, ServiceCharge}: Funds): string {
  const unit = exact(isIntegerCurrency(currency) ? 1 : 0.01);
  const amountOf = (units: number) => unit.times(units).toFixed();
  const isPayable = (amount: string) =>
    exact(amount)
      .plus(exact(feeFor({ServiceCharge}, amount)))
      .lte(exact(balance));
  // The fee has limits and is cut, so it cannot be reckoned backwards. But it never falls as the amount grows.
  let [affordable, tooMuch] = [0, Math.min(exact(balance).divToInt(unit).toNumber() + 1, MOST_UNITS)];
  while (tooMuch - affordable > 1) {
    const middle = Math.floor((affordable + tooMuch) / 2);
    if (isPayable(amountOf(middle))) affordable = middle;
    else tooMuch = middle;
  }
  return affordable ? amountOf(affordable) : plainAmount(balance);
}

/** All that leaves the wallet, for display. */
export const totalInFull = (amount: Amount | Absent, fee: Amount | Absent, currency: string | Absent) =>
  inFull(exact(amount).plus(exact(fee)).toFixed(), currency);

/** As "0.5%". Empty when the rule takes no share. */
export function feeRateText(rule: Rule): string {
  const percent = exact(rule?.ChargePercentage).times(100);
  return percent.gt(0) ? `${NumberUtil.divisionUtil1(percent.toFixed(), 1)}%` : '';
}

/** As " (1.00 - 50.00)". Empty unless the rule has both limits. */
export function feeLimitsText(rule: Rule, currency: string): string {
  const limits = [rule?.MinCharge, rule?.MaxCharge];
  if (!limits.every((limit) => !isAbsent(limit) && exact(limit).gte(0))) return '';
  return ` (${limits.map((limit) => inFull(limit, currency)).join(' - ')})`;
}

type ChargedPayment = {amount: Amount; fee: Amount; currency: string; ServiceCharge?: Rule};

/** What the PIN keypad shows of a payment with a fee: the total, the fee if there is one, and the rule's rate. */
export function feeLines({amount, fee, currency, ServiceCharge: rule}: ChargedPayment): Payment {
  const rateValue = feeRateText(rule);
  return {
    subCurrency: currency,
    amount: totalInFull(amount, fee, currency),
    extra: exact(fee).gt(0) ? `${t('page.Common_Charge02')}：${currency}` : undefined,
    extraCharge: inFull(fee, currency),
    rate: rateValue && `${t('page.Wallet_Rate_Fee')}：`,
    rateValue,
    rateValueExtra: feeLimitsText(rule, currency),
  };
}
