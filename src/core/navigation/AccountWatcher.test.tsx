/*
 * Drives `AccountWatcher` with fake timers and counts the readings it asks for. `watch` mounts it
 * uncovered; `change` sends a notice, `cover` sets whether another screen lies above, and `fail`
 * reports the newest reading as failed. A reading that nobody fails counts as done.
 */
import {act, render} from '@testing-library/react-native';
import {CoveredContext} from '@/core/overlay/LayerContext';
import {DEVICE_EVENTS, emitDeviceEvent} from '@/core/store/deviceEvents';
import {AccountWatcher} from './AccountWatcher';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const change = () => act(() => emitDeviceEvent(DEVICE_EVENTS.ACCOUNT_CHANGED));
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

function watch({alsoOnReturn = false} = {}) {
  const read = jest.fn<void, Parameters<Parameters<typeof AccountWatcher>[0]['onChange']>>();
  const screen = (isCovered: boolean, hasFailed = false) => (
    <CoveredContext value={isCovered}>
      <AccountWatcher alsoOnReturn={alsoOnReturn} hasFailed={hasFailed} onChange={read} />
    </CoveredContext>
  );
  const {rerender} = render(screen(false));
  return {
    read,
    cover: (isCovered: boolean, hasFailed?: boolean) => rerender(screen(isCovered, hasFailed)),
    fail: () => act(() => read.mock.lastCall?.[0].failCatch()),
  };
}

test('a reading that fails is repeated after growing pauses, and only while its screen shows', () => {
  const {read, cover, fail} = watch();
  change();
  expect(read).toHaveBeenCalledTimes(1);
  fail();
  wait(1000);
  expect(read).toHaveBeenCalledTimes(2);
  fail();
  wait(1000);
  expect(read).toHaveBeenCalledTimes(2);

  // Covering drops the timer but leaves the reading due, so uncovering reads at once and the count
  // of failures starts again at zero.
  cover(true);
  wait(60_000);
  expect(read).toHaveBeenCalledTimes(2);
  cover(false);
  expect(read).toHaveBeenCalledTimes(3);
  cover(true);
  // Under cover there is no timer to start: the failure only marks the reading as due.
  fail();
  cover(false);
  expect(read).toHaveBeenCalledTimes(4);
  cover(true);
  cover(false);
  // The fourth reading began before the last cover, yet its failure still starts a timer on the
  // screen that shows again.
  fail();
  wait(1000);
  expect(read).toHaveBeenCalledTimes(5);
  wait(60_000);
  expect(read).toHaveBeenCalledTimes(5);
});

test('what the screen itself could not read is asked for again, at once where it shows only then', () => {
  const {read, cover, fail} = watch();
  cover(false, true);
  wait(1000);
  fail();
  wait(1000);
  expect(read).toHaveBeenCalledTimes(2);
  // `hasFailed` has to drop to false first, since only a change of it counts as a new failure.
  cover(true, false);
  cover(true, true);
  wait(60_000);
  expect(read).toHaveBeenCalledTimes(2);
  cover(false, true);
  expect(read).toHaveBeenCalledTimes(3);
});

test('a burst of changes is read once at its begin and once a second from then on', () => {
  const {read} = watch();
  for (let count = 0; count < 15; count++) {
    change();
    wait(100);
  }
  // The 15 notices span 1500 ms: the first reads at 0, those after it share the reading at 1000,
  // and the rest wait for 2000.
  expect(read).toHaveBeenCalledTimes(2);
  wait(60_000);
  expect(read).toHaveBeenCalledTimes(3);
});

test.each([
  [false, 0],
  [true, 1],
])('reading on return: %s', (alsoOnReturn, readings) => {
  const {read, cover} = watch({alsoOnReturn});
  cover(true);
  cover(false);
  expect(read).toHaveBeenCalledTimes(readings);
  cover(true);
  change();
  // Two notices under cover leave one mark, and so one reading.
  change();
  cover(false);
  expect(read).toHaveBeenCalledTimes(readings + 1);
});
