import {DateUtil} from '@/core/basics/dateUtil';
import {compareClocks, earliestDate, platformToday} from './platformClock';

// It holds in whatever zone the test runs.
test('the platform turns to a new month eight hours before Greenwich, wherever the phone is', () => {
  jest.useFakeTimers({now: Date.parse('2025-02-28T16:30:00Z')});
  expect(DateUtil.dateFormat(platformToday(), 'yyyy-MM-dd hh:mm')).toBe('2025-03-01 00:30');
});

test('no change of the phone clock moves the date of what is asked for now', () => {
  const now = Date.parse('2025-02-28T16:30:00Z');
  jest.useFakeTimers({now});
  compareClocks(new Date(now).toUTCString(), now);
  jest.setSystemTime(now + 3_600_000);
  jest.advanceTimersByTime(2500);
  expect(earliestDate()).toBe(now + 2000);
});

test('an answer that comes late does not move that date back', () => {
  const now = Date.parse('2025-02-28T16:30:00Z');
  jest.useFakeTimers({now});
  compareClocks(new Date(now).toUTCString(), now);
  jest.advanceTimersByTime(8000);
  compareClocks(new Date(now).toUTCString(), now);
  expect(earliestDate()).toBe(now + 8000);
});
