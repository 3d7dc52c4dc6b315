import type {SavedBankCard} from '@/components/bank/bankRecord';
import {exact} from '@/components/money/amount';
import {feeLimitsText, feeRateText} from '@/components/money/feeLines';
import {inFull, MoneyFormat} from '@/components/money/moneyFormat';
import {StringUtil} from '@/components/validation/stringUtil';
import type {ParamsOf} from '@/core/navigation/params';
import {isPayable} from '@/domain/payment/amountToSend';
import {t} from '@/i18n';
import type {Tip} from '../TipLine';

export type WithdrawalRules = ParamsOf<'transferOutUSDT'>;

/** What is about to be withdrawn: both as the server takes them. */
export type Withdrawal = {amount: string; fee: string};

const UNLIMITED = -1;

export const feeOf = ({ServiceCharge, FreeWithdrawalCount, Currency}: WithdrawalRules, amount: string) =>
  MoneyFormat.calculateTransferCharge({ServiceCharge, amount, freeCount: FreeWithdrawalCount, currency: Currency});

/** The most that the amount field takes. */
export function ceilingOf({AccountBalance, WithdrawalMaxAmount}: WithdrawalRules) {
  if (Number(AccountBalance) < 0) return 0;
  return (WithdrawalMaxAmount ?? UNLIMITED) === UNLIMITED ? AccountBalance : WithdrawalMaxAmount;
}

export function allowsAmount(rules: WithdrawalRules, amount: string) {
  const {Currency, WithdrawalMinAmount: min, WithdrawalMaxAmount, PerDayUpperLimitWithdrawal, WithdrawalCount} = rules;
  const isBlocked = [WithdrawalMaxAmount, PerDayUpperLimitWithdrawal, WithdrawalCount].includes(0);
  return isPayable(amount, Currency) && !isBlocked && exact(amount).gte(min ?? 0);
}

function countTip(free: number, left: number): Tip | false {
  if (free === 0 || left === 0) return left >= 0 && {label: 'page.Wallet_Residue_Time', value: String(left)};
  const value = free === UNLIMITED ? t('page.Wallet_Times_Unlimited') : `${free} ${t('page.Common_Times')}`;
  return {label: 'page.Wallet_Residue_Time_Free', value};
}

/** The rules that are in force, as the form lists them. */
export function tipsOf(rules: WithdrawalRules): Tip[] {
  const {ServiceCharge, Currency} = rules;
  const min = Math.max(rules.WithdrawalMinAmount ?? 0, 0);
  const max = rules.WithdrawalMaxAmount ?? UNLIMITED;
  const daily = rules.PerDayUpperLimitWithdrawal ?? UNLIMITED;
  const rate = feeRateText(ServiceCharge);
  const show = (amount: number) => inFull(amount, Currency);
  const tips: (Tip | false)[] = [
    countTip(rules.FreeWithdrawalCount ?? UNLIMITED, rules.WithdrawalCount ?? UNLIMITED),
    rate !== '' && {label: 'page.Common_Charge02', value: rate, note: feeLimitsText(ServiceCharge, Currency ?? '')},
    min > 0 && max === UNLIMITED && {label: 'page.Wallet_Out_Limit_Low', value: show(min)},
    max >= 0 && {label: 'page.Wallet_Out_Limit', value: max === 0 ? show(0) : `${show(min)} - ${show(max)}`},
    daily !== UNLIMITED && {label: 'page.Wallet_Out_Linimt_Day', value: show(daily)},
    {label: 'page.Common_Current_Balance', value: inFull(rules.AccountBalance, Currency), isPlain: true},
  ];
  return tips.filter((tip) => tip !== false);
}

/** The cards in the verified name come first. Where a name counts, only such a card is chosen from the start. */
export function offeredCards(BankList: readonly SavedBankCard[], RealName: string, needsName: boolean) {
  const isOwn = ({BankAccountName}: SavedBankCard) => StringUtil.realNamePare(RealName, BankAccountName);
  const cards = [...BankList.filter(isOwn), ...BankList.filter((card) => !isOwn(card))];
  return {cards, first: RealName || needsName ? cards.find(isOwn) : cards[0]};
}

const ADDRESS_LENGTH = 40;
/** The prefix of these addresses comes on top of their forty digits. */
const HEXADECIMAL_PREFIX = /^0x/i;

export const isTooLongAddress = (address: string) => address.replace(HEXADECIMAL_PREFIX, '').length > ADDRESS_LENGTH;
