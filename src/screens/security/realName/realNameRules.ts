import type {BankRecord} from '@/components/bank/bankRecord';
import type {RealNameFlowType} from '@/components/codes/flowTypes';
import {examineStatus, isVerified} from '@/components/codes/realNameGate';
import type {InputRules} from '@/components/form/inputFilter';
import {APP_CONSTANTS} from '@/core/config/constants';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import type {PageName} from '@/core/navigation/pages';
import type {ParamsOf} from '@/core/navigation/params';
import type {RealNameInfo} from '@/domain/realName/realNameParams';

export const RealNameStatus = {VERIFIED: 0, WAITING: 1, FAILED: 2, EXCEPTION: 8, CANCELLED: 10} as const;

export const REAL_NAME_RESULTS = {REFUSED: 'E100', NOT_FOUND: 'E106', UNDER_WAY: 'E169'} as const;

/** The platform holds an application that has not failed, and so takes no other. */
export const isAccepted = (info: RealNameInfo) =>
  isVerified(info) ||
  (examineStatus.includes(info.UserIsRealNameStatus) && info.UserIsRealNameStatus !== RealNameStatus.FAILED);

/** An e-wallet, whose number is a DuitNow id. A saved card of it proves no name. */
export const E_WALLET = 'TNGMYR';

export const NAME_INPUT = {
  isRealName: true,
  fixReg: INPUT_PATTERNS.spaceTrim,
  maxLength: APP_CONSTANTS.REAL_NAME_LENGTH_MAX,
} satisfies InputRules;

export const NUMBER_INPUT = {
  reg: INPUT_PATTERNS.number,
  maxLength: APP_CONSTANTS.BANK_NUMBER_LENGTH_MAX,
  keyboardType: 'number-pad',
} as const;

export const isAccountNumber = (bankNo: string) => bankNo.length >= APP_CONSTANTS.BANK_NUMBER_LENGTH_MIN;

/** What the form by bank account holds. */
export type BankApplication = {realName: string; Currency: string; selBank?: BankRecord; bankNo: string; info: string};

/** In the order in which the platform reads them. */
export const applicationFields = ({realName, info, selBank, bankNo, Currency}: BankApplication, photo?: Blob) => ({
  ...(photo && {RotateFlipType: 0, files: photo}),
  RealName: realName.trim(),
  Information: info.trim(),
  BankCode: selBank?.BankCode,
  BankAccountNo: bankNo,
  BankName: selBank?.BankName,
  Currency,
});

/** The currencies whose banks can vouch for a name. */
export const bankCurrencies = (configured: readonly {Currency: string}[] | null | undefined, own: string) =>
  configured?.length ? configured.filter(({Currency}) => Currency !== 'USD') : [{Currency: own}];

const WAYS_BACK: Partial<Record<RealNameFlowType, PageName | 'top'>> = {
  REAL_NAME_AUTH_WALLET: 'wallet',
  REAL_NAME_AUTH_MY: 'top',
  REAL_NAME_AUTH_TOP: 'top',
  REAL_NAME_AUTH_CURRENCY: 'walletCurrency',
  REAL_NAME_AUTH_ANGPAO_SEND: 'redSend',
  REAL_NAME_AUTH_ANGPAO_RECEIVE: 'redReceive',
  REAL_NAME_AUTH_ANGPAO_RECEIVE_CODE: 'redReceiveCode',
};

/** Where the page after a submit leads: to a route, to the top of the stack, or without either one page back. */
export function wayBack({type, isUID}: ParamsOf<'realNameStatus'>) {
  if (isUID) return undefined;
  return type ? WAYS_BACK[type] : 'top';
}
