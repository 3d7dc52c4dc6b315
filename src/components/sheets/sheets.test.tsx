import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {DeviceInfo} from '@/core/basics/deviceInfo';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {AppStorage} from '@/core/storage/appStorage';
import {onAppStateChange} from '@/platform/device/appState';
import {InfoDialog} from './InfoDialog';
import {LanguageSheet, type LanguageSheetHandle} from './LanguageSheet';
import {PickerSheet, type PickerSheetHandle, type PickerSheetProps} from './PickerSheet';

const report = jest.fn();

beforeAll(() => jest.useFakeTimers());
afterEach(() => report.mockClear());

const wait = () => act(() => void jest.advanceTimersByTime(1000));
const turn = (actionName: string) =>
  fireEvent(screen.getByRole('slider'), 'accessibilityAction', {nativeEvent: {actionName}});

function press(name: string) {
  wait();
  fireEvent.press(screen.getByRole('button', {name}));
  wait();
}

function openPicker(props: PickerSheetProps, preselected: string) {
  const picker = createRef<PickerSheetHandle>();
  render(<PickerSheet ref={picker} confirm="OK" callBackDataValue={report} callBackDateValue={report} {...props} />, {
    wrapper: OverlayHost,
  });
  act(() => picker.current?.showData([preselected]));
  return picker;
}

test('a screen reader turns a wheel, and opening the sheet again does not turn it back', () => {
  const picker = openPicker({data: ['a', 'b', 'c']}, 'b');
  ['increment', 'increment', 'decrement', 'decrement'].forEach(turn);
  act(() => picker.current?.showData(['c']));
  press('OK');
  expect(report.mock.calls).toEqual([['a', 0]]);
  expect(screen.queryByRole('slider')).toBeNull();
});

test('confirming an empty wheel closes it and reports nothing', () => {
  openPicker({data: []}, '+60');
  press('OK');
  expect(report).not.toHaveBeenCalled();
  expect(screen.queryByRole('slider')).toBeNull();
});

test('dates can be reported while the wheel turns', () => {
  jest.setSystemTime(new Date(2031, 0, 15));
  openPicker({type: 1, isOrder: true, synchronousRefresh: true}, '31-01');
  turn('increment');
  expect(report.mock.calls).toEqual([[['30-12']]]);
});

test('on Android a picker closes when the app is left', () => {
  const system = jest.replaceProperty(DeviceInfo, 'deviceOS', 'android');
  openPicker({data: ['a']}, 'a');
  act(() => jest.mocked(onAppStateChange).mock.lastCall?.[0](false));
  wait();
  expect(screen.queryByRole('slider')).toBeNull();
  system.restore();
});

test.each([
  ['my', 'ms'],
  ['th', 'th'],
  ['fr', 'en'],
  [null, 'en'],
])('the stored language %s has the entry %s', async (stored, key) => {
  jest.spyOn(AppStorage, 'getLanguage').mockResolvedValueOnce(stored);
  const sheet = createRef<LanguageSheetHandle>();
  render(<LanguageSheet ref={sheet} theme="normal" />);
  await expect(sheet.current?.getLanguage()).resolves.toMatchObject({key});
});

test('a message replaces the one before, and the tip for credit players says nothing of passwords', () => {
  render(<OverlayHost>{null}</OverlayHost>);
  act(() => InfoDialog.showTipRister({theme: 'normal'}));
  expect(screen.getAllByText(/password/i)).toHaveLength(2);
  act(() => InfoDialog.showTipRister({theme: 'normal', isCredit: true}));
  expect(screen.queryByText(/password/i, {includeHiddenElements: true})).toBeNull();
  expect(screen.getByText(/^1\.UID/)).toBeOnTheScreen();
  press('OK');
  expect(screen.queryByRole('button')).toBeNull();
});
