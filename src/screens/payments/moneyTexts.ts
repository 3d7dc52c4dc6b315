import type {Absent, Amount} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {Toast} from '@/core/overlay/Toast';
import type {Sparse} from '@/core/store/userRecord';
import {resultText, t, type TextKey} from '@/i18n';

export const labelOf = (key: TextKey) => `${t(key)}：`;

/** Never abbreviated: these pages state what is paid. */
export const inFull = (amount: Amount | Absent, currency: string | Absent) =>
  MoneyFormat.formatMoneyShow(amount, currency, false);

/** What the server adds when it refuses an amount. */
export type BrokenLimit = Sparse<{Amount: Amount}> | null;

/** The texts of these codes end where the limit belongs. */
export function showBrokenLimit(code: string, limit: BrokenLimit | undefined, currency: string | Absent) {
  Toast.showError({title: resultText(code) + (MoneyFormat.formatMoneyUpload(limit?.Amount, currency) ?? '')});
}
