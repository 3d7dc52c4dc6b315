import {XmppClient} from '@/core/chat/xmppClient';
import type {AppAction} from './actions';
import {ACTION_TYPES} from './actionTypes';
import {presentFields} from './presentFields';
import {sliceReducer} from './sliceReducer';
import type {UserRecord} from './userRecord';

export type UserState = UserRecord;

const signedOut: UserState = {
  Token: null,
  OrderToken: '',
  Code: '',
  UserId: '',
  UID: '',
  UserType: 0,
  NickName: '',
  SignatureInfo: '',
  AvatarImg: '',
  AvatarId: null,
  PhoneNo: '',
  Mobile: '',
  AreaCode: '',
  Email: '',
  Currency: '',
  IsSettingServicePassWord: false,
  IsShowPhone: true,
  IsShowPlayerCode: true,
  AgentCode: '',
  MemberCode: '',
  RecommenUserId: '',
  RecommenNickName: '',
  RecommenberUID: '',
  PromoteUrl: '',
  ShortLink: '',
  PromoQRCode: '',
  UserReport: null,
  CurrentAccount: '0.00',
  Default: '',
  DoMain: '',
  GroupDoMain: '',
  AngPaoCode: '',
};

const PHONE_PRIVACY_SWITCH = 1;

export const userReducer = sliceReducer(signedOut, {
  [ACTION_TYPES.APP_LOGIN](state, {payload}) {
    const user = {...signedOut, AngPaoCode: state.AngPaoCode, ...presentFields(payload)};
    return {...user, UserId: user.Code || user.UserId};
  },
  [ACTION_TYPES.APP_LOGOUT]: ({AngPaoCode}, {keepsLink}) => (keepsLink ? {...signedOut, AngPaoCode} : signedOut),
  [ACTION_TYPES.APP_CONFIG_MAINTAIN]: () => signedOut,
  [ACTION_TYPES.APP_CONFIG_LOGIN_EXPIRED]: () => signedOut,
  [ACTION_TYPES.APP_GET_USER](state, {payload}) {
    const hadPin = state.IsSettingServicePassWord;
    Object.assign(state, presentFields(payload));
    // Nothing takes a PIN back, so a "no" that comes late is not believed.
    state.IsSettingServicePassWord ||= hadPin;
  },
  [ACTION_TYPES.APP_USER_PROMOTE](state, {payload}) {
    Object.assign(state, presentFields(payload));
  },
  [ACTION_TYPES.APP_GET_WALLET_INFO](state, {payload}) {
    const {CashBalance, RewardBalance, UserIsRealNameStatus} = payload ?? {};
    Object.assign(state, presentFields({CashBalance, RewardBalance, UserIsRealNameStatus}));
  },
  [ACTION_TYPES.APP_LOGIN_STATUS](state, {payload}) {
    state.Token = payload.Token ?? '';
  },
  [ACTION_TYPES.PIN_STATUS_UPDATE](state) {
    state.IsSettingServicePassWord = true;
  },
  [ACTION_TYPES.CHANGE_MOBILE](state, {payload: {phone, areaCode}}) {
    state.Mobile = phone.replace(/^0/, '');
    state.AreaCode = areaCode;
    state.PhoneNo = areaCode + state.Mobile;
  },
  [ACTION_TYPES.EMAIL_CHANGE](state, {payload}) {
    state.Email = payload;
  },
  [ACTION_TYPES.PRIVACY_SWITCH](state, {payload}) {
    const field = payload === PHONE_PRIVACY_SWITCH ? 'IsShowPhone' : 'IsShowPlayerCode';
    state[field] = !state[field];
  },
  [ACTION_TYPES.APP_CHANGE_AVATAR](state, {payload: {AvatarId, AvatarImg}}) {
    if (AvatarId) {
      state.AvatarId = AvatarId;
      state.AvatarImg = '';
    } else if (AvatarImg) {
      state.AvatarImg = AvatarImg;
    }
  },
  [ACTION_TYPES.APP_CHANGE_USER_INFO](state, {payload}) {
    state.SignatureInfo = payload.SignatureInfo;
    state.NickName = payload.PlayerName;
  },
  [ACTION_TYPES.CHANGE_NICKNAME](state, {payload}) {
    state.NickName = payload;
  },
  [ACTION_TYPES.PROMO_QR_CODE](state, {payload}) {
    state.PromoQRCode = payload;
  },
  [ACTION_TYPES.APP_CHANGE_ACCOUNT_BALANCE](state, {payload}) {
    state.AccountBalance = payload;
  },
  [ACTION_TYPES.APP_REAL_NAME_STATSU_CHANGE](state, {payload}) {
    state.UserIsRealNameStatus = payload;
  },
  [ACTION_TYPES.APP_GET_ORDER_TOKEN](state, {payload}) {
    state.OrderToken = payload;
  },
  [ACTION_TYPES.APP_USER_WALLET_MAIN_UPDATE](state, {payload}) {
    // The balances were those of another wallet.
    return {...state, Currency: payload, AccountBalance: undefined, CashBalance: undefined, RewardBalance: undefined};
  },
  [ACTION_TYPES.APP_ANGPAO_CODE_UPDATE](state, {payload}) {
    state.AngPaoCode = payload;
  },
});

/** Keeps the chat client in step with the user. */
export function afterUser(action: AppAction): void {
  switch (action.type) {
    case ACTION_TYPES.APP_LOGIN:
      XmppClient.dropUnsent();
      break;
    case ACTION_TYPES.APP_GET_USER:
      if (action.payload.Url) XmppClient.host = action.payload.Url;
      break;
    case ACTION_TYPES.APP_LOGOUT:
    case ACTION_TYPES.APP_CONFIG_MAINTAIN:
    case ACTION_TYPES.APP_CONFIG_LOGIN_EXPIRED:
      // Without a host, the closed socket is not opened again.
      XmppClient.host = undefined;
      XmppClient.close();
      XmppClient.dropUnsent();
      break;
  }
}
