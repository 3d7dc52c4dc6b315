import {fireEvent, render, screen} from '@testing-library/react-native';
import {InfoCell} from './InfoCell';
import {SettingRow} from './SettingRow';

const callback = jest.fn();

beforeAll(() => jest.useFakeTimers());
afterEach(() => callback.mockClear());

function press(text: string) {
  jest.advanceTimersByTime(1000);
  fireEvent.press(screen.getByText(text));
}

test('a row reports a press without an argument, also when it has no arrow', () => {
  render(<SettingRow theme="normal" title="Language" hasNext={false} callback={callback} />);
  press('Language');
  expect(callback.mock.calls).toEqual([[]]);
});

test.each([true, false, undefined])('a switch at %s reports only its own move, and waits for the screen', (isOpen) => {
  render(<SettingRow theme="normal" title="Mute" isSwitch isOpen={isOpen} callback={callback} />);
  press('Mute');
  fireEvent(screen.getByRole('switch', {name: 'Mute'}), 'valueChange', !isOpen);
  expect(callback.mock.calls).toEqual([[!isOpen]]);
  expect(screen.getByRole('switch', {checked: Boolean(isOpen)})).toBeOnTheScreen();
});

test('only the action text of an information row can be pressed', () => {
  render(<InfoCell theme="normal" title="Account" detail="5140" functionTitle="Copy" callback={callback} />);
  ['Account', '5140', 'Copy'].forEach(press);
  expect(callback.mock.calls).toEqual([[]]);
});
