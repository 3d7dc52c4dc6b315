import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AccessibilityInfo} from 'react-native';
import {acceptPress} from '@/core/look/pressFilter';
import {Loading} from './Loading';
import {OverlayHost} from './OverlayHost';
import {Toast} from './Toast';

jest.useFakeTimers();
const announce = jest.spyOn(AccessibilityInfo, 'announceForAccessibility');

const run = (step: () => unknown) => act(() => void step());
const wait = (ms: number) => run(() => jest.advanceTimersByTime(ms));
/** From the lowest to the highest. */
const shown = () => screen.queryAllByText(/./, {includeHiddenElements: true}).map(({children}) => children[0]);

beforeEach(() => {
  Toast.hidden();
  Loading.hidden();
  render(<OverlayHost>{null}</OverlayHost>);
});

test("a toast's timer removes only that toast, and always calls back", () => {
  const over: string[] = [];
  run(() => Toast.showError({title: 'Failed', time: 0, callback: () => over.push('error')}));
  wait(500);
  run(() => Toast.showSuccess({title: 'Saved', callback: () => over.push('success')}));
  expect(shown()).toEqual(['Saved']);
  expect(announce).toHaveBeenLastCalledWith('Saved');
  wait(1499);
  expect(over).toEqual([]);
  wait(1);
  expect([shown(), over]).toEqual([['Saved'], ['error']]);
  wait(500);
  expect([shown(), over]).toEqual([[], ['error', 'success']]);
});

test('there is one loading overlay and one toast, the later on top, and each remover knows only its own', () => {
  let removeFirst = () => {};
  let removeSecond = () => {};
  run(() => (removeFirst = Loading.show()));
  run(() => Toast.show('Sending'));
  expect(shown()).toEqual(['Loading...', 'Sending']);
  run(() => (removeSecond = Loading.show()));
  run(removeFirst);
  expect(shown()).toEqual(['Sending', 'Loading...']);
  run(removeSecond);
  expect(shown()).toEqual(['Sending']);
});

test('a held loading overlay stays until its last holder lets go, however often the others do', () => {
  let [releaseFirst, releaseLast] = [() => {}, () => {}];
  run(() => ([releaseFirst, releaseLast] = [Loading.hold(), Loading.hold()]));
  run(() => Loading.show()());
  for (const step of [Loading.hidden, releaseFirst, releaseFirst]) run(step);
  expect(shown()).toEqual(['Loading...']);
  run(releaseLast);
  expect(shown()).toEqual([]);
});

test('a menu outlives the toast that it replaced, and is gone before its choice shows the next', () => {
  const items = [{title: 'Scan'}, {title: 'Claim'}];
  run(() => Toast.showSuccess({title: 'Saved'}));
  run(() => Toast.showPopMenu(items, 'kestov', (index) => Toast.show(`Chose ${index}`)));
  wait(2000);
  fireEvent.press(screen.getByRole('menuitem', {name: 'Claim'}));
  expect(shown()).toEqual(['Chose 1']);
});

test('a tap beside a menu closes it without a choice, unless it is the second half of the one that opened it', () => {
  const onSelect = jest.fn();
  wait(1000);
  acceptPress();
  run(() => Toast.showPopMenuCurrency([{title: 'MYR'}, {title: 'THB'}], 'kestov', onSelect, 'THB'));
  expect(screen.getByRole('menuitem', {selected: true})).toHaveAccessibleName('THB');
  for (const isOpen of [true, false]) {
    wait(300);
    fireEvent.press(screen.getByRole('button', {name: 'Close'}));
    expect(screen.queryAllByRole('menuitem').length > 0).toBe(isOpen);
  }
  expect(onSelect).not.toHaveBeenCalled();
});
