import type {Absent, Amount} from '@/components/money/amount';
import {MoneyFormat} from '@/components/money/moneyFormat';
import {Toast} from '@/core/overlay/Toast';
import type {Sparse} from '@/core/store/userRecord';
import {t, type TextKey} from '@/i18n';

export const labelOf = (key: TextKey) => `${t(key)}：`;

export type LimitCode = 'E190' | 'E192' | 'E219';

/** What the server adds when it refuses an amount. */
export type BrokenLimit = Sparse<{Amount: Amount}> | null;

/** The texts of these codes end where the limit belongs, and mean nothing without one. */
export function showBrokenLimit(code: LimitCode, limit: BrokenLimit | undefined, currency: string | Absent) {
  const amount = MoneyFormat.formatMoneyUpload(limit?.Amount, currency);
  Toast.showError({title: amount ? t(`http.${code}`) + amount : t('http.E184')});
}
