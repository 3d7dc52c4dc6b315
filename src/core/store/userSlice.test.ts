import type {AppAction} from './actions';
import {userReducer, type UserState} from './userSlice';

const initial = userReducer(undefined, {type: 'none'});
const account = (payload: Partial<UserState>): AppAction => ({type: 'APP_GET_USER', payload});

test.each<[string, AppAction[], Partial<UserState>]>([
  [
    'a sign-in keeps a waiting red packet and nothing else of the last user',
    [
      account({Email: 'old@example.com', OrderToken: 'old', Url: 'wss://old'}),
      {type: 'APP_ANGPAO_CODE_UPDATE', payload: 'LUCKY'},
      {type: 'APP_LOGIN', payload: {Token: 't', BandingType: 0, UserType: 11, Code: '7', UID: 'A', Email: null}},
    ],
    {AngPaoCode: 'LUCKY', Token: 't', UserType: 11, Code: '7', UserId: '7', UID: 'A', ...{BandingType: 0}},
  ],
  [
    'null in the account record erases nothing, while false, 0 and the empty text count',
    [
      account({NickName: 'Ann', Email: 'a@example.com', UserIsRealNameStatus: 2}),
      {type: 'APP_GET_USER', payload: {NickName: null, Email: '', UserIsRealNameStatus: 0, IsShowPhone: false}},
    ],
    {NickName: 'Ann', UserIsRealNameStatus: 0, IsShowPhone: false},
  ],
  [
    'a PIN that was just set outlasts an answer from before it',
    [{type: 'PIN_STATUS_UPDATE'}, account({IsSettingServicePassWord: false})],
    {IsSettingServicePassWord: true},
  ],
  [
    'a wallet gives its balances but not its currency',
    [{type: 'APP_GET_WALLET_INFO', payload: {CashBalance: 0, RewardBalance: null, ...{Currency: 'IDR'}}}],
    {CashBalance: 0},
  ],
  [
    'a phone number loses one leading zero',
    [{type: 'APP_CHANGE_MOBILE', payload: {phone: '00123', areaCode: '60'}}],
    {Mobile: '0123', AreaCode: '60', PhoneNo: '600123'},
  ],
  [
    'a built-in avatar replaces an uploaded one',
    [account({AvatarImg: 'old.jpg'}), {type: 'APP_CHANGE_AVATAR', payload: {AvatarId: 3, AvatarImg: 'new.jpg'}}],
    {AvatarId: 3},
  ],
  [
    'an uploaded avatar keeps the built-in one',
    [account({AvatarId: 3}), {type: 'APP_CHANGE_AVATAR', payload: {AvatarImg: 'new.jpg'}}],
    {AvatarId: 3, AvatarImg: 'new.jpg'},
  ],
  [
    'a login status without a token signs out',
    [account({Token: 't'}), {type: 'APP_LOGIN_STATUS', payload: {}}],
    {Token: ''},
  ],
  ['privacy switch 1 hides the phone', [{type: 'PRIVACY_SWITCH', payload: 1}], {IsShowPhone: false}],
  ['privacy switch 2 hides the UID', [{type: 'PRIVACY_SWITCH', payload: 2}], {IsShowPlayerCode: false}],
])('%s', (_, actions, changes) => {
  expect(actions.reduce(userReducer, initial)).toEqual({...initial, ...changes});
});
