import type {PageName} from './pages';

/** The routes that have a screen: a card lies in the main stack, a modal above all of that. A result is a card that tells
 * what became of a payment. */
export const SCREEN_KINDS = {
  // Start
  splash: 'card',

  // Web pages
  contactservice: 'card',
  commonWeb: 'card',

  // Signing in and registration
  login: 'card',
  bindDevice: 'card',
  uidFind: 'card',
  uidChoose: 'card',
  referrerNo: 'modal',
  registerVerify: 'modal',
  register: 'modal',
  registerStatus: 'modal',
  passwordForget: 'card',
  passwordSet: 'card',
  bindContact: 'card',
  deviceManage: 'card',
  forcePasswordSet: 'card',

  // Notices
  systemList: 'card',
  noticeList: 'card',
  noticeDetail: 'card',

  // Security, profile and settings
  bindChange: 'card',
  editInfo: 'card',
  avatar: 'card',
  setting: 'card',
  aboutMe: 'card',
  accountChange: 'card',
  verifyCode: 'card',
  pinSetting: 'card',
  pinChange: 'card',
  passwordChange: 'card',
  phoneChange: 'card',
  phoneNew: 'card',
  emailChange: 'card',
  emailNew: 'card',
  iconChange: 'card',
  realNameAuth: 'card',
  realNameExamine: 'card',
  realNameStatus: 'card',
  realNameMethod: 'card',
  realNameAuthUID: 'card',
  qrcode: 'card',

  // Wallet, bank cards and transfers
  transfer: 'card',
  transferResult: 'result',
  transferRecord: 'card',
  transferRecordDetail: 'card',
  transferRecordMore: 'card',
  transferShareHolder: 'card',
  bank: 'card',
  bankAddPre: 'card',
  bankAdd: 'card',
  wallet: 'card',
  walletCurrency: 'card',
  transferCurrency: 'card',
  transferCurrencyStatus: 'result',
  transferQz: 'card',
  transferQzStatus: 'result',

  // Top-up, withdrawal and orders
  transferOut: 'card',
  transferOutUSDT: 'card',
  transferStatus: 'result',
  transferOutStatus: 'card',
  transferBankPre: 'card',
  transferBankIn: 'card',
  transferBankUpload: 'card',
  transferBankStatus: 'card',
  transferFastIn: 'card',
  transferFastStatus: 'card',
  transferFastWeb: 'card',
  transferQRInStatus: 'card',
  transferScanIn: 'card',
  transferScanUpload: 'card',
  transferScanStatus: 'card',
  orderRecord: 'card',
  orderDetail: 'card',

  // Games
  C_GamePre: 'card',
  C_Game: 'card',
  gamePre: 'card',
  gameRecord: 'card',
  game: 'modal',
  gameRecordDetail: 'card',

  // Chat and groups
  chatSearch: 'card',
  chatSearchImage: 'card',
  chatSearchDate: 'card',
  chatRoom: 'card',
  mucSel: 'card',
  mucDetail: 'card',
  mucChangeName: 'card',
  mucMembers: 'card',
  mucDelete: 'card',
  mucCode: 'card',
  mucNick: 'card',
  mucMark: 'card',
  mucPlacardEdit: 'card',
  mucManage: 'card',
  mucForbidden: 'card',
  mucMuteSel: 'card',
  mucMuteManage: 'card',
  mucTransfer: 'card',
  mucManager: 'card',
  mucManageSel: 'card',
  mucPlacard: 'card',
  mucMuteAdd: 'card',
  mucApply: 'card',
  mucPre: 'card',
  mucConfirm: 'card',

  // Red packets
  sendRedPacket: 'card',
  redPacketDetail: 'card',
  redPacketGroupDetail: 'card',
  redPacketRecord: 'card',
  sendRedPacketGroup: 'card',
  redSend: 'card',
  redSendStatus: 'result',
  redShareQRCode: 'card',
  redHistory: 'card',
  redHistoryDetail: 'card',
  redSkin: 'card',
  redReceive: 'card',
  redReceiveCode: 'card',
  redReceiveStatus: 'card',

  // Friends and scanning
  friendNew: 'card',
  friendAdd: 'card',
  scanCommon: 'card',
  friendDetail: 'card',
  aliasChange: 'card',
  contactsSearch: 'card',
  offlineSearch: 'card',
  registerScan: 'modal',

  // The credit area
  C_AddCreditPlayer: 'card',
  C_Setting: 'card',
  C_AddCreditPlayerSuccess: 'result',
  C_ContactDetail: 'card',
  C_FriendDetail: 'card',
  C_ResetPassword: 'card',
  C_P_AliasChange: 'card',
  C_P_TransactionContacts: 'card',
  C_TransferRecord: 'card',
  C_TransferInOut: 'card',
  C_TransferFastIn: 'card',
  C_TransferResult: 'result',
  C_OrderRecord: 'card',
  C_TransferOutStatus: 'card',
  C_TransferInStatus: 'card',
  C_CreditSearch: 'card',
} as const satisfies Partial<Record<PageName, 'card' | 'modal' | 'result'>>;

/** For cash users, credit players and credit members. A tab set lies in the main stack like a card. */
const TAB_SETS = ['tab', 'C_tabs', 'C_P_tabs'] as const satisfies PageName[];

/** The tabs of every tab set, in the order of the tab bar. */
export const TABS = ['home', 'contacts', 'games', 'transferRecord', 'my'] as const satisfies PageName[];

/** The pages of the contacts tab: friends and groups. */
export const CONTACTS_PAGES = ['chatContacts', 'mucContacts'] as const satisfies PageName[];

export type ScreenName = keyof typeof SCREEN_KINDS;
export type TabSetName = (typeof TAB_SETS)[number];
export type TabName = (typeof TABS)[number];
export type ContactsPage = (typeof CONTACTS_PAGES)[number];

export const isScreen = (name: string): name is ScreenName => Object.hasOwn(SCREEN_KINDS, name);
export const isModal = (name: string) => isScreen(name) && SCREEN_KINDS[name] === 'modal';
export const isResult = (name: string) => isScreen(name) && SCREEN_KINDS[name] === 'result';
export const isTabSet = (name: string): name is TabSetName => TAB_SETS.some((tabSet) => tabSet === name);
export const belongsInMainStack = (name: string) => isTabSet(name) || (isScreen(name) && !isModal(name));
