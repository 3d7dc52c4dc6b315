import type {FlowType} from '@/components/codes/flowTypes';
import type {PageName} from '@/core/navigation/pages';
import type {TextKey, UntextedKey} from '@/i18n';

/** The screen or the flow that has succeeded. */
export type FromPage = PageName | FlowType | 'FORGET';

type Rows<Value> = readonly (readonly [value: Value, fromPages: readonly FromPage[]])[];

const pick = <Value>(rows: Rows<Value>, fromPage: FromPage) => rows.find(([, pages]) => pages.includes(fromPage))?.[0];

// prettier-ignore
const MESSAGES: Rows<TextKey | UntextedKey> = [
  ['error.Status_Mobile_Bind_Success', [
    'login', 'myInformation', 'my', 'wallet', 'PHONE_BIND_REGISTER', 'PHONE_BIND_WITHDRAW', 'PHONE_BIND_BANK',
    'PHONE_BIND_MY_INFORMATION', 'PHONE_BIND_CHANGE_PIN', 'PHONE_BIND_TRANSFER_AMOUNT', 'PHONE_BIND_TRANSFER_QZ',
    'PHONE_BIND_SETTING', 'PHONE_BIND_CREDIT_LOGIN', 'PHONE_BIND__CREDIT_SETTING', 'PHONE_BIND_CREDIT_STORE',
    'PHONE_BIND_CREDIT_INFORMATION',
  ]],
  ['page.SetPINSuccess', [
    'PIN_SET_TRANSFER', 'PIN_SET_TRANSFER_AMOUNT', 'PIN_SET_SETTING', 'PIN_SET_TRANSFER_QZ', 'C_PIN_SET_SETTING',
    'C_PIN_SET_TRANSFER',
  ]],
  ['page.ChangePINSuccess', ['C_PIN_CHANGE_SETTING']],
  ['page.FriendRequestSend', ['FRIEND_ADD_MUC_ROOM', 'FRIEND_ADD_CHAT_ROOM']],
  ['page.PasswordSetSuccess', ['FORGET', 'passwordSet']],
  ['page.ResetPINSuccessTip', ['PIN_RESET_CHANGE_PIN', 'PIN_CREDIT_RESET_CHANGE_PIN']],
  ['page.ChangePhoneSuccessTip', ['PHONE_CHANGE_MY_INFORMATION', 'PHONE_CHANGE_CREDIT_INFORMATION']],
  ['page.PlayersBindRecommendersSuccessTip', ['playersBindRecommenders']],
  ['page.BindEmailSuccessTip', ['bindEmail', 'EMAIL_BIND_REGISTER', 'EMAIL_BIND_MY_INFORMATION']],
  ['error.Status_UID_Find', ['forgetUID']],
  ['error.Status_Reset_Password', ['PASSWORD_FORGET_LOGIN', 'PASSWORD_FORGET_EMAIL_LOGIN']],
  ['page.EditEignatureSuccessTips', ['EditSignature', 'C_EditSignature']],
  ['error.Status_Bind_Device', ['bindDevice']],
  ['page.Change_Email_Tip1', ['EMAIL_CHANGE_MY_INFORMATION']],
  ['error.Setting_Change_Referer_Tip1', ['REFERRER_CHANGE_SETTING']],
  ['page.Player_Real_Name_Submitted', [
    'MY_REAL_NAME_AUTHENTICATION_SUBMITTED', 'WALLET_REAL_NAME_AUTHENTICATION_SUBMITTED',
    'BANK_LIST_REAL_NAME_SUBMITTED',
  ]],
];

export const successMessage = (fromPage: FromPage) => pick(MESSAGES, fromPage) ?? 'page.RegisterSuccessTip';

export type Way = {step: 'back'; to?: PageName} | {step: 'resetToLogin' | 'jumpToMy' | 'toTop'};

/** `reloads` has the account read again before the way is taken, `syncsContacts` the friend list meanwhile. */
type DoneRule = Way & {reloads?: true; syncsContacts?: true};

const back = (to?: PageName): DoneRule => ({step: 'back', to});
const reloading = (rule: DoneRule): DoneRule => ({...rule, reloads: true});

// prettier-ignore
const DONE_RULES: Rows<DoneRule> = [
  [back('login'), ['register', 'forgetUID', 'bindDevice']],
  [{step: 'resetToLogin'}, ['passwordSet', 'PASSWORD_FORGET_LOGIN', 'PASSWORD_FORGET_EMAIL_LOGIN']],
  [back('setting'), ['PIN_SET_SETTING', 'PHONE_BIND_SETTING']],
  [reloading(back('setting')), ['PIN_RESET_CHANGE_PIN']],
  [{...reloading(back('setting')), syncsContacts: true}, ['REFERRER_CHANGE_SETTING']],
  [back(), ['PIN_SET_TRANSFER_AMOUNT', 'PHONE_BIND_TRANSFER_AMOUNT', 'PHONE_BIND_CHANGE_PIN']],
  [back('transferQz'), ['PIN_SET_TRANSFER_QZ', 'PHONE_BIND_TRANSFER_QZ']],
  [back('transfer'), ['PIN_SET_TRANSFER']],
  [back('wallet'), ['wallet', 'PHONE_BIND_WITHDRAW', 'WALLET_REAL_NAME_AUTHENTICATION_SUBMITTED']],
  [back('banklist'), ['BANK_LIST_REAL_NAME_SUBMITTED']],
  [back('mucMembers'), ['FRIEND_ADD_MUC_ROOM']],
  [back('chatRoom'), ['FRIEND_ADD_CHAT_ROOM']],
  [reloading(back('myInformation')), [
    'EditSignature', 'PHONE_BIND_MY_INFORMATION', 'PHONE_CHANGE_MY_INFORMATION', 'EMAIL_BIND_MY_INFORMATION',
    'EMAIL_CHANGE_MY_INFORMATION',
  ]],
  [reloading({step: 'jumpToMy'}), ['myInformation']],
  [reloading(back('C_MyInformation')), [
    'PHONE_BIND_CREDIT_INFORMATION', 'PHONE_CHANGE_CREDIT_INFORMATION', 'C_EditSignature',
  ]],
  [back('C_Setting'), [
    'PHONE_BIND__CREDIT_SETTING', 'C_PIN_CHANGE_SETTING', 'PIN_CREDIT_RESET_CHANGE_PIN', 'C_PIN_SET_SETTING',
  ]],
  [back('C_CreditScore'), ['PHONE_BIND_CREDIT_STORE', 'C_PIN_SET_TRANSFER']],
  [reloading({step: 'toTop'}), ['bindEmail']],
];

export const doneRule = (fromPage: FromPage): DoneRule => pick(DONE_RULES, fromPage) ?? {step: 'toTop'};
