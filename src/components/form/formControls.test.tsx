import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef, startTransition} from 'react';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {InputField, type InputFieldHandle} from './InputField';
import {SearchBar} from './SearchBar';
import {SegmentSwitch} from './SegmentSwitch';
import {TabSwitch} from './TabSwitch';
import {TitledCheckBox} from './TitledCheckBox';

jest.useFakeTimers();

let told: unknown[] = [];
const tell = (value: unknown) => void told.push(value);
beforeEach(() => void (told = []));

const wait = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
const clearButton = () => screen.queryByRole('button', {name: 'Delete'});

describe('InputField', () => {
  const ref = createRef<InputFieldHandle>();
  const field = (defaultValue?: string) => (
    <InputField ref={ref} title="Code" reg={INPUT_PATTERNS.number} defaultValue={defaultValue} onChangeText={tell} />
  );
  const input = () => screen.getByLabelText('Code');

  test('takes a changed default value unfiltered, and keeps what was typed otherwise', () => {
    render(field('1'));
    fireEvent.changeText(input(), '1a2');
    screen.rerender(field('1'));
    expect(input()).toHaveDisplayValue('12');
    screen.rerender(field('none'));
    screen.rerender(field(undefined));
    expect(input()).toHaveDisplayValue('none');
    act(() => ref.current?.onClear());
    expect(input()).toHaveDisplayValue('');
    expect(told).toEqual(['12', '']);
  });

  test('keeps the text of the screen, though React takes an earlier key up again after it', () => {
    render(field('1'));
    act(() => {
      startTransition(() => fireEvent.changeText(input(), '1a'));
      screen.rerender(field('2'));
    });
    expect(input()).toHaveDisplayValue('2');
  });

  test('offers to clear only while it is focused and not empty', () => {
    render(field('1'));
    expect(clearButton()).toBeNull();
    fireEvent(input(), 'focus');
    fireEvent.press(screen.getByRole('button', {name: 'Delete'}));
    expect([clearButton(), told]).toEqual([null, ['']]);
  });

  test('hides a secret until the eye is pressed', () => {
    render(<InputField title="Code" isSecure />);
    expect(input()).toHaveProp('secureTextEntry', true);
    fireEvent.press(screen.getByRole('button', {name: 'Display'}));
    expect(input()).toHaveProp('secureTextEntry', false);
  });

  test('shows dots for a stored secret, which the eye gives up', () => {
    const secret = (isFilledIn: boolean) => (
      <InputField title="Code" isSecure isFilledIn={isFilledIn} onChangeText={tell} />
    );
    const eye = (name: string) => fireEvent.press(screen.getByRole('button', {name}));
    render(secret(false));
    eye('Display');
    screen.rerender(secret(true));
    expect(screen.getByText('••••••••', {includeHiddenElements: true})).toBeOnTheScreen();
    eye('Display');
    expect([told, input().props.secureTextEntry]).toEqual([[''], true]);
    screen.rerender(secret(false));
    expect(input()).toHaveProp('secureTextEntry', false);
  });
});

test('SearchBar reports once typing pauses, and drops a waiting report when it is cleared or goes', () => {
  render(<SearchBar theme="kestov" callback={tell} />);
  const input = screen.getByLabelText('Search');
  fireEvent(input, 'focus');
  for (const text of ['a', 'al', 'ali']) {
    fireEvent.changeText(input, text);
    wait(299);
  }
  expect([clearButton(), told]).toEqual([null, []]);
  wait(1);
  fireEvent.changeText(input, 'alia');
  fireEvent.press(screen.getByRole('button', {name: 'Delete'}));
  wait(300);
  expect(input).toHaveDisplayValue('');
  fireEvent.changeText(input, 'b');
  screen.unmount();
  wait(300);
  expect(told).toEqual(['ali', '']);
});

describe('the two-way switches', () => {
  const press = (name: string) => fireEvent.press(screen.getByRole('tab', {name}));

  test.each([
    ['SegmentSwitch', 0, 0, 'Mobile', SegmentSwitch],
    ['SegmentSwitch', undefined, undefined, 'Email', SegmentSwitch],
    ['TabSwitch', 0, 0, 'Email', TabSwitch],
    ['TabSwitch', 1, 0, 'Mobile', TabSwitch],
  ])('%s, pressed on Email and redrawn from default %p to %p, shows %s', (_name, before, after, shown, Switch) => {
    render(<Switch theme="kestov" defaultIndex={before} />);
    press('Email');
    expect(screen.getByRole('tab', {selected: true})).toHaveTextContent('Email');
    screen.rerender(<Switch theme="kestov" defaultIndex={after} />);
    expect(screen.getByRole('tab', {selected: true})).toHaveTextContent(shown);
  });

  test.each([
    [-1, [0, 1]],
    [0, [1]],
    [1, [0]],
    [2, []],
  ])('disabledIndex %d lets %p through, the selected side included', (disabledIndex, sides) => {
    render(<SegmentSwitch theme="kestov" disabledIndex={disabledIndex} callback={tell} />);
    press('Mobile');
    press('Email');
    expect(told).toEqual(sides);
  });
});

test('TitledCheckBox reports each toggle and follows the screen', () => {
  render(<TitledCheckBox theme="kestov" title="Remember" callback={tell} />);
  fireEvent.press(screen.getByRole('checkbox', {checked: false}));
  wait(400);
  fireEvent.press(screen.getByRole('checkbox', {checked: true}));
  screen.rerender(<TitledCheckBox theme="kestov" title="Remember" isSel callback={tell} />);
  expect(screen.getByRole('checkbox')).toBeChecked();
  expect(told).toEqual([true, false]);
});
