/** The fields of the configuration that name a server of the platform. */
export const BASE_ADDRESS_NAMES = [
  'APIUrl',
  'ConfigApi',
  'OtpApi',
  'AngPaoApi',
  'WalletApi',
  'SourceApi',
  'ChatApi',
  'TransactionApi',
  'OrderUrl',
  'GameAPIUrl',
  'ImgUrl',
  'ImageUrl',
  'AccountApi',
] as const;
export type BaseAddressName = (typeof BASE_ADDRESS_NAMES)[number];
export type BaseAddresses = Record<BaseAddressName, string>;

/** One asset pack. */
export type ResourceInfo = {ResourceType: string | number; HashValue: string; Url: string};

export type VerifyFlow =
  | 'Register'
  | 'ForgetPassword'
  | 'ForgetUID'
  | 'ChangePaymentPassword'
  | 'ChangePhoneNo'
  | 'ResetEmail'
  | 'RealNameVerification'
  | 'LargeAmountVerification'
  | 'BankAccountVerification';

/** By which channels each flow may send its verification code. */
export type VerifyConfig = Partial<Record<VerifyFlow, {EnableType: number}>>;

export type RealNameOperation =
  | 'AddBankAccount'
  | 'Withdraw'
  | 'UsdtWithdraw'
  | 'OfflineTopup'
  | 'QrOfflineTopup'
  | 'OnlineTopup'
  | 'QrOnlineTopup'
  | 'ExChange'
  | 'Transfer'
  | 'AddFriends';

/** Which operations need a verified real name. `RegitserDate` is compared with the account's `RegisterDate`. */
export type RealNameAuthDetail = Record<RealNameOperation, boolean> & {RegitserDate: string};

export type RedPacketConfig = {
  /** The default greeting by language code. */
  Language: Record<string, string>;
  ExpirationDay: number;
  MinAmount: number;
  MaxAmount: number;
  MinNumber: number;
  MaxNumber: number;
  SingleMinAmount: number;
  SingleMaxAmount: number;
};

export type ChatGroupLimits = {
  GroupPeopleMaxLimit: number;
  SingleInviteMaxLimit: number;
  GroupPeopleRemovedMaxLimit: number;
  ChatGroupAdministratorsCount: number;
  SingleMaximumPeopleForbiddenLimit: number;
};

export type TransMethod = {TransType: number; TransPlatform: number};
export type GameOpenMethod = {PlatfromCode: string; DeviceType: number; Currency: string; OpenMethod: string[]};

/** The customer-service pages. `SecretKey` is the hexadecimal key of the record that is handed to them. */
export type ContactService = {ContactUrl: string; WorkUrl: string; SecretKey: string; AppId: string};

/** What the configuration service hands out at start-up: the version answer's `Config` over the index answer. */
export type ServerConfig = BaseAddresses & {
  IosDownloadUrl: string;
  AndroidDownloadUrl: string;
  ResourceInfo: ResourceInfo[];
  Language: {LanguageCode: string}[];
  /** For how many minutes a stored login is good for the silent login; 0 switches that off. */
  LoginTimeout: number;
  BundlePushKey: string;
  VerifyConfig: VerifyConfig;
  IsRealNameAuth: boolean;
  RealNameAuthDetail: RealNameAuthDetail | null;
  /** Verification by bank account needs a picture as proof. */
  IsRealNameAuthImg: boolean;
  IsVerifyWithdrawalPaymentCode: boolean;
  IsVerifyUsdtWithdrawalPaymentCode: boolean;
  TransMethod: TransMethod[] | null;
  /** The beginnings by which the scanners know the platform's own QR codes. */
  QrUrl: {Url: string}[];
  AngPaoUrl: string;
  RedPacketConfig: RedPacketConfig | null;
  ChatGroup: ChatGroupLimits | null;
  CreateCreditPlayerLimit: number;
  PlatfromOpenMethodConfig: GameOpenMethod[];
  CustomerServiceUrl: string;
  ContactService: Partial<ContactService>;
  ActiveNoticeUrl: string;
  AgentReportUrl: string;
  CashMemberReportUrl: string;
  CashPlayReportUrl: string;
};
