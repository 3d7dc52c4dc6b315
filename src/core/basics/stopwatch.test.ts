import {stopwatch} from './stopwatch';

test('a stopwatch counts what the phone has slept, and does not run back with its clock', () => {
  jest.useFakeTimers();
  const passed = stopwatch();
  jest.setSystemTime(Date.now() + 5000);
  expect(passed()).toBe(5000);
  jest.setSystemTime(Date.now() - 60_000);
  jest.advanceTimersByTime(7000);
  expect(passed()).toBe(7000);
  jest.useRealTimers();
});
