import {t} from '@/i18n';

/** Malaysia has several instant channels, of which this is the second. */
export const fastTopUpTitle = (currency: string | null | undefined) =>
  t('page.Wallet_FastIn') + (currency === 'MYR' ? `(${t('page.Common_Channel')}2)` : '');
