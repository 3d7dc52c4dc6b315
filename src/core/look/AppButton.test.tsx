import {fireEvent, render, screen} from '@testing-library/react-native';
import {View} from 'react-native';
import {AppButton, type AppButtonProps} from './AppButton';

jest.useFakeTimers();
beforeEach(() => jest.advanceTimersByTime(10000));

test.each<[string, Partial<AppButtonProps>, Partial<AppButtonProps>, number, string[]]>([
  ['another button is deaf for 400 ms', {}, {}, 399, ['first']],
  ['and hears again then', {}, {}, 400, ['first', 'second']],
  ['a window of 0 is the usual one', {}, {minTime: 0}, 300, ['first']],
  ['the window is that of the button being pressed', {}, {minTime: 1000}, 700, ['first']],
  ['not that of the button pressed before', {minTime: 1000}, {}, 700, ['first', 'second']],
  ['a clock set back locks nothing', {}, {}, -5000, ['first', 'second']],
  ['a busy button does nothing, but starts the window', {httpMode: true, isRequest: true}, {}, 200, []],
  ['a request alone makes no button busy', {isRequest: true}, {httpMode: true}, 500, ['first', 'second']],
  ['a disabled button does nothing', {}, {type: 'DISABLED', color: 'red'}, 500, ['first']],
])('%s', (_name, first, second, gap, expected) => {
  const pressed: string[] = [];
  render(
    <View>
      <AppButton title="first" onPress={() => pressed.push('first')} {...first} />
      <AppButton title="second" onPress={() => pressed.push('second')} {...second} />
    </View>,
  );
  fireEvent.press(screen.getByRole('button', {name: 'first'}));
  jest.setSystemTime(Date.now() + gap);
  fireEvent.press(screen.getByRole('button', {name: 'second'}));
  expect(pressed).toEqual(expected);
});

test.each([
  ['ACTIVE', '#FAD011', '#2E3033'],
  ['ALERT', '#222', '#FFFFFF'],
] as const)('in the yellow theme the title of an %s button can be read', (type, backgroundColor, color) => {
  render(<AppButton title="Send" theme="pelvar" type={type} onPress={() => {}} />);
  expect(screen.getByRole('button')).toHaveStyle({backgroundColor});
  expect(screen.getByText('Send')).toHaveStyle({color});
});
