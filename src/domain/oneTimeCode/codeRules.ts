import {API_PATHS, type ApiPath} from '@/core/network/apiPaths';
import type {VerifyFlow} from '@/core/store/serverConfig';

/** Where a code goes. The numbers are the sides of the channel switch. */
export const Channel = {PHONE: 0, EMAIL: 1} as const;
export type ChannelIndex = (typeof Channel)[keyof typeof Channel];

export type ByChannel<Value> = readonly [phone: Value, email: Value];

/** Whom a request names: the user, or at registration the referrer. */
export type CodeOwner = {UID: string; UserId: string | number};

/** What tells the code requests of one screen from those of another. */
export type CodeRules = {
  paths: ByChannel<ApiPath>;
  /** Where another puzzle is asked for. Without them the code's own paths are asked again. */
  refreshPaths?: ByChannel<ApiPath>;
  /** What a request carries between the contact and `SendId`. */
  fields?: (owner: CodeOwner) => ByChannel<object>;
  /** The member of `VerifyConfig` that may allow one channel only. */
  config?: VerifyFlow;
  /** The screen has no other channel. */
  only?: ChannelIndex;
  /** The code goes to a contact that the account has, not to a typed one. */
  isBound?: boolean;
  /** Choosing a contact that the account lacks holds the submit back until the code is edited. */
  refusalBlocksSubmit?: boolean;
  /** The error notice outlasts a change of channel. */
  keepsError?: boolean;
  /** The main server's older paths, which know neither `SendId` nor the puzzle. */
  isUntagged?: boolean;
  /** The wait before another code, in place of the channel's own. */
  resendSeconds?: number;
};

const IDENTITY = {
  refreshPaths: [API_PATHS.API_VERIFY_SMS_REFRESH, API_PATHS.API_VERIFY_SMS_EMAIL_REFRESH],
  fields: ({UID}) => [{UID, SendType: 4}, {SendType: 4}],
  isBound: true,
} satisfies Partial<CodeRules>;

const RECOVERY = {
  refreshPaths: [API_PATHS.API_FORGET_SMS_REFRESH, API_PATHS.API_FORGET_SMS_EMAIL_REFRESH],
  keepsError: true,
} satisfies Partial<CodeRules>;

const NEW_CONTACT = {
  paths: [API_PATHS.API_PHONE_CHNAGE_SMS, API_PATHS.API_EMAIL_CHANGE_SMS],
  refreshPaths: [API_PATHS.API_PHONE_CHNAGE_SMS_REFRESH, API_PATHS.API_EMAIL_CHANGE_SMS_REFRESH],
  fields: ({UserId}) => [{SendType: 1, UserId}, {SendType: 1}],
} satisfies CodeRules;

const PIN = {...IDENTITY, paths: [API_PATHS.API_RESET_SMS, API_PATHS.API_RESET_SMS_EMAIL]} satisfies CodeRules;

const ACCOUNT_STEP = {
  ...IDENTITY,
  paths: [API_PATHS.API_VERIFY_SMS_BANK_ADD, API_PATHS.API_VERIFY_SMS_EMAIL_BANK_ADD],
} satisfies CodeRules;

export const CODE_RULES = {
  bindDevice: {
    ...IDENTITY,
    paths: [API_PATHS.API_LOGIN_VERIFY_SMS, API_PATHS.API_LOGIN_VERIFY_SMS_EMAIL],
    fields: ({UID}) => [{SendType: 4, UID}, {SendType: 2}],
  },
  bindContact: {...NEW_CONTACT, paths: [API_PATHS.API_LOGIN_PHONE_BIND_SMS, API_PATHS.API_LOGIN_EMAIL_BIND_SMS]},

  register: {
    paths: [API_PATHS.API_REGISTER_SMS, API_PATHS.API_REGISTER_SMS_EMAIL],
    fields: ({UserId}) => [{UserId}, {UserId}],
    config: 'Register',
  },
  registerVerify: {
    paths: [API_PATHS.API_SEND_SMS, API_PATHS.API_SEND_SMS_EMAIL],
    fields: NEW_CONTACT.fields,
    isUntagged: true,
  },

  forgetPassword: {
    ...RECOVERY,
    paths: [API_PATHS.API_FORGET_SMS, API_PATHS.API_FORGET_SMS_EMAIL],
    config: 'ForgetPassword',
  },
  forgetUid: {
    ...RECOVERY,
    paths: [API_PATHS.API_FORGET_SMS_UID, API_PATHS.API_FORGET_SMS_EMAIL_UID],
    config: 'ForgetUID',
  },

  largeAmount: {
    ...IDENTITY,
    paths: [API_PATHS.API_LARGE_VERIFY_SMS, API_PATHS.API_LARGE_VERIFY_SMS_EMAIL],
    config: 'LargeAmountVerification',
  },
  pinReset: {...PIN, config: 'ChangePaymentPassword'},
  pinForget: PIN,
  bankAdd: {...ACCOUNT_STEP, config: 'BankAccountVerification'},
  /** Every other step that the code-verification page guards. */
  accountStep: ACCOUNT_STEP,

  phoneChange: {
    ...IDENTITY,
    paths: [API_PATHS.API_VERIFY_SMS_PHONE_CHANEGE, API_PATHS.API_VERIFY_SMS_PHONE_CHANEGE_EMAIL],
    config: 'ChangePhoneNo',
    refusalBlocksSubmit: true,
  },
  emailChange: {
    ...IDENTITY,
    paths: [API_PATHS.API_VERIFY_SMS_EMAIL_CHANEGE, API_PATHS.API_VERIFY_SMS_EMAIL_CHANEGE_EMAIL],
    config: 'ResetEmail',
    refusalBlocksSubmit: true,
  },
  realName: {
    paths: [API_PATHS.API_AUTH_SMS, API_PATHS.API_AUTH_SMS_EMAIL],
    refreshPaths: [API_PATHS.API_AUTH_SMS_REFRESH, API_PATHS.API_AUTH_SMS_EMAIL_REFRESH],
    config: 'RealNameVerification',
  },
  phoneNew: {...NEW_CONTACT, only: Channel.PHONE},
  emailNew: {...NEW_CONTACT, only: Channel.EMAIL},
} satisfies Record<string, CodeRules>;
