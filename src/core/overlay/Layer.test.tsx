import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef, Profiler, useState} from 'react';
import {Text} from '@/core/look/Text';
import {TextInput} from '@/core/look/TextInput';
import {pressBackButton} from '@/platform/device/backHandlers';
import {AlertDialog, type AlertHandle, type AlertOptions} from './AlertDialog';
import {Backdrop} from './Backdrop';
import {Layer} from './Layer';
import {CoveredContext} from './LayerContext';
import {overlay, type OverlayLevel} from './overlay';
import {OverlayHost} from './OverlayHost';

jest.useFakeTimers();
beforeEach(() => jest.advanceTimersByTime(1000));

const texts = (includeHiddenElements: boolean) =>
  screen.queryAllByText(/./, {includeHiddenElements}).map(({children}) => children[0]);
const pressBack = () => act(() => void pressBackButton());

test('levels decide what lies on top, hide what they cover from screen readers, and go with their owners', () => {
  const app = (...levels: OverlayLevel[]) => (
    <OverlayHost>
      <Text>screen</Text>
      <Layer level="error">{null}</Layer>
      {levels.map((level) => (
        <Layer key={level} level={level}>
          <Text>{level}</Text>
        </Layer>
      ))}
    </OverlayHost>
  );
  render(app('alert', 'sheet', 'homeButton'));
  expect(texts(true)).toEqual(['screen', 'homeButton', 'sheet', 'alert']);
  expect(texts(false)).toEqual(['alert']);
  screen.rerender(app('homeButton'));
  expect(texts(false)).toEqual(['screen', 'homeButton']);
});

test("an input in a layer is never drawn with the text before the keystroke, and ends with its owner's", () => {
  const drawn: unknown[] = [];
  let noteValue = () => {};
  function Owner() {
    const [text, setText] = useState('1');
    return (
      <Layer level="sheet">
        <Profiler id="input" onRender={() => noteValue()}>
          <TextInput aria-label="Code" value={text} onChangeText={(typed) => setText(typed.replace(/\D/g, ''))} />
        </Profiler>
      </Layer>
    );
  }
  render(
    <OverlayHost>
      <Owner />
    </OverlayHost>,
  );
  const input = screen.getByLabelText('Code');
  noteValue = () => drawn.push(input.props.value);
  fireEvent.changeText(input, '12');
  expect(new Set(drawn)).toEqual(new Set(['12']));
  fireEvent.changeText(input, '12x');
  expect(input).toHaveDisplayValue('12');
});

test('a dialog hides the next screen only where it belongs to none', () => {
  const hides = (isCovered?: boolean) => {
    render(
      <CoveredContext value={isCovered}>
        <Layer level="alert">
          <Text>dialog</Text>
        </Layer>
      </CoveredContext>,
    );
    return overlay.hidesScreens();
  };
  expect([hides(true), hides(false), hides()]).toEqual([false, false, true]);
});

test('the sheet of a covered screen waits unseen, and is there again with what was typed', () => {
  const onBack = jest.fn();
  const app = (isCovered: boolean) => (
    <OverlayHost>
      <CoveredContext value={isCovered}>
        <Layer level="sheet">
          <Backdrop onBack={onBack}>
            <TextInput aria-label="Code" />
          </Backdrop>
        </Layer>
      </CoveredContext>
      <Text>screen</Text>
    </OverlayHost>
  );
  render(app(false));
  expect(texts(false)).toEqual([]);
  const input = screen.getByLabelText('Code');
  screen.rerender(app(true));
  pressBack();
  expect([texts(false), onBack.mock.calls]).toEqual([['screen'], []]);
  screen.rerender(app(false));
  expect(screen.getByLabelText('Code')).toBe(input);
  pressBack();
  expect(onBack).toHaveBeenCalledTimes(1);
});

describe('the alert dialog', () => {
  const alert = createRef<AlertHandle>();
  const show = (options: AlertOptions) => act(() => alert.current?.show(options));
  const app = (closeSheet?: () => void) => (
    <OverlayHost>
      <AlertDialog ref={alert} />
      <Layer level="sheet">{closeSheet && <Backdrop onPress={closeSheet}>{null}</Backdrop>}</Layer>
    </OverlayHost>
  );

  test('closes before its action runs, so that the action can show the next, which inherits nothing', () => {
    render(app());
    const confirmAction = () => alert.current?.show({content: 'Sent', confirmTitle: 'OK'});
    show({title: 'Send?', cancelTitle: 'No', confirmTitle: 'Yes', confirmAction});
    expect(texts(false)).toEqual(['Send?', 'No', 'Yes']);
    fireEvent.press(screen.getByRole('button', {name: 'Yes'}));
    expect(texts(false)).toEqual(['Sent', 'OK']);
    jest.advanceTimersByTime(400);
    fireEvent.press(screen.getByRole('button', {name: 'OK'}));
    expect(texts(true)).toEqual([]);
  });

  test('takes the back button, also from a sheet that opened later, and runs neither button', () => {
    const ran: string[] = [];
    const note = (name: string) => () => ran.push(name);
    render(app());
    show({cancelTitle: 'No', cancelAction: note('cancel'), autoCloseAction: note('back')});
    screen.rerender(app(note('sheet')));
    pressBack();
    expect([texts(true), ran]).toEqual([[], ['back']]);
    pressBack();
    expect(ran).toEqual(['back', 'sheet']);
  });
});
