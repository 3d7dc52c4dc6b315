import {BANKS} from '../../../simulator/money/bankCards';
import type {Samples} from './sample';

const banks = BANKS.filter(({Currency}) => Currency === 'MYR');
const limits = {RecharMinAmount: 10, RecharMaxAmount: 5000, Currency: 'MYR'};
const card = {BankCode: 'MAY_MYR', BankName: 'Maybank', BankCard: '514012310001', BankAccountName: 'Aisyah'};

const rules = {
  ServiceCharge: {ChargePercentage: 0.01, MinCharge: 1, MaxCharge: 50},
  FreeWithdrawalCount: 0,
  WithdrawalCount: 4,
  WithdrawalMinAmount: 10,
  WithdrawalMaxAmount: 10_000,
  PerDayUpperLimitWithdrawal: 50_000,
  AccountBalance: 1494,
};

const order = {
  ...card,
  OrderCode: 'O1',
  ApplyDate: '2025-03-14 20:15:09',
  Currency: 'MYR',
  TotalAmount: 101,
  TransferAmount: 100,
  ServiceCharge: 1,
  AdjustmentNumber: 1,
};
const proven = {...order, TransactionVoucher: 'https://pictures.example/1.jpg', UploadedS3: true};

const credit = {TransactionType: 22, TransactionFlowNumber: 'T1', TransactionDate: order.ApplyDate, Currency: 'MYR'};

export const PAYMENTS_SAMPLES = {
  transferOut: {...rules, Currency: 'MYR', RealName: 'Aisyah', BankList: [card]},
  transferOutUSDT: {...rules, Currency: 'USD'},
  transferStatus: {...order, TransactionType: 2},
  transferOutStatus: {...proven, Status: 1, Currency: 'USD', Account: 'USDT-TRC20', Address: 'T9x', Remarks: 'Paid'},
  transferBankIn: {...limits, IsVip: false},
  transferBankPre: {...limits, IsVip: true, Banks: banks, RechargeAmount: '100.00'},
  transferBankUpload: {...order, Status: 0},
  transferBankStatus: {...proven, Status: 5, IsLock: 0},
  transferFastIn: {...limits, BankList: banks},
  transferFastWeb: ({origin}) => ({Url: `${origin}/pay/page`, Currency: 'MYR'}),
  transferFastStatus: {...order, Status: 0, PaymentPlatform: 'BTSEPAY', OrderLabel: 10},
  transferQRInStatus: {...order, Status: 26, PaymentPlatform: 'EZPAY'},
  transferScanIn: {...limits, BankList: banks},
  transferScanUpload: {...order, Status: 0},
  transferScanStatus: {...order, Status: 1, FailReason: 'Adjusted'},
  orderDetail: {...order, Status: 2, FailReason: 'Rejected', TransactionFlowNumber: 'T1', TransactionVoucher: '/1.jpg'},
  C_TransferInStatus: {...credit, AddedBalanceText: '200.00'},
  C_TransferOutStatus: {...credit, AddedBalanceText: '-60.00'},
} satisfies Samples;
