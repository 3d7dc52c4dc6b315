import {pages, type PageName} from './pages';

/** For cash users, credit players and credit members. A tab set lies in the main stack like a card. */
const TAB_SETS = ['tab', 'C_tabs', 'C_P_tabs'] as const satisfies PageName[];

/** The tabs of every tab set, in the order of the tab bar. */
export const TABS = ['home', 'contacts', 'games', 'transferRecord', 'my'] as const satisfies PageName[];

/** The pages of the contacts tab: friends and groups. */
export const CONTACTS_PAGES = ['chatContacts', 'mucContacts'] as const satisfies PageName[];

/** These lie above the main stack. Every other screen is a card in it. */
const MODALS: PageName[] = ['referrerNo', 'registerVerify', 'register', 'registerStatus', 'game', 'registerScan'];

/** The cards that tell what became of a payment. */
const RESULTS = [
  'transferResult',
  'transferCurrencyStatus',
  'transferQzStatus',
  'transferStatus',
  'redSendStatus',
  'C_AddCreditPlayerSuccess',
  'C_TransferResult',
] as const satisfies PageName[];

/** What shows only within a tab set, and the names that lead nowhere. */
const NOT_SCREENS = [
  ...TAB_SETS,
  ...CONTACTS_PAGES,
  'home',
  'contacts',
  'games',
  'my',
  'scan',
  'imageCrop',
  'information',
  'areaCode',
  'logProtocol',
  'entergame',
  'maintain',
  'status',
  'myInformation',
  'nickname',
  'promoqr',
  'banklist',
  'changeid',
  'removebank',
  'addbank',
  'searchOffline',
  'playersBindRecommenders',
  'chooseBindingMethod',
  'bindReferrerScan',
  'bindEmail',
  'ChooseResetPWD',
  'EditSignature',
  'manulInput',
  'addBank',
  'withdrawStatus',
  'realNameVerification',
  'searchPage',
  'changeUID',
  'forgetUID',
  'centerQRCode',
  'mobileFindUID',
  'chatDetail',
  'verifyDevice',
  'onlineConfirm',
  'topUpStatus',
  'realNameFail',
  'C_home',
  'C_contacts',
  'C_games',
  'C_PlayerContactDetail',
  'C_My',
  'C_Wallet',
  'C_MyInformation',
  'C_EditPlayerInfo',
  'C_CreditScore',
  'C_Success',
  'C_Avatar',
  'C_Nickname',
  'C_EditSignature',
  'C_ChatChangeName',
  'C_P_Nickname',
  'C_P_Avatar',
  'C_Transaction',
  'C_Changepin',
  'C_TransactionDeteil',
  'C_AddAvatar',
  'C_TransferDetial',
] as const satisfies PageName[];

export type ScreenName = Exclude<PageName, (typeof NOT_SCREENS)[number]>;
export type TabSetName = (typeof TAB_SETS)[number];
export type TabName = (typeof TABS)[number];
export type ResultName = (typeof RESULTS)[number];
export type ContactsPage = (typeof CONTACTS_PAGES)[number];

const SCREENS = new Set(Object.keys(pages));
NOT_SCREENS.forEach((name) => SCREENS.delete(name));

export const isScreen = (name: string): name is ScreenName => SCREENS.has(name);
export const isModal = (name: string) => MODALS.some((modal) => modal === name);
export const isResult = (name: string) => RESULTS.some((result) => result === name);
export const isTabSet = (name: string): name is TabSetName => TAB_SETS.some((tabSet) => tabSet === name);
export const belongsInMainStack = (name: string) => isTabSet(name) || (isScreen(name) && !isModal(name));
