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

/** What a view with a gesture hears of a finger. `others` are those that stay on the screen. */
const tell = (event: string, finger: number, pageX: number, others: number[] = []) =>
  fireEvent(slider(), event, {
    nativeEvent: {
      identifier: finger,
      pageX,
      changedTouches: [{identifier: finger, pageX}],
      touches: others.map((identifier) => ({identifier})),
    },
  });
const settle = () => act(() => Promise.resolve());

async function drag(distance: number, end = 'responderRelease') {
  tell('responderGrant', 0, 50, [0]);
  tell('responderMove', 0, 50 + distance, [0]);
  tell('responderEnd', 0, 50 + distance);
  tell(end, 0, 50 + distance);
  await settle();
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

test('a second finger neither moves the piece nor holds up its judgement', async () => {
  render(puzzle({count: 1}));
  tell('responderGrant', 0, 50, [0]);
  tell('responderMove', 0, 50 + GAP, [0]);
  tell('responderStart', 1, 300, [0, 1]);
  tell('responderMove', 1, 310, [0, 1]);
  tell('responderEnd', 1, 310, [0]);
  await settle();
  expect(judged).not.toHaveBeenCalled();

  tell('responderStart', 2, 300, [0, 2]);
  tell('responderEnd', 0, 50 + GAP, [2]);
  await settle();
  expect(judged.mock.calls.map(([offset]) => offset)).toEqual([GAP]);
  tell('responderEnd', 2, 300);
  tell('responderRelease', 2, 300);
  await settle();
  expect(judged).toHaveBeenCalledTimes(1);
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
