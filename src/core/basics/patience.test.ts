/*
 * Checks with a faked clock when `giveUpAfter` gives up, and that stopping it prevents that.
 */
import {giveUpAfter} from './patience';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// Away, the first timer fires at 1000 ms but finds the clock a minute ahead, so it waits 5000
// more: 6000 in all.
test.each([
  ['in front', 0, 1000],
  ['away', 60_000, 6000],
])('with the app %s it gives up after a second, or once what came meanwhile could be read', (_, asleep, ms) => {
  const giveUp = jest.fn();
  giveUpAfter(1000, giveUp);
  // Moves the clock without firing timers, as when the app sleeps.
  jest.setSystemTime(Date.now() + asleep);
  jest.advanceTimersByTime(ms - 1);
  expect(giveUp).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(giveUp).toHaveBeenCalledTimes(1);

  const stop = giveUpAfter(1000, giveUp);
  jest.setSystemTime(Date.now() + asleep);
  // In the row "away" this lets the first timer fire, so `stop` has to cancel the second one.
  jest.advanceTimersByTime(1000 * Number(asleep > 0));
  stop();
  jest.runAllTimers();
  expect(giveUp).toHaveBeenCalledTimes(1);
});
