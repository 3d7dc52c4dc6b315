import {act, screen} from '@testing-library/react-native';
import {Keyboard, TextInput, View} from 'react-native';
import {draw} from '@/core/navigation/routeForTests';
import {makeStore} from '@/core/store/storeForTests';
import {keepAwake} from '@/platform/device/keepAwake';
import {AppContainer} from './AppContainer';
import {StartUp} from './startUp';

jest.mock('./launch');
jest.useFakeTimers();

afterEach(() => jest.restoreAllMocks());

test.each([
  ['a field of the app has the keyboard', true, {}, true],
  ['a web page has the keyboard', true, null, false],
  ['a field has the focus, but the keyboard is away', false, {}, false],
])(
  'a touch that no control takes is claimed only to put the keyboard of the app away: %s',
  (_, isVisible, field, isClaimed) => {
    jest.spyOn(Keyboard, 'isVisible').mockReturnValue(isVisible);
    jest.spyOn(TextInput.State, 'currentlyFocusedInput').mockImplementation(jest.fn().mockReturnValue(field));
    const store = makeStore();
    draw(store, <AppContainer startUp={new StartUp(store)} />);
    const props = screen.UNSAFE_getByType(AppContainer).findByType(View).props as {
      onStartShouldSetResponder(): boolean;
    };
    expect(props.onStartShouldSetResponder()).toBe(isClaimed);
  },
);

test('Android keeps the screen on, but not for a dialog that nobody answers', () => {
  const sleep = jest.fn();
  jest.mocked(keepAwake).mockClear().mockReturnValue(sleep);
  const store = makeStore({user: {Token: 'token'}});
  draw(store, <AppContainer startUp={new StartUp(store)} />);
  expect([keepAwake, sleep].map((step) => jest.mocked(step).mock.calls.length)).toEqual([1, 0]);
  const showInfo = {Status: 'E103'};
  act(() => void store.dispatch({type: 'APP_SHOW_ERROR', payload: {showError: true, showInfo}}));
  expect(sleep).toHaveBeenCalledTimes(1);
  act(() => void store.dispatch({type: 'APP_LOGOUT'}));
  expect(keepAwake).toHaveBeenCalledTimes(2);
});
