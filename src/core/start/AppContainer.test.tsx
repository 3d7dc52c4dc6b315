import {screen} from '@testing-library/react-native';
import {Keyboard, TextInput, View} from 'react-native';
import {draw} from '@/core/navigation/routeForTests';
import {makeStore} from '@/core/store/storeForTests';
import {AppContainer} from './AppContainer';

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
    draw(makeStore(), <AppContainer />);
    const props = screen.UNSAFE_getByType(AppContainer).findByType(View).props as {
      onStartShouldSetResponder(): boolean;
    };
    expect(props.onStartShouldSetResponder()).toBe(isClaimed);
  },
);
