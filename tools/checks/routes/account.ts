import {ACCOUNTS, loginResult} from '../../../simulator/world';
import type {Samples} from './sample';

const {agent, onNewDevice} = ACCOUNTS;
const referrerInfo = {UserId: agent.Code, UID: agent.UID, FullName: agent.NickName, AvatarId: agent.AvatarId};
const userInfo = referrerInfo;

export const ACCOUNT_SAMPLES = {
  commonWeb: ({origin}) => ({type: 0, url: `${origin}/pages/activities`}),
  login: {uid: 'PLAYER001'},
  bindDevice: ({world}) => ({
    ...loginResult(world.signIn(onNewDevice)),
    account: onNewDevice.UID,
    password: 'demo1234',
    isRemember: false,
  }),
  uidFind: {type: 1},
  uidChoose: {uidArr: [userInfo], smsInfo: {}},
  registerVerify: {referrerInfo},
  register: {referrerInfo},
  passwordSet: {userInfo, smsInfo: {}},
  bindContact: {UserType: 11},
  forcePasswordSet: {account: 'RESET001', password: 'demo1234'},
  iconChange: {localKey: 'icon4', localLan: 'en'},
  verifyCode: {type: 'PIN_RESET'},
  realNameStatus: {RealName: 'Linh'},
  realNameExamine: {
    UserIsRealNameStatus: 2,
    RealName: 'Linh',
    BankCode: 'MAY_MYR',
    BankName: 'Maybank',
    BankAccountNo: '514000010005',
    Currency: 'MYR',
    Voucher: '/Avatar/1.jpg',
    Reason: 'The name differs.',
  },
} satisfies Samples;
