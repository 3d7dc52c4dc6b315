import {KIOSK_CODE} from '../../../simulator/money/kiosks';
import {historyOf} from '../../../simulator/money/past';
import {ACCOUNTS} from '../../../simulator/world';
import {TransactionType} from '../../../src/components/transactions/transactionTypes';
import type {Samples, Stage} from './sample';

const {player, secondPlayer} = ACCOUNTS;
const {Code: UserId, UID, NickName, AvatarId} = secondPlayer;
const pair = {SourceCurrency: 'MYR', TargetCurrency: 'USD'};
const kiosk = {Name: 'Bukit Bintang', PlatformUserId: 'QZ8801042', Currency: 'MYR'};
const receipt = {FlowNumber: '0f8fad5bd9cb469fa16570867728950e', Date: '2025-03-14T20:15:09.123'};

const gameReward = ({world}: Stage) => historyOf(world, player).book(TransactionType.VailBet, 9);

export const WALLET_SAMPLES = {
  bank: {RealName: player.NickName},
  bankAddPre: {type: 'BANK_ADD_LIST'},
  bankAdd: {type: 'BANK_ADD_LIST'},
  transfer: {UserId, UID, AvatarId},
  transferResult: {...receipt, NickName, Currency: 'MYR', Amount: 100, ServiceCharge: 0.5},
  transferQz: {...kiosk, QrDesc: KIOSK_CODE, AccountBalance: 500},
  transferQzStatus: {...kiosk, ...receipt, CashIn: '50.00'},
  transferCurrency: {...pair, List: [{Currency: 'MYR'}, {Currency: 'USD'}]},
  transferCurrencyStatus: {
    ...pair,
    ...receipt,
    Date: '2025-03-14 20:15:09',
    SourceAmount: 100,
    TargetAmount: 22.22,
    MinFaceValue: 1,
    ExchangeRate: 0.2222,
  },
  transferRecord: {isRoot: true},
  transferRecordDetail: gameReward,
  transferRecordMore: gameReward,
  C_TransferRecord: {isRoot: true},
} satisfies Samples;
