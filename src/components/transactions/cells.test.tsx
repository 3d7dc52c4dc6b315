import {fireEvent, render, screen} from '@testing-library/react-native';
import {NORMAL_PALETTE} from '@/core/look/palettes';
import {OrderCell} from './OrderCell';
import type {TransferRecord, WalletOrder} from './records';
import {TransferCell} from './TransferCell';

const {txtDarkColor: DARK, txtRedColor: RED, txtGrayColor: GREY, bgColor, bgColor_01, bgColor_02} = NORMAL_PALETTE;
const AMOUNT = /\d\.\d\d$/;

beforeAll(() => jest.useFakeTimers());

function press() {
  jest.advanceTimersByTime(1000);
  fireEvent.press(screen.getByRole('button'));
}

test.each<[WalletOrder, number, string, string]>([
  [{TransferAmountText: '1', AddedBalanceText: '2', ApplyDate: 'May'}, 11, 'Withdraw, MYR -1.00, Fail, May', RED],
  [{AddedBalanceText: '2', Status: 23}, 11, 'Withdraw, MYR -2.00, Cancel, June', GREY],
  [{TransactionType: 9, Status: 5, IsLock: 0}, 9, 'Top up (QR), 3.00, Pending, June', DARK],
])('the order %j reads to the user type %p as %p', (fields, userType, label, color) => {
  const data = {TransactionType: 2, Status: 2, Currency: 'MYR', TransferAmount: 3, TransactionDate: 'June', ...fields};
  const callback = jest.fn();
  render(<OrderCell theme="normal" data={data} userType={userType} callback={callback} />);
  expect(screen.getByRole('button')).toHaveAccessibleName(label);
  expect(screen.getByText(AMOUNT)).toHaveStyle({color});
  press();
  expect(callback.mock.calls).toEqual([[data]]);
});

const RECORD = {
  TransactionType: 5,
  PaymentUserId: 'ann',
  PaymentNickName: 'Ann',
  ReceiverUserId: 'ben',
  ReceiverNickName: 'Ben',
  AddedBalanceText: '10',
  ServiceCharge: 1,
  Currency: 'MYR',
  BalanceType: 0,
  CreationDate: 'June',
};

test.each<[TransferRecord, string, number, string, string, string]>([
  [{}, 'ann', 11, 'Transfer(Ben), MYR -11.00, Cash, June', RED, bgColor_02],
  [{TransactionDate: 'May'}, 'ben', 11, 'Transfer(Ann), MYR 10.00, Cash, May', DARK, bgColor_01],
  [{PlatformCode: '[LINDREL]'}, 'ben', 15, 'Transfer([Lindrel]), 10.00, Credit Points, June', DARK, bgColor_01],
  [{TransactionType: 6, BalanceType: 1}, 'ann', 11, 'Start Game, MYR -11.00, Chips, June', DARK, bgColor],
])('the record %j reads to %s of type %p as %p', (fields, userCode, userType, label, color, backgroundColor) => {
  const data = {...RECORD, ...fields};
  const viewer = {userCode, avatarId: 4, avatarImg: ''};
  const callback = jest.fn();
  render(<TransferCell theme="normal" data={data} userType={userType} callback={callback} {...viewer} />);
  expect(screen.getByRole('button', {name: label})).toHaveStyle({backgroundColor});
  expect(screen.getByText(AMOUNT)).toHaveStyle({color});
  press();
  expect(callback.mock.calls).toEqual([[{...data, ...viewer}]]);
});
