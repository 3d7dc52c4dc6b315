/*
 * Builds the app's configuration in two parts: `versionConfig` gives the addresses, `indexConfig`
 * the limits, switches and pages. Both derive their addresses from the `origin` under which the
 * caller reached the simulator, so these lead back to the same host. The type `IndexConfig` leaves
 * out whatever `versionConfig` returns, so a required field that is taken out of the one has to be
 * given by the other before the code compiles. `ImgUrl` is sent in both.
 */
import type {RedPacketConfig, ServerConfig} from '../../src/core/store/serverConfig';
import {LANGUAGE_CODES, toWireLanguage, type LanguageCode} from '../../src/i18n/languageCodes';
import {baseAddresses} from '../bases';
import {resourceInfo} from '../packs';
import {SERVICE_APP_ID, SERVICE_KEY} from './customerService';

/** A code may come by phone or by e-mail. */
const EITHER_CHANNEL = {EnableType: 1};
/**
 * 10,080 minutes, sent as `LoginTimeout`.
 */
const WEEK_IN_MINUTES = 7 * 24 * 60;

/**
 * `satisfies` demands a greeting for every `LanguageCode`, so a new language does not compile
 * until it has one here. The limits fit together: 100 × 0.01 = 1, so the smallest total still
 * covers the largest number at the smallest single amount. Check this sum when changing one of
 * them. `indexConfig` hands out this very object and no copy, so altering it at run time would
 * alter later answers too.
 */
export const RED_PACKET_CONFIG: RedPacketConfig = {
  Language: {
    en: 'Best wishes',
    zh: '恭喜发财，大吉大利',
    ms: 'Semoga murah rezeki',
    th: 'ขอให้โชคดี',
    id: 'Semoga beruntung',
    vi: 'Chúc may mắn',
  } satisfies Record<LanguageCode, string>,
  ExpirationDay: 1,
  MinAmount: 1,
  // They are asked for before anybody signs in, so one set serves every currency, also rupiah and dong.
  MaxAmount: 20_000_000,
  MinNumber: 1,
  MaxNumber: 100,
  SingleMinAmount: 0.01,
  SingleMaxAmount: 2_000_000,
};

/** The `Config` of the version answer: where everything is. */
export const versionConfig = (origin: string) =>
  ({
    ...baseAddresses(origin),
    IosDownloadUrl: `${origin}/download/app.apk`,
    AndroidDownloadUrl: `${origin}/download/app.apk`,
    ResourceInfo: resourceInfo(origin),
    CustomerServiceUrl: `${origin}/service/plain`,
  }) satisfies Partial<ServerConfig>;

/** The app takes `ImageUrl` from `ImgUrl`. */
type IndexConfig = Omit<ServerConfig, keyof ReturnType<typeof versionConfig> | 'ImageUrl'> & {ImgUrl: string};

/** The answer of "/Home/Index": the platform's limits, switches and pages. */
export const indexConfig = (origin: string): IndexConfig => ({
  ImgUrl: baseAddresses(origin).ImgUrl,
  Language: LANGUAGE_CODES.map((code) => ({LanguageCode: toWireLanguage(code).toUpperCase()})),
  LoginTimeout: WEEK_IN_MINUTES,
  BundlePushKey: 'simulator-push-key',
  VerifyConfig: {
    Register: EITHER_CHANNEL,
    ForgetPassword: EITHER_CHANNEL,
    ForgetUID: EITHER_CHANNEL,
    ChangePaymentPassword: EITHER_CHANNEL,
    ChangePhoneNo: EITHER_CHANNEL,
    ResetEmail: EITHER_CHANNEL,
    RealNameVerification: EITHER_CHANNEL,
    LargeAmountVerification: EITHER_CHANNEL,
    BankAccountVerification: EITHER_CHANNEL,
  },
  IsRealNameAuth: true,
  RealNameAuthDetail: {
    AddBankAccount: true,
    Withdraw: true,
    UsdtWithdraw: true,
    OfflineTopup: false,
    QrOfflineTopup: false,
    OnlineTopup: false,
    QrOnlineTopup: false,
    ExChange: false,
    Transfer: false,
    AddFriends: false,
    RegitserDate: '2024-01-01 00:00:00',
  },
  IsRealNameAuthImg: true,
  IsVerifyWithdrawalPaymentCode: true,
  IsVerifyUsdtWithdrawalPaymentCode: true,
  TransMethod: [
    {TransType: 1, TransPlatform: 1},
    {TransType: 2, TransPlatform: 1},
  ],
  QrUrl: [{Url: `${origin}/qr`}],
  AngPaoUrl: `${origin}/angpao`,
  RedPacketConfig: RED_PACKET_CONFIG,
  ChatGroup: {
    GroupPeopleMaxLimit: 500,
    SingleInviteMaxLimit: 40,
    GroupPeopleRemovedMaxLimit: 20,
    ChatGroupAdministratorsCount: 3,
    SingleMaximumPeopleForbiddenLimit: 20,
  },
  CreateCreditPlayerLimit: 50,
  PlatfromOpenMethodConfig: [{PlatfromCode: 'AG', DeviceType: 1, Currency: 'MYR', OpenMethod: ['M', 'P']}],
  ContactService: {
    ContactUrl: `${origin}/service/chat`,
    WorkUrl: `${origin}/service/history`,
    SecretKey: SERVICE_KEY,
    AppId: SERVICE_APP_ID,
  },
  ActiveNoticeUrl: `${origin}/pages/activities`,
  AgentReportUrl: `${origin}/pages/agent-report`,
  CashMemberReportUrl: `${origin}/pages/member-report`,
  CashPlayReportUrl: `${origin}/pages/player-report`,
});
