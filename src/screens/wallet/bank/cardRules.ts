import type {BankBaseInfo} from '@/components/bank/bankRecord';
import {APP_CONSTANTS} from '@/core/config/constants';
import type {CurrencyWallet} from '@/core/store/userRecord';

/** An e-wallet whose DuitNow account stands in for a bank account. */
export const isDuitNow = (bank: BankBaseInfo | undefined) => bank?.BankCode === 'TNGMYR';

export const duitNowFirst = (banks: readonly BankBaseInfo[]) => [
  ...banks.filter(isDuitNow),
  ...banks.filter((bank) => !isDuitNow(bank)),
];

/** No bank account is kept in dollars. */
export const cardCurrencies = (wallets: readonly CurrencyWallet[]) =>
  wallets.filter(({Currency}) => Currency !== 'USD');

export const isCardNumber = (number: string) => number.length >= APP_CONSTANTS.BANK_NUMBER_LENGTH_MIN;
