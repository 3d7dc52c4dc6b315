import {appRecord} from '@/platform/appRecord';

/** These brands serve currencies with long amounts. */
const LONG_AMOUNT_BRANDS = ['dormek', 'hvxth'];

const INT_CURRENCYS: readonly string[] = ['IDR', 'VND'];
const ARE_CODES: Readonly<Partial<Record<string, 'my' | 'id' | 'th' | 'vi'>>> = {
  60: 'my',
  62: 'id',
  66: 'th',
  84: 'vi',
};

/** Times are in milliseconds. */
export const APP_CONSTANTS = {
  HTTP_TIMEOUT: 60_000,
  /** Within this time a `noRepeat` request is not sent again. */
  HTTP_MIN_REQUEST_TIME: 1000,
  /** After this time another code may be asked for by SMS. */
  SMS_TIMEOUT: 240_000,
  MAX_SAVE_LOGIN_ACCOUNTS: 5,
  PHONE_LENGTH_MIN: 6,
  PHONE_LENGTH_MAX: 15,
  PASSWORD_LENGTH_MIN: 6,
  PASSWORD_LENGTH_MAX: 15,
  UID_LENGTH_MIN: 6,
  UID_LENGTH_MAX: 15,
  REAL_NAME_LENGTH_MAX: 100,
  /** Digits before the decimal point. */
  MONEY_LENGTH_MAX: LONG_AMOUNT_BRANDS.includes(appRecord.name) ? 10 : 8,
  BANK_NUMBER_LENGTH_MIN: 8,
  BANK_NUMBER_LENGTH_MAX: 30,
  PIN_LENGTH: 6,
  ALIAS_LENGTH_MAX: 15,
  MUC_NAME_LENGTH_MAX: 15,
  ANGPAO_CODE_LENGTH_MAX: 15,
  SMS_LENGTH: 6,
  /** Currencies that are shown and sent without decimals. */
  INT_CURRENCYS,
  /** The country key of each phone area code. */
  ARE_CODES,
} as const;
