/*
 * Checks which parts of the bank card row react to a press, and what is reported when copying
 * fails. The row is rendered with its real buttons, under fake timers so that the clock can be
 * moved between presses.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Toast} from '@/core/overlay/Toast';
import {clipboard} from '@/platform/device/clipboard';
import {BankCardCell, type BankCardCellProps} from './BankCardCell';

const CARD = {theme: 'normal', bankName: 'RHB', bankNumber: '01 23456789', accountName: 'Ann'} as const;

beforeAll(() => jest.useFakeTimers());
afterEach(() => jest.restoreAllMocks());

function press(target: Parameters<typeof fireEvent.press>[0]) {
  // The row's buttons are debounced: without the step in time, a press right after another would
  // be swallowed.
  jest.setSystemTime(Date.now() + 1000);
  fireEvent.press(target);
}

test.each<[Partial<BankCardCellProps>, number, string[]]>([
  [{}, 0, ['Delete']],
  [{isScan: true}, 0, ['Scan QR code']],
  [{hasAction: false}, 0, []],
  [{isSel: true}, 2, []],
  [{isSel: true, hasAction: false}, 0, []],
])('with %j two presses on the texts call back %p times, and the buttons are %j', (props, calls, buttons) => {
  const callback = jest.fn();
  render(<BankCardCell {...CARD} {...props} callback={callback} />);
  // A chooser is pressed once on the number, inside the card, and once on the holder's name,
  // outside it. Each has to call back exactly once.
  ['0123 4567 89', 'Ann'].forEach((text) => press(screen.getByText(text)));
  expect(callback).toHaveBeenCalledTimes(calls);

  // The arrow of a chooser has no label, so it does not count as a button.
  expect(screen.queryAllByLabelText(/./)).toHaveLength(buttons.length);
  buttons.forEach((name) => press(screen.getByLabelText(name)));
  expect(callback).toHaveBeenCalledTimes(calls + buttons.length);
});

test('a copy that the device refuses is not reported as done', async () => {
  const [success, error] = [jest.spyOn(Toast, 'showSuccess'), jest.spyOn(Toast, 'showError')];
  jest.mocked(clipboard.write).mockResolvedValueOnce(false);
  render(<BankCardCell {...CARD} hasCopy />);
  await act(async () => press(screen.getByLabelText('Copy')));
  expect([success.mock.calls, error.mock.calls]).toEqual([[], [[{title: 'Fail'}]]]);
});
