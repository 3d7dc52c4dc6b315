/*
 * Follows the money of a red packet through issue, claims and refund, and checks that the sum over
 * all accounts ends where it began. Fake timers let the packet expire at once.
 */
import {World} from '../world';
import {BalanceType, inCents} from '../money/history';
import {historyOf} from '../money/past';
import {PacketKind, Pot} from './Pot';

beforeEach(() => jest.useFakeTimers());

test.each([
  ['MYR', 0.07, 7, PacketKind.lucky, 7],
  ['MYR', 100.01, 9, PacketKind.lucky, 9],
  ['MYR', 100.01, 9, PacketKind.lucky, 4],
  ['MYR', 0.3, 3, PacketKind.regular, 2],
  ['IDR', 1001, 6, PacketKind.lucky, 6],
])('of %s %d in %i shares of kind %i, %i claims and the refund add up', (Currency, total, count, kind, claims) => {
  const world = new World();
  const money = () =>
    inCents(world.accounts.reduce((sum, each) => sum + historyOf(world, each).balance(BalanceType.cash, Currency), 0));
  const before = money();
  const [issuer, ...others] = world.accounts;
  const pot = new Pot(world, {issuer, Currency, total, count, kind}).fill(1000);
  expect(money()).toBe(inCents(before - total));

  const shares = others.slice(0, claims).map((account) => pot.claim(account).amount);
  // The packet's life ends here, so an unfinished pot is already expired and `close` changes
  // nothing. Of 0.3 in three shares, two claims take 0.2 and 0.1 goes back.
  jest.advanceTimersByTime(1000);
  pot.close('withdrawn');
  expect([money(), inCents(pot.claimed + pot.refunded)]).toEqual([before, total]);
  expect(shares.every((share) => share > 0 && (Currency !== 'IDR' || Number.isInteger(share)))).toBe(true);
  expect(() => pot.claim(others.at(-1)!)).toThrow(claims < count ? 'E233' : 'E234');
});
