import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {startTransition} from 'react';
import {MoneyInput, type MoneyInputProps} from './MoneyInput';

const onChangeText = jest.fn<void, [string]>();
const field = (props: MoneyInputProps) => <MoneyInput title="Amount" onChangeText={onChangeText} {...props} />;
const input = () => screen.getByLabelText(/^Amount/);
const clearButton = () => screen.queryByRole('button', {name: 'Delete'});

afterEach(() => onChangeText.mockClear());

test('neither a new ceiling nor a pushed text is reported, and a new currency is, once', () => {
  render(field({defaultValue: '100', maxAmount: 1000, currency: 'MYR'}));
  screen.rerender(field({defaultValue: '900', maxAmount: 500, currency: 'MYR'}));
  expect(input()).toHaveDisplayValue('900');
  expect(onChangeText).not.toHaveBeenCalled();

  for (const defaultValue of ['900', '900', '500.00'])
    screen.rerender(field({defaultValue, maxAmount: 500, currency: 'THB'}));
  expect(input()).toHaveDisplayValue('500.00');
  expect(onChangeText.mock.calls).toEqual([['500.00']]);
});

test.each<[MoneyInputProps, boolean, boolean]>([
  [{defaultValue: '5'}, false, true],
  [{}, false, false],
  [{defaultValue: '5', canDelete: false}, false, false],
  [{showDelete: true}, true, true],
  [{defaultValue: '5', showDelete: true, disabled: true}, false, false],
])('with %j the clear button shows at rest: %p, focused: %p', (props, atRest, focused) => {
  render(field(props));
  expect(Boolean(clearButton())).toBe(atRest);
  fireEvent(input(), 'focus');
  expect(Boolean(clearButton())).toBe(focused);
});

test('a cleared amount stays away, though a slow phone hears that the field is left before it draws', () => {
  render(field({defaultValue: '52'}));
  fireEvent(input(), 'focus');
  act(() => {
    fireEvent.press(screen.getByRole('button', {name: 'Delete'}));
    fireEvent(input(), 'blur');
  });
  expect(onChangeText).toHaveBeenLastCalledWith('');
  expect(input()).toHaveDisplayValue('');
});

test.each(['5', '56'])('a quick amount stays, though React takes the key that made %s up again after it', (typed) => {
  render(field({defaultValue: '5'}));
  act(() => {
    startTransition(() => fireEvent.changeText(input(), typed));
    screen.rerender(field({defaultValue: '100'}));
  });
  expect(input()).toHaveDisplayValue('100');
});

test('a pasted amount does not become larger because of the one that was cleared before', () => {
  render(field({currency: 'MYR'}));
  fireEvent(input(), 'focus');
  fireEvent.changeText(input(), '12');
  fireEvent.press(screen.getByRole('button', {name: 'Delete'}));
  fireEvent.changeText(input(), '1,2');
  expect(onChangeText).toHaveBeenLastCalledWith('1.2');
});
