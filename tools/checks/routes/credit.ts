import {ACCOUNTS} from '../../../simulator/world';
import type {Samples} from './sample';

const {Code, UID, NickName, AvatarId} = ACCOUNTS.creditPlayer;

const balances = {PlayerBalance: 120, PlayerReward: 5, MemberBalance: 7920};
const player = {UserId: Code, UID, FullName: NickName, Comment: 'Nur', AvatarId, CashBalance: 120, ...balances};

export const CREDIT_SAMPLES = {
  C_AddCreditPlayerSuccess: {result: {UID, Pwd: 'pw123456'}},
  C_ContactDetail: {Name: NickName, AvatarId, PlayerZunCode: UID, SignatureInfo: 'Hi', Currency: 'MYR'},
  C_FriendDetail: player,
  C_ResetPassword: {uid: UID, pwd: 'pw123456'},
  C_P_AliasChange: {...player, Name: 'Nur'},
  C_P_TransactionContacts: {type: 0},
  C_CreditSearch: {contactsArr: [{header: 'N', items: [player]}]},
  C_TransferInOut: {...player, type: 0},
  C_TransferFastIn: ({store}) => {
    store.dispatch({type: 'APP_SET_PLAYER_INFO', payload: player});
    return {};
  },
  C_TransferResult: {type: 1, FullName: NickName, Amount: '1234.50', FlowNumber: 'T1', DateTime: '2025-03-14 20:15:09'},
} satisfies Samples;
