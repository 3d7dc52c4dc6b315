import type {ResponseEnvelope} from '@/core/network/callApi';
import {RESULT_CODES} from '@/core/network/resultCodes';
import {ACTION_TYPES} from './actionTypes';
import type {ServerConfig} from './serverConfig';
import {sliceReducer} from './sliceReducer';
import type {CurrencyWallet} from './userRecord';

export type AreaCode = {PhoneCode: string; CountryCode: string};
export type MaintenanceNotice = {Date?: string | null; CustomerServiceUrl?: string | null};

const PUSH_COUNTERS = ['messageId', 'noticeNum', 'activityNum', 'msgNum'] as const;
/** The id of the newest activity message, and the unread notices, activities and contact messages. */
export type PushCounters = Record<(typeof PUSH_COUNTERS)[number], number>;

/** What the app itself keeps here. The server's configuration never overwrites it. */
type ClientState = PushCounters & {
  /** Toggled when start-up has the asset packs; the splash screen goes on when it turns true. */
  updateFinish: boolean;
  notificationNum: number;
  loading: boolean;
  maintain: boolean;
  /** When the maintenance ends, as the server wrote it. */
  maintainTime: string | null;
  showError: boolean;
  /** The answer that the error dialog is about. */
  showInfo: ResponseEnvelope | '' | null;
  /** The key of the `http` text that the error dialog shows when a screen opened it; else empty. */
  errorInfo: string;
  areaCodeArr: AreaCode[] | null;
  /** The device's UUID, in upper case and without dashes. */
  guid: string | null;
  /** The brands whose users this user may deal with. */
  AccessCodeArray: string[] | null;
  Currency: CurrencyWallet[];
  showMoney: boolean;
};

const initialClientState: ClientState = {
  updateFinish: false,
  messageId: 0,
  noticeNum: 0,
  msgNum: 0,
  activityNum: 0,
  notificationNum: 0,
  loading: false,
  maintain: false,
  maintainTime: null,
  showError: false,
  showInfo: null,
  errorInfo: '',
  areaCodeArr: null,
  guid: null,
  AccessCodeArray: null,
  Currency: [],
  showMoney: false,
};

const initialConfig = {
  APIUrl: '',
  GameAPIUrl: '',
  AngPaoApi: '',
  TransactionApi: '',
  CustomerServiceUrl: '',
  IosDownloadUrl: '',
  AndroidDownloadUrl: '',
  ContactService: {},
  ChatGroup: null,
  RealNameAuthDetail: null,
  RedPacketConfig: null,
  TransMethod: null,
  QrUrl: [],
  CreateCreditPlayerLimit: 0,
  LoginTimeout: 0,
  IsRealNameAuth: true,
  IsRealNameAuthImg: false,
} satisfies Partial<ServerConfig>;

export type AppState = Partial<ServerConfig> & Pick<ServerConfig, keyof typeof initialConfig> & ClientState;

const DEFAULT_AREA_CODES: AreaCode[] = [{PhoneCode: '60', CountryCode: 'MY'}];

/** A session error from before the sign-in would end the new session. A demanded update stays demanded. */
function forgetSessionError(state: ClientState) {
  const demandsUpdate = state.showInfo && state.showInfo.Status === RESULT_CODES.RESPONSE_FORCE_UPDATE;
  if (!demandsUpdate) state.showError = false;
}

export const appReducer = sliceReducer<AppState>(
  {...initialConfig, ...initialClientState},
  {
    [ACTION_TYPES.APP_INIT_CONFIG](state, {response}) {
      const config = Object.entries(response).filter(([name]) => !(name in initialClientState));
      Object.assign(state, Object.fromEntries(config));
    },
    [ACTION_TYPES.APP_GET_USER](state, {payload: {CurrencyList, Currency}}) {
      if (CurrencyList?.length) state.Currency = CurrencyList;
      else if (CurrencyList && Currency) state.Currency = [{Currency}];
    },
    [ACTION_TYPES.APP_CHANGE_PUSH_ACTION](state, {payload}) {
      for (const counter of PUSH_COUNTERS) {
        const value = payload[counter] ?? -1;
        if (value >= 0) state[counter] = value;
      }
    },
    [ACTION_TYPES.APP_LOGIN]: forgetSessionError,
    [ACTION_TYPES.APP_LOGIN_STATUS]: forgetSessionError,
    [ACTION_TYPES.APP_LOGOUT](state) {
      for (const counter of PUSH_COUNTERS) state[counter] = 0;
      // They would be offered to the next user until that one's account has been read.
      state.Currency = [];
      state.showError = false;
    },
    [ACTION_TYPES.APP_CONFIG_MAINTAIN](state, {payload}) {
      const notice = payload && typeof payload === 'object' ? payload : {Date: payload};
      state.maintain = true;
      state.maintainTime = notice.Date ?? null;
      if (notice.CustomerServiceUrl) state.CustomerServiceUrl = notice.CustomerServiceUrl;
    },
    [ACTION_TYPES.APP_SHOW_ERROR](state, {payload}) {
      state.showError = payload.showError;
      state.showInfo = payload.showInfo ?? '';
      state.errorInfo = payload.errorInfo ?? '';
    },
    [ACTION_TYPES.APP_SHOW_LOADING](state, {loading}) {
      state.loading = loading;
    },
    [ACTION_TYPES.APP_CHAT_CLEAR](state) {
      state.notificationNum = 0;
    },
    [ACTION_TYPES.APP_GET_AREA_CODE](state, {payload}) {
      state.areaCodeArr = payload ?? DEFAULT_AREA_CODES;
    },
    [ACTION_TYPES.APP_SET_GUID](state, {payload}) {
      state.guid = payload ? payload.replaceAll('-', '').toUpperCase() : null;
    },
    [ACTION_TYPES.APP_CHANGE_UPDATE_STATUS](state) {
      state.updateFinish = !state.updateFinish;
    },
    [ACTION_TYPES.APP_ACCESSCODE_ARRAY_CHANGE](state, {payload}) {
      state.AccessCodeArray = payload;
    },
    [ACTION_TYPES.APP_MONEY_SHOW](state) {
      state.showMoney = !state.showMoney;
    },
  },
);
