/*
 * Lists sample wallet orders and transfer records in their cells, for a cash player and for credit
 * users. The sample arrays hold just the fields in which entries differ, and the page merges each
 * one over a set of defaults before handing it to a cell. Callbacks from the cells land in one
 * reported value. Nothing is drawn until the picture packs are ready.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {OrderCell} from '@/components/transactions/OrderCell';
import type {TransferRecord, WalletOrder} from '@/components/transactions/records';
import {TransferCell} from '@/components/transactions/TransferCell';
import {UserType} from '@/core/config/userTypes';
import {Reported, Sheet, Specimen, type PageProps} from '../Specimen';
import {usePacks} from '../usePacks';

const DATE = '2024-05-06 07:08:09';
/**
 * Stands for the person looking at the list: it is passed on as `userCode` and appears in the
 * records as payer or receiver.
 */
const ME = 'me';

/**
 * An entry overrides the defaults it repeats: the first shows 500.00 in MYR, the second 125,000.00
 * in MYR, and the fifth 9,500 in IDR.
 */
const ORDERS: WalletOrder[] = [
  {TransactionType: 1, TransactionMethod: 0, Status: 0},
  {TransactionType: 3, TransactionMethod: 0, Status: 3, TransferAmountText: '125,000.00', AdjustmentNumber: 1},
  {TransactionType: 1, TransactionMethod: 1, Status: 1, PaymentPlatform: 'PAYDIBSEW', OrderLabel: 10},
  {TransactionType: 1, TransactionMethod: 1, Status: 2, PaymentPlatform: 'QRPAY', Currency: 'THB'},
  {TransactionType: 9, TransactionMethod: 0, Status: 6, TransferAmountText: '9,500', Currency: 'IDR'},
  {TransactionType: 2, TransactionMethod: 0, Status: 5, TransferAmountText: '9,999.99'},
  {TransactionType: 2, TransactionMethod: 0, Status: 4},
  {TransactionType: 2, TransactionMethod: 0, Status: 15, PaymentPlatform: 'BTSEPAY', Currency: 'USD'},
];

/**
 * Mirror images for the two directions: here the viewer is the receiver, and in `paid` the viewer
 * is the payer and the balance text carries a minus.
 */
const received = {PaymentUserId: 'ann', ReceiverUserId: ME, PaymentNickName: 'Ann', PaymentAvatarId: 7};
const paid = {PaymentUserId: ME, ReceiverUserId: 'ben', ReceiverAvatarId: 12, AddedBalanceText: '-1,250.00'};

/**
 * The last two differ only in `CreatedBy`, one naming a brand that has no picture and the other
 * naming none, so both fallbacks can be compared.
 */
const RECORDS: TransferRecord[] = [
  {TransactionType: 1, ReceiverUserId: ME, CreatedBy: '[KESTOV]'},
  {TransactionType: 5, ...received},
  {TransactionType: 5, ...paid, ServiceCharge: 12.5, ReceiverNickName: 'สมชาย ใจดีมากที่สุดในโลก 一个很长的名字'},
  {TransactionType: 4, ...received, PlatformCode: '[LINDREL]'},
  {TransactionType: 6, ...paid, PlatformCode: 'GD', BalanceType: 1},
  {TransactionType: 24, AddedBalanceText: '8.88'},
  {TransactionType: 42, SourceCurrency: 'MYR', Currency: 'USD'},
  {TransactionType: 11, CreatedBy: 'a brand without a picture'},
  {TransactionType: 11},
];

export function TransactionsPage({theme}: PageProps) {
  const hasPictures = usePacks('brand', 'avatar', 'games', 'redpacket');
  const [reported, report] = useState<unknown>();
  const order = {ApplyDate: DATE, Currency: 'MYR', TransferAmountText: '500.00'};
  const record = {TransactionDate: DATE, Currency: 'MYR', AddedBalanceText: '500.00', BalanceType: 0};
  const viewer = {theme, userCode: ME, callback: report};
  // `paid` is spread after `record`, so the balance text is -1,250.00 and not the default 500.00,
  // while the date and currency remain. Both credit cells receive this same object.
  const creditChange = {...record, ...paid, TransactionType: 22, Status: 1};
  if (!hasPictures) return null;
  // The index can serve as key because the sample arrays never change or reorder.
  return (
    <Sheet>
      <Reported value={reported} />
      <Specimen title="Orders">
        <View>
          {ORDERS.map((data, index) => (
            <OrderCell key={index} theme={theme} data={{...order, ...data}} callback={report} />
          ))}
        </View>
      </Specimen>
      <Specimen title="Records">
        <View>
          {RECORDS.map((data, index) => (
            <TransferCell key={index} {...viewer} userType={UserType.CASH_PALAYER} data={{...record, ...data}} />
          ))}
        </View>
      </Specimen>
      <Specimen title="Credit">
        <View>
          <OrderCell {...viewer} userType={UserType.CREDIT_MEMBER} data={creditChange} hasLine={false} />
          <TransferCell {...viewer} userType={UserType.CREDIT_PLAYER} data={creditChange} />
        </View>
      </Specimen>
    </Sheet>
  );
}
