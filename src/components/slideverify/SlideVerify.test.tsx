import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {SlideVerify, type SlideVerifyProps} from './SlideVerify';

jest.useFakeTimers();

const GAP = 100;
const refresh = jest.fn();
const judged = jest.fn((offset: number) => offset === GAP);
beforeEach(() => void jest.clearAllMocks());

const imageSize = {puzzleWidth: 290, puzzleHeight: 150, puzzlePieceWidth: 48};
const puzzle = (props: SlideVerifyProps) => (
  <SlideVerify {...{imageSize, refresh}} displayType="standing" slideVerify={judged} reduceTime={5} {...props} />
);
const wait = async (ms: number) => {
  for (let passed = 0; passed < ms; passed += 100) await act(() => jest.advanceTimersByTimeAsync(100));
};
const slider = () => screen.getByRole('slider');
const lockout = () => screen.queryByText(/^Too many errors/);

async function drag(distance: number, end = 'responderRelease') {
  fireEvent(slider(), 'responderGrant', {nativeEvent: {pageX: 50}});
  fireEvent(slider(), 'responderMove', {nativeEvent: {pageX: 50 + distance}});
  fireEvent(slider(), end);
  await act(() => Promise.resolve());
}

test('the piece stays in its track, and the miss that leaves no try asks for another puzzle once it is back', async () => {
  render(puzzle({count: 1}));
  await drag(999);
  await wait(1000);
  expect(refresh).not.toHaveBeenCalled();

  await drag(-30);
  screen.rerender(puzzle({count: 0}));
  await wait(400);
  expect(refresh).not.toHaveBeenCalled();
  await wait(600);
  expect(refresh).toHaveBeenCalledTimes(1);
  expect(judged.mock.calls.map(([offset]) => offset)).toEqual([226, 0]);
});

test('a piece that has passed lies still until the puzzle starts over, and a stolen touch is no miss', async () => {
  render(puzzle({count: 0, verifyStatus: 1}));
  await drag(GAP);
  await wait(2000);
  expect(slider()).toBeDisabled();

  screen.rerender(puzzle({count: 0, verifyStatus: 2}));
  await wait(500);
  await drag(40, 'responderTerminate');
  await wait(500);
  expect(slider()).toBeEnabled();
  expect([judged.mock.calls.length, refresh.mock.calls.length]).toEqual([1, 0]);
});

test('the lockout begins after the first miss in a fresh dialog, and at once on a later puzzle', async () => {
  render(puzzle({count: 3, showReduce: true, verifyStatus: 1}));
  expect(lockout()).toBeNull();
  await drag(10);
  expect(lockout()).toHaveTextContent(/\(5\)$/);
  await wait(5500);
  expect(lockout()).toHaveTextContent(/\(0\)$/);
  expect(slider()).toBeDisabled();
  await wait(1000);
  expect(slider()).toBeEnabled();

  screen.rerender(puzzle({count: 3, showReduce: true, verifyStatus: 2}));
  expect(lockout()).toHaveTextContent(/\(5\)$/);
});

test.each([
  [63, 'failed'],
  [64, 'passed'],
  [70, 'failed'],
])('the built-in pair judges offset %d by itself: %s', async (offset, verdict) => {
  const told: string[] = [];
  const events = {onVerifyPassed: () => told.push('passed'), onVerifyFailed: () => told.push('failed')};
  render(<SlideVerify useDefault {...events} />);
  await drag(offset);
  expect(told).toEqual([verdict]);
});
