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

const touch = (event: string, changed: string[], left: string[]) => {
  const touches = (digits: string[]) =>
    digits.map((digit) => ({identifier: Number(digit), pageX: (Number(digit) + 0.5) * WIDTH, pageY: 10}));
  const [first] = touches(changed);
  const nativeEvent = {...first, changedTouches: touches(changed), touches: touches(left)};
  fireEvent(screen.getByTestId('pad'), event, {nativeEvent});
};

test('fingers that leave at one time type a key each, though an iPhone tells of both twice', () => {
  const views = View as unknown as {prototype: {measure: jest.Mock}};
  views.prototype.measure.mockImplementation(function (
    this: {props: {testID: string}},
    tell: (...at: number[]) => void,
  ) {
    tell(0, 0, WIDTH, 50, Number(this.props.testID) * WIDTH, 0);
  });
  render(
    <KeyPlate testID="pad">
      <Key digit="0" />
      <Key digit="1" />
    </KeyPlate>,
  );
  touch('touchStart', ['0'], ['0']);
  touch('touchStart', ['1'], ['0', '1']);
  expect(screen.getByTestId('1')).toBeSelected();
  touch('touchEnd', ['0', '1'], []);
  touch('touchEnd', ['0', '1'], []);
  expect(typed).toEqual(['0', '1']);
  expect(screen.getByTestId('1')).not.toBeSelected();

  touch('touchStart', ['0'], ['0']);
  touch('touchCancel', ['0'], []);
  expect(typed).toHaveLength(2);
});
