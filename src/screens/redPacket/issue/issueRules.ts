import {isAbsent, type Amount} from '@/components/money/amount';
import {feeFor} from '@/components/money/feeLines';
import {inFull, MoneyFormat, type ServiceCharge} from '@/components/money/moneyFormat';
import {NumberUtil} from '@/components/money/numberUtil';
import {UNNAMED_USER_TYPE} from '@/core/config/userTypes';
import type {Sparse} from '@/core/store/userRecord';
import {isPayable} from '@/domain/payment/amountToSend';
import type {Thresholds} from '@/domain/payment/largeAmount';
import {fillText, t, type TextKey} from '@/i18n';
import {CASH, isLucky, totalOf, type Kind} from '../packetKinds';

/** What the platform allows and charges, in one currency. */
export type AngPaoSetting = Thresholds &
  Sparse<{
    CashBalance: Amount;
    /** The default greeting. */
    Blessings: string;
    ServiceCharge: ServiceCharge;
    /** `ExpireIn` is in hours. */
    Setting: Sparse<{ReceiveNumLimit: number; MinAmount: Amount; ExpireIn: number}>;
    IsSettingServicePassWord: boolean;
    IsRealNameAuth: boolean;
  }>;

/** What goes with the money. */
export type IssueOptions = {ReceiveObject: number; BlessingWords: string; IsAllowedDetail: boolean};

/** The form as it stood when Send was pressed. `amount` is a lucky packet's total, or a regular one's share. */
export type IssueOrder = IssueOptions & {kind: Kind; Currency: string; count: string; amount: string};

const AUDIENCES: {value: number; title: TextKey; isForAll: boolean}[] = [
  {value: 0, title: 'page.Common_All', isForAll: true},
  {value: 1, title: 'page.AngPao_Send_Recommond', isForAll: true},
  {value: 2, title: 'page.AngPao_Send_Agent', isForAll: false},
  {value: 3, title: 'page.AngPao_Send_Player', isForAll: true},
  {value: 4, title: 'page.AngPao_Send_Sub', isForAll: false},
];

/** The groups of receivers that a user may choose among. */
export const audiencesOf = (userType: number) =>
  AUDIENCES.filter(({isForAll}) => isForAll || userType === UNNAMED_USER_TYPE);

export const greetingOf = (typed: string, Blessings: AngPaoSetting['Blessings']) =>
  typed || Blessings || t('page.Red_Info_Default');

/** The most that the amount field takes. A balance that is not known limits nothing. */
export const ceilingOf = (kind: Kind, count: string, {CashBalance: balance}: AngPaoSetting) =>
  isAbsent(balance) || isLucky(kind) || !(Number(count) > 0) ? balance : NumberUtil.divisionUtil1(balance, count);

export const canSend = (count: string, amount: string, currency: string) =>
  isPayable(amount, currency) && Number(count) > 0;

export function costOf(order: IssueOrder, setting: AngPaoSetting) {
  const amount = totalOf(order);
  return {amount, fee: feeFor(setting, amount)};
}

/** The body of the request, but for what authorises it. */
export function issueFields(order: IssueOrder, {Blessings}: AngPaoSetting) {
  const {kind, Currency, count, ReceiveObject, IsAllowedDetail} = order;
  const amount = MoneyFormat.formatMoneyUpload(order.amount, Currency);
  return {
    AngPaoType: kind,
    ...(isLucky(kind) ? {TotalAmount: amount, IsAllowedDetail} : {SingleAmount: amount}),
    BalanceType: CASH,
    Number: count,
    Currency,
    ReceiveObject,
    BlessingWords: greetingOf(order.BlessingWords, Blessings),
  };
}

/** The `Data` of the refusal "E293". */
export type MissedLimit = Sparse<{Type: number; Currency: string; Amount: Amount}> | null;

const LIMIT_TEXTS: Partial<Record<string, [lucky: TextKey, regular: TextKey]>> = {
  1: ['page.AngPao_Limit_Min', 'page.AngPao_Limit_Single_Min'],
  2: ['page.AngPao_Limit_Max', 'page.AngPao_Limit_Single_Max'],
  3: ['page.AngPao_Limit_Min_One', 'page.AngPao_Limit_Min_One'],
};

/** Empty for a limit that the app does not know. */
export function missedLimitText(kind: Kind, limit: MissedLimit | undefined): string {
  const key = LIMIT_TEXTS[String(limit?.Type)]?.[isLucky(kind) ? 0 : 1];
  if (!key || !limit?.Currency) return '';
  const {Currency, Amount} = limit;
  return fillText(t(key), {$VALUE$: `${Currency} ${inFull(Amount, Currency)}`});
}
