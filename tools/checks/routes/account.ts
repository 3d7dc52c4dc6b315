import {ACCOUNTS, loginResult} from '../../../simulator/world';
import type {Samples} from './sample';

const {agent, onNewDevice} = ACCOUNTS;
const referrerInfo = {UserId: agent.Code, UID: agent.UID, FullName: agent.NickName, AvatarId: agent.AvatarId};
const userInfo = referrerInfo;

export const ACCOUNT_SAMPLES = {
  splash: {},
  contactservice: {},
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
  referrerNo: {},
  registerScan: {},
  registerVerify: {referrerInfo},
  register: {referrerInfo},
  registerStatus: {},
  passwordForget: {},
  passwordSet: {userInfo, smsInfo: {}},
  bindContact: {UserType: 11},
  deviceManage: {},
  forcePasswordSet: {account: 'RESET001', password: 'demo1234'},
  systemList: {},
  noticeList: {},
  noticeDetail: {},
} satisfies Samples;
