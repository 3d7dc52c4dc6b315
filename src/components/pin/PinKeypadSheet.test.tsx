import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {t} from '@/i18n';
import {pressBackButton} from '@/platform/device/backHandlers';
import type {PinMode} from './pinEntry';
import {PinKeypadSheet, type PinKeypadSheetHandle, type PinKeypadSheetProps} from './PinKeypadSheet';

const sheet = createRef<PinKeypadSheetHandle>();
const callback = jest.fn();

beforeAll(() => jest.useFakeTimers());
afterEach(() => callback.mockReset());

const show = (mode?: PinMode) => act(() => sheet.current?.show(mode));
const wait = (time: number) => act(() => void jest.advanceTimersByTime(time));
const press = (name: string) => fireEvent.press(screen.getByLabelText(name));
/** "<" is the delete key. */
const type = (keys: string) => [...keys].forEach((key) => press(key === '<' ? t('page.Common_Delete') : key));
const isOpen = () => Boolean(screen.queryByRole('progressbar'));

function open(mode?: PinMode, props: PinKeypadSheetProps = {}) {
  render(<PinKeypadSheet ref={sheet} title="PIN" callback={callback} {...props} />, {wrapper: OverlayHost});
  show(mode);
}

test('the PIN is handed over once, 500 ms after the sixth digit, whatever is typed meanwhile', () => {
  open();
  type('<1239<456');
  wait(499);
  type('<7');
  expect(screen.getByRole('progressbar')).toHaveAccessibilityValue({text: '6/6'});
  expect(callback).not.toHaveBeenCalled();

  wait(1);
  expect(isOpen()).toBe(false);
  wait(5000);
  expect(callback.mock.calls).toEqual([['123456', 0]]);
});

test.each([
  [1, '123456', '654321', 'page.Pin_Error_Not_Same'],
  [1, '123456', '123456', 'http.CODE_NOT_SAFE'],
  [2, '000000', '000000', 'http.CODE_NOT_SAFE'],
] as const)('in mode %p, %p and %p start the pair again with %p', (mode, first, second, error) => {
  open(mode);
  type(first);
  expect(screen.getByText('(2/2)')).toBeOnTheScreen();
  expect(screen.getByText(t('page.Common_Input_Pin01'))).toBeOnTheScreen();
  type(second);
  wait(1000);
  expect(screen.getByText('(1/2)')).toBeOnTheScreen();
  expect(screen.getByText(t(error))).toBeOnTheScreen();

  type('1');
  expect(screen.queryByText(t(error))).toBeNull();
  type('11111111111');
  wait(500);
  expect(callback.mock.calls).toEqual([['111111', mode]]);
});

test.each([
  ['the close button', () => press(t('page.Common_Close'))],
  ['a tap on the card', () => fireEvent.press(screen.getByText('PIN'))],
  ['the back button', () => act(() => void pressBackButton())],
  ['unmounting', () => screen.rerender(<></>)],
])('%s drops a PIN that was about to be handed over', (_, cancel) => {
  open();
  type('135790');
  wait(400);
  cancel();
  wait(500);
  expect(isOpen()).toBe(false);
  expect(callback).not.toHaveBeenCalled();
});

test('a last digit typed after a cancel pays nothing', () => {
  open();
  type('13579');
  press(t('page.Common_Close'));
  type('0');
  wait(1000);
  expect(callback).not.toHaveBeenCalled();
});

test('opening again forgets both entries and the pending close, and works from the callback too', () => {
  callback.mockImplementationOnce(() => sheet.current?.show(2));
  open(1);
  type('246802246802');
  show();
  wait(1000);
  type('135790');
  wait(500);
  expect(callback.mock.calls).toEqual([['135790', 0]]);
  expect(screen.getByText('(1/2)')).toBeOnTheScreen();
});

test('the payment is shown only while verifying, with its currency in one place', () => {
  const payment = {subTitle: 'Transfer', currency: 'MYR', amount: '999,999.00', extraCharge: '2.00'};
  open(0, payment);
  expect(screen.getByText('Transfer(MYR)')).toBeOnTheScreen();
  expect(screen.getByText('999,999.00')).toHaveStyle({fontSize: 35});
  expect(screen.queryByText('2.00')).toBeNull();

  screen.rerender(<PinKeypadSheet ref={sheet} {...payment} subCurrency="THB" amount="100,000,000" extra="Fee" />);
  for (const text of ['Transfer', 'THB', 'Fee 2.00']) expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.getByText('100,000,000')).toHaveStyle({fontSize: 26});

  show(1);
  expect(screen.queryByText(/Transfer|THB|100|Fee/)).toBeNull();
});
