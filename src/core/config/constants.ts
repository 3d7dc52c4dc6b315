import {appRecord, type BrandKey} from '@/platform/appRecord';

/** Of an amount, before the decimal point. Some brands serve currencies with long ones. */
const MOST_DIGITS: Record<BrandKey, number> = {
  halvex: 8,
  hvxth: 10,
  kestov: 8,
  dormek: 10,
  pelvar: 8,
  sotrel: 8,
  yexa: 8,
};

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
  MONEY_LENGTH_MAX: MOST_DIGITS[appRecord.name],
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
