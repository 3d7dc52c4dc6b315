import type {ChatMessage} from '@/core/chat/chatMessage';
import type {ChatRow, OpenChat} from '@/core/chat/chatRow';
import type {Delivery, GroupUpdate, PeerUpdate, SentTo} from '@/core/chat/xmppState';
import type {RequestDescription, ResponseEnvelope} from '@/core/network/callApi';
import type {AreaCode, MaintenanceNotice, PushCounters} from './appSlice';
import type {ListPage} from './listSlice';
import type {BegunRequest} from './netSlice';
import type {ServerConfig} from './serverConfig';
import type {AccountRecord, LoginResult, UserRecord, WalletInfo} from './userRecord';

/** The shape of an action that is nothing but its type. */
export type NoFields = Record<never, never>;

/**
 * The fields of every action, by the text of its type. An area adds its own beside its slice:
 * `declare module './actions' { interface ActionShapes { APP_THEME_CHANGE: {payload: ThemeKey} } }`.
 */
export interface ActionShapes {
  CALL_API: {payload: RequestDescription};
  HTTP_REQUEST_BEGIN: {payload: BegunRequest};
  HTTP_REQUEST_END: NoFields;

  LIST_GET_SUCCESS: {payload: ListPage};
  LIST_CLEAR: {payload: string};

  /** `keepsLink`: the red packet that a link has brought waits for the next sign-in. */
  APP_LOGOUT: {keepsLink?: boolean};
  APP_CONFIG_LOGIN_EXPIRED: NoFields;
  APP_CONFIG_MAINTAIN: {payload?: MaintenanceNotice | string | null};

  APP_INIT_CONFIG: {response: Partial<ServerConfig>};
  APP_SHOW_ERROR: {payload: {showError: boolean; showInfo?: ResponseEnvelope; errorInfo?: string}};
  APP_SHOW_LOADING: {loading: boolean};
  APP_CHANGE_PUSH_ACTION: {payload: Partial<PushCounters>};
  APP_GET_AREA_CODE: {payload?: AreaCode[] | null};
  APP_SET_GUID: {payload?: string | null};
  APP_CHANGE_UPDATE_STATUS: NoFields;
  APP_ACCESSCODE_ARRAY_CHANGE: {payload: string[] | null};
  APP_MONEY_SHOW: NoFields;
  APP_CHAT_CLEAR: NoFields;

  APP_LOGIN: {payload: LoginResult};
  APP_LOGIN_STATUS: {payload: {Token?: string | null; IsRemember?: boolean}};
  APP_GET_USER: {payload: AccountRecord};
  APP_GET_WALLET_INFO: {payload: WalletInfo | null};
  APP_GET_ORDER_TOKEN: {payload: string};
  PIN_STATUS_UPDATE: NoFields;
  APP_CHANGE_MOBILE: {payload: {phone: string; areaCode: string}};
  EMAIL_CHANGE: {payload: string};
  /** 1 switches `IsShowPhone`, anything else `IsShowPlayerCode`. */
  PRIVACY_SWITCH: {payload: number};
  APP_CHANGE_AVATAR: {payload: Partial<Pick<UserRecord, 'AvatarId' | 'AvatarImg'>>};
  APP_CHANGE_USER_INFO: {payload: {SignatureInfo: string; PlayerName: string}};
  CHANGE_NICKNAME: {payload: string};
  PROMO_QR_CODE: {payload: string};
  APP_CHANGE_ACCOUNT_BALANCE: {payload: UserRecord['AccountBalance']};
  APP_REAL_NAME_STATSU_CHANGE: {payload: number};
  APP_USER_PROMOTE: {payload: Pick<AccountRecord, 'PromoteUrl' | 'ShortLink'>};
  APP_USER_WALLET_MAIN_UPDATE: {payload: string};
  APP_ANGPAO_CODE_UPDATE: {payload: string};

  APP_CONTACTS_NEW_FRIENDS_POINT: {payload: number};

  APP_GET_WITHDRAW_INFO: {payload: object};

  CHAT_CONNECT_STATUS: {payload: boolean};
  CHAT_CONNECT_TIME_OUT: {payload: boolean};
  /** `mucList` names the rooms that the user is still in; without it no group is marked as left. */
  CHAT_GET_LIST: {payload: {chatList: ChatRow[]; mucList?: string[] | null; userCode: string}};
  CHAT_GO_ROOM: {payload: OpenChat & {userCode: string}};
  CHAT_ROOM_BACK: NoFields;
  CHAT_MESSAGE_SEND: {message: ChatMessage; payload: SentTo};
  CHAT_MESSAGE_RECEIVE: {payload: Delivery};
  CHAT_TO_MUC: {payload: OpenChat};
  CHAT_SCAN_TO_MUC: {payload: OpenChat & {userCode: string}};
  CHAT_CHANGE_MUC_STATUS: {payload: {id: string; status: number; timeStamp?: Date | number; userCode: string}};
  /** The chat comes into sight. */
  CHAT_ADDRESS_PROVEN: {payload: Pick<ChatRow, 'id' | 'isUnproven'> & {userCode: string}};
  CHAT_RED_BAG_NUMBER_UPDATE: {payload: Pick<ChatRow, 'id'>};
  CHAT_DELETE_CELL: {payload: Pick<ChatRow, 'id' | 'isMuc'>};
  APP_MUC_REFRESH_INFO: {userCode: string; chatInfo: OpenChat};
  APP_MUC_UPDATE_INFO: {payload: GroupUpdate};
  /** The row's id. */
  APP_MUC_QUITE_ROOM: {payload: string};
  APP_CHAT_INVITE_MEMBER: {payload: {GroupAvatar?: string | null; GroupMembers?: unknown[] | null}};
  APP_CHAT_UPDATE_SINGLE_INFO: {payload: PeerUpdate};
}

export type ActionType = keyof ActionShapes;
export type ActionOf<Type extends ActionType> = {[Each in Type]: {type: Each} & ActionShapes[Each]}[Type];
export type AppAction = ActionOf<ActionType>;
