/** The server writes amounts as texts in some answers and as numbers in others. */
export type Amount = string | number;

/** One of the user's currency wallets. */
export type CurrencyWallet = {Currency: string};

export type UserReport = {NewPlayerCount: number; ActivePlayerCount: number; FightAmount: Amount};

export type UserRecord = {
  /** The user counts as signed in while this is neither null nor empty. */
  Token: string | null;
  /** Stands in for `Token` on the order server. */
  OrderToken: string;
  SystemId?: string | number;
  /** The account's key in chat and in the local database. */
  Code: string;
  UserId: string;
  /** What the user signs in with and shows to others. */
  UID: string;
  UserType: number;
  /** An agent's level; 1 or less is the top. */
  ParentLevel?: number;
  /** The user's brand. */
  AccessCode?: string;

  NickName: string;
  SignatureInfo: string;
  AvatarImg: string;
  AvatarId: number | string | null;
  /** `AreaCode` followed by `Mobile`. */
  PhoneNo: string;
  Mobile: string;
  AreaCode: string;
  Email: string;

  /** The currency of the main wallet. */
  Currency: string;
  AccountBalance?: Amount;
  CashBalance?: Amount;
  RewardBalance?: Amount;
  Total?: Amount;
  ClosingDate?: string;

  /** A payment PIN is set. */
  IsSettingServicePassWord: boolean;
  /** Others may find the user by phone number. */
  IsShowPhone: boolean;
  /** Others may find the user by UID. */
  IsShowPlayerCode: boolean;
  UserIsRealNameStatus?: number | string;

  AgentCode: string;
  MemberCode: string;
  MajorAgentCode?: string;
  RecommenUserId: string;
  RecommenNickName: string;
  RecommenberUID: string;
  RegisterDate?: string;
  PromoteUrl: string;
  ShortLink: string;
  PromoQRCode: string;
  UserReport: UserReport | null;

  /** The chat account. */
  CurrentAccount: string;
  /** The chat password. */
  Default: string;
  DoMain: string;
  GroupDoMain: string;
  /** The chat server's WebSocket address. */
  Url?: string;

  /** A red-packet code that waits to be opened. */
  AngPaoCode: string;
};

/** Any field of an answer may be missing or null. */
export type Sparse<Fields> = {[Name in keyof Fields]?: Fields[Name] | null};

/** The answer of "/PlayerInfo/GetPlayerAccountInfo", or a part of it. */
export type AccountRecord = Sparse<UserRecord & {CurrencyList: CurrencyWallet[]}>;

export type LoginResult = Sparse<UserRecord> & {
  Token: string;
  /** 0: signed in. Other values name what must be bound first. */
  BandingType: number;
  UserType: number;
  Code: string;
  UID: string;
};

/** The wallet record. The wallet adds the fields that only it reads. */
export interface WalletInfo {
  CashBalance?: Amount | null;
  RewardBalance?: Amount | null;
  UserIsRealNameStatus?: number | string | null;
}
