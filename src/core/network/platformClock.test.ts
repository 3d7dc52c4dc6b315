import {DateUtil} from '@/core/basics/dateUtil';
import {platformToday} from './platformClock';

// It holds in whatever zone the test runs.
test('the platform turns to a new month eight hours before Greenwich, wherever the phone is', () => {
  jest.useFakeTimers({now: Date.parse('2025-02-28T16:30:00Z')});
  expect(DateUtil.dateFormat(platformToday(), 'yyyy-MM-dd hh:mm')).toBe('2025-03-01 00:30');
});
