/*
 * Tries the checks that stand before a payment: PIN, signature, one-time code for large amounts,
 * and the reading of amounts and fees. `caller` signs a player in to a fresh world and wraps any
 * body and headers as a signed-in call, so counts of wrong PINs and used flow numbers do not carry
 * over between tests.
 */
import {createHash} from 'node:crypto';
import {TransactionType} from '../../src/components/transactions/transactionTypes';
import {ACCOUNTS, World} from '../world';
import {boundContact, sendCode} from '../account/codes';
import {historyOf} from './past';
import {checkLargeAmount, checkPin, checkSignature, feeOf, readAmount, storePin, thresholdsOf} from './payment';

function caller() {
  const world = new World();
  const session = world.signIn(ACCOUNTS.player);
  const {account} = session;
  const call = <Body>(body: Body, headers = {}) => ({
    world,
    session,
    account,
    body,
    headers,
    origin: '',
    url: new URL('http://x'),
    files: [],
  });
  return {world, account, call};
}

test('five wrong PINs in a row lock the right one too, until another is stored', () => {
  const {world, account, call} = caller();
  const enter = (pin: string) => () => checkPin(call({}), pin);
  // The fifth wrong entry brings the count to the limit and already answers with the code of the
  // lock.
  for (const code of ['E175', 'E175', 'E175', 'E175', 'E217']) expect(enter('111111')).toThrow(code);
  expect(enter(account.Pin)).toThrow('E217');
  storePin(world, account, '135790');
  expect(enter('135790')).not.toThrow();
});

test('a signature holds for its own values, and for one attempt', () => {
  const [FlowNumber, timestamp] = ['a'.repeat(32), '1800000000'];
  const signature = createHash('md5').update(`2468105.00${FlowNumber}${timestamp}`).digest('hex');
  const request = caller().call({FlowNumber}, {timestamp, signature});
  // The wrong amount fails before the flow number is marked as used, so the same number still
  // works in the next call.
  expect(() => checkSignature(request, '246810', '50.00')).toThrow('E104');
  checkSignature(request, '246810', '5.00');
  expect(() => checkSignature(request, '246810', '5.00')).toThrow('E100');
});

test('a large amount spends a code, and so does a small one on top of a large day', () => {
  const {world, account, call} = caller();
  const {SingleVerificationAmount: single, TotalDailyAmount} = thresholdsOf(world, account);
  // The limit itself needs no code; one cent more does.
  checkLargeAmount(call({}), single);
  expect(() => checkLargeAmount(call({}), single + 0.01)).toThrow('E123');

  // The call carries no `SendId`, so the check falls back on the newest code sent to this contact
  // for this purpose.
  const proof = {CheckMode: 1, CheckCode: sendCode(world, 'largeAmount', boundContact(1, account), 'AbCd').code};
  checkLargeAmount(call(proof), single + 0.01);
  expect(() => checkLargeAmount(call(proof), single + 0.01)).toThrow('E279');

  // This uses up the whole daily sum, so even an amount of 1 goes over it.
  historyOf(world, account).book(TransactionType.PlayerTransfer, -TotalDailyAmount);
  expect(() => checkLargeAmount(call({}), 1)).toThrow('E123');
});

test('amounts have the decimals of their currency, and fees are cut to them', () => {
  for (const [text, currency] of [
    ['5', 'MYR'],
    ['5.00', 'IDR'],
    ['0.00', 'MYR'],
    ['-1.00', 'MYR'],
    [5.25, 'MYR'],
  ] as const) {
    expect(() => readAmount(text, currency)).toThrow('E184');
  }
  const rule = {ChargePercentage: 0.01, MinCharge: 0, MaxCharge: 100};
  // 0.29 / 0.01 comes out just under 29 as a double, and rounding to six decimals before the cut
  // saves the cent. 1.9999 is cut to 1.99, and 1.99 in whole IDR to 1.
  expect([feeOf(rule, 29, 'MYR'), feeOf(rule, 199.99, 'MYR'), feeOf(rule, 199, 'IDR')]).toEqual([0.29, 1.99, 1]);
});
