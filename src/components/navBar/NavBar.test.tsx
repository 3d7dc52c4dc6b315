import {configureStore} from '@reduxjs/toolkit';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Provider} from 'react-redux';
import {Text} from '@/core/look/Text';
import {NavBar, type NavBarProps} from './NavBar';

let happened: string[] = [];
const leftAction = () => happened.push('left');
const rightAction = () => happened.push('right');
const cancel = <Text>Cancel</Text>;
const save = <Text>Save</Text>;

beforeAll(() => jest.useFakeTimers());
afterAll(() => jest.useRealTimers());

test.each<[string, Partial<NavBarProps>, string[]]>([
  ['nothing but a title', {}, ['Navigation/POP']],
  ['an action for the back button', {leftAction}, ['left']],
  ['no back button', {left: true, leftAction}, []],
  ['elements with actions', {left: cancel, leftAction, right: save, rightAction}, ['left', 'right']],
  ['elements without actions', {left: cancel, right: save}, []],
  ['an action without its element', {left: true, rightAction}, []],
  ['a big title', {leftTitle: 'Contacts', right: save, rightAction}, []],
])('the buttons of a bar with %s', (_, props, expected) => {
  const store = configureStore({reducer: (_state, {type}) => happened.push(type)});
  happened = [];
  render(
    <Provider store={store}>
      <NavBar theme="normal" title="Wallet" {...props} />
    </Provider>,
  );
  const buttons = screen.queryAllByRole('button');
  for (const button of buttons) {
    jest.advanceTimersByTime(1000);
    fireEvent.press(button);
  }
  expect([buttons.length, happened]).toEqual([expected.length, expected]);
  expect(screen.getByRole('heading')).toHaveTextContent(props.leftTitle ?? 'Wallet');
  expect(screen.queryAllByText('Save')).toHaveLength(props.right ? 1 : 0);
});
