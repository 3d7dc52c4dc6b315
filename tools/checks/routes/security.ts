import type {Samples} from './sample';

export const SECURITY_SAMPLES = {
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
