import {t} from '@/i18n';

/** Malaysia has several instant channels, of which this is the second. */
export const fastTopUpTitle = (currency: string | null | undefined) =>
  currency === 'MYR' ? `${t('page.Wallet_FastIn')}(${t('page.Common_Channel')}2)` : t('page.Wallet_FastIn');
