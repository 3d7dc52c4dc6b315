import type {SavedBankCard} from '@/components/bank/bankRecord';
import {API_PATHS} from '@/core/network/apiPaths';
import type {Evidence} from '@/core/network/checkOutcome';
import type {AppAction} from '@/core/store/actions';
import {ACTION_TYPES} from '@/core/store/actionTypes';
import type {AccountRecord} from '@/core/store/userRecord';
import type {CodeMachine} from '@/domain/oneTimeCode/codeMachine';
import type {CardToRemove, CodeProof, NewContactParams} from '@/domain/oneTimeCode/verifyCodeParams';
import {PinChangeType} from '../secrets/secretCalls';

const SEND_TYPES = {phone: 4, email: 2};
const OPERATION_TYPES = {firstBinding: 0, change: 1};

/** Has the platform check the typed code. It stays good for the step that follows. */
export function doCodeCheck(code: CodeMachine, then: (proof: CodeProof) => void) {
  const {typedCode: PIN, checkMode: CheckMode} = code;
  const {SendId} = code.state;
  code.check({
    api: API_PATHS.API_CODE_CHECK,
    body: {PIN, CheckMode, SendType: code.isPhone ? SEND_TYPES.phone : SEND_TYPES.email, SendId},
    noRepeat: true,
    success: () => then({CheckMode, CheckCode: PIN, SendId}),
  });
}

export const pinReset = ({checkMode, typedCode, state}: CodeMachine, NewPassword: string) => ({
  api: API_PATHS.API_CHANGE_PIN,
  body: {
    CheckMode: checkMode,
    ChangeType: PinChangeType.BY_CODE,
    NewPassword,
    SmsCode: typedCode,
    SendId: state.SendId,
  },
});

export const cardRemoval = ({checkMode, typedCode, state}: CodeMachine, BankAccountId: CardToRemove['Id']) => ({
  api: API_PATHS.API_BANK_REMOVE,
  body: {BankAccountId, ServicePassWord: typedCode, CheckMode: checkMode, SendId: state.SendId},
});

export const cardIsGone = (id: CardToRemove['Id']): Evidence<SavedBankCard[] | null> => ({
  api: API_PATHS.API_BANK_LIST_USER,
  body: JSON.stringify({Currency: ''}),
  isDone: (cards) => !cards?.some(({Id}) => Id === id),
});

export const contactIsBound = ({isPhone, state}: CodeMachine): Evidence<AccountRecord | null> => ({
  api: API_PATHS.API_GET_ACCOUNT_INFO,
  isDone: (account) =>
    isPhone
      ? account?.AreaCode === state.areaCode && account.Mobile === state.phone.replace(/^0/, '')
      : account?.Email?.toLowerCase() === state.email.toLowerCase(),
});

/** The request that binds the typed contact, and what it changes in the user record. */
export function contactChange({isPhone, typedCode: SmsCode, state}: CodeMachine, first: NewContactParams) {
  const {areaCode, phone, email, SendId} = state;
  const OperationType = first.SendId ? OPERATION_TYPES.change : OPERATION_TYPES.firstBinding;
  // A first binding has no proof, and so leaves these three out of its text.
  const proof = {
    FirstCode: first.FirstCode,
    CheckMode: first.CheckMode,
    OperationType,
    SendId,
    FirstSendId: first.SendId,
  };
  const action: AppAction = isPhone
    ? {type: ACTION_TYPES.CHANGE_MOBILE, payload: {areaCode, phone}}
    : {type: ACTION_TYPES.EMAIL_CHANGE, payload: email};
  return isPhone
    ? {api: API_PATHS.API_BIND_MOBILE, body: {SmsCode, AreaCode: areaCode, PhoneNo: phone, ...proof}, action}
    : {api: API_PATHS.API_BIND_EMAIL, body: {Email: email, SmsCode, ...proof}, action};
}
