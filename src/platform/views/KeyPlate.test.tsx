import {fireEvent, render, screen} from '@testing-library/react-native';
import {View} from 'react-native';
import {KeyPlate, useKey} from './KeyPlate';

const WIDTH = 100;
const typed: string[] = [];

/** The keys stand side by side. */
function Key({digit}: {digit: string}) {
  const {ref, isHeld} = useKey(() => typed.push(digit));
  return <View ref={ref} testID={digit} aria-selected={isHeld} />;
}

beforeEach(() => {
  const views = View as unknown as {prototype: {measure: jest.Mock}};
  views.prototype.measure.mockImplementation(function (
    this: {props: {testID: string}},
    tell: (...at: number[]) => void,
  ) {
    tell(0, 0, WIDTH, 50, Number(this.props.testID) * WIDTH, 0);
  });
  typed.length = 0;
  render(
    <KeyPlate testID="pad">
      <Key digit="0" />
      <Key digit="1" />
    </KeyPlate>,
  );
});

/** Each finger has the number of the key that it comes down on, and may since have moved. */
const tell = (event: string, fingers: number[], moved = 0) => {
  const changedTouches = fingers.map((identifier) => ({
    identifier,
    pageX: (identifier + 0.5) * WIDTH + moved,
    pageY: 10,
  }));
  fireEvent(screen.getByTestId('pad'), event, {nativeEvent: {...changedTouches[0], changedTouches, touches: []}});
};

/** An iPhone tells each key of all that leave at one time, in no order. */
const BOTH = [1, 0];

test.each([
  ['the second leaves first', [[1], [0]]],
  ['both leave at one time', [BOTH, BOTH]],
])('two thumbs type in the order in which they came down, also where %s', (_, ends) => {
  tell('touchStart', [0]);
  tell('touchStart', [1]);
  expect(screen.getByTestId('1')).toBeSelected();
  ends.forEach((fingers) => tell('touchEnd', fingers));
  expect(typed).toEqual(['0', '1']);
  expect(screen.getByTestId('1')).not.toBeSelected();
});

test.each([
  ['slides to another key', () => tell('touchMove', [0], WIDTH)],
  ['the system takes away', () => tell('touchCancel', [0])],
])('a finger that %s types nothing', (_, step) => {
  tell('touchStart', [0]);
  tell('touchMove', [0], 5);
  expect(screen.getByTestId('0')).toBeSelected();
  step();
  expect(screen.getByTestId('0')).not.toBeSelected();
  tell('touchEnd', [0], WIDTH);
  expect(typed).toEqual([]);
});
