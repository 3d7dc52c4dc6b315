import {render} from '@testing-library/react-native';
import {AppFrame} from '../views/AppFrame';
import {onUncaughtError} from './uncaughtErrors';

const error = new Error('No row');
const endApp = jest.fn();

function listen(report: Promise<void>) {
  const listener = jest.fn(() => report);
  ErrorUtils.setGlobalHandler(endApp);
  onUncaughtError(listener);
  return listener;
}

beforeEach(() => {
  jest.useFakeTimers();
  endApp.mockClear();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test.each([
  ['is out', 300, 300],
  ['has taken too long', 60_000, 2000],
])('a fatal error ends the app only when its report %s', async (_, reportMs, endMs) => {
  listen(new Promise((sent) => setTimeout(sent, reportMs)));
  ErrorUtils.getGlobalHandler()(error, true);

  await jest.advanceTimersByTimeAsync(endMs - 1);
  expect(endApp).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(endApp.mock.calls).toEqual([[error, true]]);
});

test('an error in drawing is reported, and still ends the app', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  const listener = listen(Promise.resolve());
  const Faulty = () => {
    throw error;
  };

  render(<Faulty />, {wrapper: AppFrame});
  await jest.advanceTimersByTimeAsync(0);

  expect(listener.mock.calls).toEqual([[error]]);
  expect(endApp.mock.calls).toEqual([[error, true]]);
});
