import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef, useState, type ComponentProps, type ReactElement, type RefObject} from 'react';
import {CountedInput} from '@/components/form/CountedInput';
import {InputField, type InputFieldProps} from '@/components/form/InputField';
import {NEW_PASSWORD_INPUT} from '@/components/form/passwordInput';
import {CORRECTIONS} from '@/components/money/correctionsForTests';
import {MoneyInput} from '@/components/money/MoneyInput';
import {INPUT_PATTERNS} from '@/core/config/patterns';
import {getCurrentTheme} from '@/core/look/currentTheme';
import {THEME_PALETTES} from '@/core/look/palettes';
import {PhoneField} from '@/core/look/phoneFieldForTests';
import {Layer} from '@/core/overlay/Layer';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {MessageField, type MessageFieldHandle} from '@/screens/chat/room/input/MessageField';
import {ExchangeAmountInput} from '@/screens/wallet/currencies/ExchangeAmountInput';

type MessageFieldProps = ComponentProps<typeof MessageField>;
type FieldModule = typeof import('@/core/look/phoneFieldForTests');

jest.mock('react-native/Libraries/Components/TextInput/TextInput', () =>
  jest.requireActual<object>('react-native/Libraries/Components/TextInput/TextInput'),
);
for (const kind of ['Singeline', 'Multiline'])
  jest.doMock(
    `react-native/Libraries/Components/TextInput/RCT${kind}TextInputNativeComponent`,
    () => jest.requireActual<FieldModule>('@/core/look/phoneFieldForTests').nativeField,
  );

jest.mock('@/platform/views/keys', () => {
  const {Platform} = jest.requireActual<typeof import('react-native')>('react-native');
  const keys = jest.requireActual<typeof import('@/platform/views/keys')>('@/platform/views/keys');
  const {PhoneField: phone} = jest.requireActual<FieldModule>('@/core/look/phoneFieldForTests');
  const onPhone =
    <Args extends unknown[], Answer>(ask: (...args: Args) => Answer) =>
    (...args: Args) => {
      const system = jest.replaceProperty(Platform, 'OS', phone.system === 'Android' ? 'android' : 'ios');
      const answer = ask(...args);
      system.restore();
      return answer;
    };
  return {
    ...keys,
    wordLimit: onPhone(keys.wordLimit),
    emptiesHidden: onPhone(keys.emptiesHidden),
    plainKeyboard: onPhone(keys.plainKeyboard),
  };
});

beforeAll(() => void jest.spyOn(performance, 'now').mockImplementation(() => PhoneField.clock));

const theme = getCurrentTheme();

function Exchange({first}: {first: string}) {
  const [amount, setAmount] = useState(first.replace(/,/g, ''));
  return <ExchangeAmountInput theme={theme} label="Amount" currency="MYR" amount={amount} onChange={setAmount} />;
}

function Message({draft, ...on}: {draft: RefObject<MessageFieldHandle | null>} & Partial<MessageFieldProps>) {
  const ignore = () => {};
  const onReturn = (at: number) => draft.current?.send(at);
  const handlers = {onFocus: ignore, onFilled: ignore, onReturn, onSend: () => true, ...on};
  return <MessageField ref={draft} palette={THEME_PALETTES[theme]} isHidden={false} {...handlers} />;
}

const inSheet = (field: ReactElement) => (
  <OverlayHost>
    <Layer level="sheet">{field}</Layer>
  </OverlayHost>
);

const AMOUNT_FIELDS: Record<string, (first: string) => ReactElement> = {
  'the money field': (first) => <MoneyInput currency="MYR" defaultValue={first} />,
  'that of a sheet': (first) => inSheet(<MoneyInput currency="MYR" defaultValue={first} />),
  "an exchange's": (first) => <Exchange first={first} />,
};

/** Whether the app answers each key, hears them only once all are typed, or even draws only then. */
const PACES = ['key by key', 'late', 'at once'];

/** Taps where the text has its "|", types, and leaves. */
function write(field: (first: string) => ReactElement, marked: string, keys: string, pace = 'key by key') {
  render(field(marked.replace('|', '')));
  const phone = PhoneField.shown;
  phone.tap(marked.indexOf('|'));
  phone.isHeard();
  for (const key of keys) {
    phone.type(key);
    if (pace === 'key by key') phone.isHeard();
  }
  phone.blur();
  phone.isHeard(pace !== 'late');
  return phone.text;
}

describe.each(['Android', 'iPhone'] as const)('on %s', (system) => {
  beforeEach(() => void (PhoneField.system = system));

  test.each(CORRECTIONS)('%s and the keys %s make %s, however fast they come', (marked, keys, amount) => {
    const written = Object.entries(AMOUNT_FIELDS).flatMap(([name, field]) =>
      PACES.map((pace) => [name, pace, write(field, marked, keys, pace)]),
    );
    expect(written.filter(([, , text]) => text !== amount)).toEqual([]);
  });

  test('a text that is filtered keeps the caret too', () => {
    const code = (first: string) => <InputField reg={INPUT_PATTERNS.number} defaultValue={first} />;
    expect(PACES.map((pace) => write(code, '12|34', 'x5-6', pace))).toEqual(['125634', '125634', '125634']);
  });

  test.each(['MYR', 'IDR'])('an amount typed past its ceiling in %s stays there', (currency) => {
    const amount = (first: string) => <MoneyInput currency={currency} maxAmount={10000} defaultValue={first} />;
    const written = PACES.map((pace) => write(amount, '1,000|', '0000', pace).replace('.00', ''));
    expect(written).toEqual(['10,000', '10,000', '10,000']);
  });

  test('who is given an amount goes on behind it', () => {
    const field = (given: string) => <MoneyInput currency="MYR" defaultValue={given} />;
    const {rerender} = render(field('5'));
    const phone = PhoneField.shown;
    phone.tap(1);
    phone.isHeard();
    rerender(field('500'));
    phone.type('1');
    phone.isHeard();
    expect(phone.text).toBe('5,001');
  });

  test('who has chosen an emoji goes on writing behind it', () => {
    const draft = createRef<MessageFieldHandle>();
    write(() => <Message draft={draft} />, '|', 'Good  bye');
    const phone = PhoneField.shown;
    phone.tap(5);
    phone.blur();
    phone.isHeard();
    act(() => draft.current?.insert('😀'));
    act(() => draft.current?.insert('😀'));
    act(() => draft.current?.focus());
    phone.isHeard();
    phone.type('!');
    expect(phone.text).toBe('Good 😀😀! bye');
  });

  test('a message that is written and sent between two frames goes out whole, and the next one can be sent', () => {
    const draft = createRef<MessageFieldHandle>();
    const [onSend, onFilled] = [jest.fn(() => true), jest.fn()];
    write(() => <Message draft={draft} onSend={onSend} onFilled={onFilled} />, '|', 'n');
    const phone = PhoneField.shown;
    phone.tap(1);
    for (const key of '<ok') phone.type(key);
    act(() => {
      phone.isHeard();
      expect(onFilled).toHaveBeenLastCalledWith(true);
      draft.current?.send();
    });
    expect([onSend.mock.lastCall, onFilled.mock.lastCall, phone.text]).toEqual([['ok'], [false], '']);
  });

  /** As a Vietnamese keyboard takes an "s" for the accent of the "a" before it. */
  const accent = (keys: string) => keys.replace(/a(\w*?)s/, 'á$1');

  test.each<[string, InputFieldProps]>([
    ['an account', {reg: INPUT_PATTERNS.uid1}],
    ['a password', {...NEW_PASSWORD_INPUT}],
  ])('a Vietnamese keyboard writes %s as its keys are pressed', (_, rules) => {
    const told = jest.fn();
    write(() => <InputField {...rules} onChangeText={told} />, '|', '');
    const phone = PhoneField.shown;
    phone.tap(0);
    const eye = (name: string) => screen.queryByRole('button', {name});
    [...'hoangson'].forEach((key, at) => {
      const pressed = {1: eye('Display'), 7: eye('Hide')}[at];
      if (pressed) fireEvent.press(pressed);
      phone.compose(key, accent);
      phone.isHeard();
      expect(phone.isHidden).toBe(eye('Display') !== null);
    });
    expect([phone.text, told.mock.lastCall]).toEqual(['hoangson', ['hoangson']]);
  });

  test('who hides his password again goes on behind it, or writes over it', () => {
    const told = jest.fn();
    write(() => <InputField {...NEW_PASSWORD_INPUT} onChangeText={told} />, '|', 'secret');
    const phone = PhoneField.shown;
    phone.tap(6);
    phone.isHeard();
    const pressEye = (name: string) => fireEvent.press(screen.getByRole('button', {name}));
    pressEye('Display');
    phone.type('1');
    pressEye('Hide');
    phone.isHeard();
    phone.type('s');
    phone.isHeard();
    expect([phone.text, told.mock.lastCall]).toEqual(['secret1s', ['secret1s']]);
    if (system === 'Android') ['Display', 'Hide'].forEach(pressEye);
    phone.replace('n');
    phone.isHeard();
    expect([phone.text, told.mock.lastCall]).toEqual(['n', ['n']]);
  });

  const SYLLABLES: Record<string, string> = {xin: '新', nian: '年', kuai: '快', le: '乐'};
  const spell = (keys: string) => keys.replace(/(xin|nian|kuai|le)(?=.)/g, '$1\u2006');
  const words = (keys: string) => ({
    [keys]: keys.replace(/xin|nian|kuai|le/g, (syllable) => SYLLABLES[syllable] ?? ''),
  });

  test.each([
    ['', 'xinniankuaile', '新年快乐'],
    ['Happy ', 'xinniankuaile', 'Happy 新年快乐'],
    ['新年快乐新年快乐新年快乐新年', 'kuai', '新年快乐新年快乐新年快乐新年快'],
    ['新年快乐新年快乐新年快乐新年', 'kuaile', '新年快乐新年快乐新年快乐新年快'],
    ['新年快乐新年快乐新年快乐新年快', 'le', '新年快乐新年快乐新年快乐新年快'],
  ])('a name of 15 signs takes %p and the word of %s', (first, keys, name) => {
    const told = jest.fn<void, [string]>();
    for (const isAtOnce of [true, false]) {
      write(() => <InputField maxLength={15} defaultValue={first} onChangeText={told} />, '|', '');
      const phone = PhoneField.shown;
      phone.tap(first.length);
      for (const key of keys) {
        phone.compose(key, spell);
        if (isAtOnce) phone.isHeard();
      }
      phone.isHeard(isAtOnce);
      phone.choose(words(keys));
      phone.isHeard();
      expect([phone.text, told.mock.lastCall]).toEqual([name, [name]]);
    }
    expect(told.mock.calls.filter(([text]) => text.length > 15)).toEqual([]);
  });

  test('a name is no longer for an English word behind a Chinese one', () => {
    const told = jest.fn();
    write(() => <InputField maxLength={12} onChangeText={told} />, '|', '我爱coffee shops');
    expect([PhoneField.shown.text, told.mock.lastCall]).toEqual(['我爱coffee sho', ['我爱coffee sho']]);
  });

  test.each([
    ['Dear |', 'friends, be well', 'Dear friends'],
    ['|, friends', 'Dear all', 'Dea, friends'],
  ])('of a text that is pasted into "%s" as much goes in as there is room for', (marked, pasted, text) => {
    const told = jest.fn();
    const words = (first: string) => (
      <CountedInput theme={theme} label="Words" maxLength={12} defaultValue={first} onChangeText={told} />
    );
    write(words, marked, '');
    const phone = PhoneField.shown;
    phone.tap(marked.indexOf('|'));
    phone.type(pasted);
    phone.isHeard();
    expect([phone.text, told.mock.lastCall]).toEqual([text, [text]]);
  });

  test('a name that is longer than a new one may be is shown whole, and outlasts a visit', () => {
    const told = jest.fn();
    const name = (given: string) => <InputField maxLength={5} defaultValue={given} onChangeText={told} />;
    expect(write(name, 'Chandra|', '')).toBe('Chandra');
    screen.rerender(name('Chandrasekar'));
    expect([PhoneField.shown.text, told.mock.calls]).toEqual(['Chandrasekar', []]);
  });

  test('who leaves a word unfinished keeps of its syllables what fits', () => {
    const told = jest.fn<void, [string]>();
    render(<InputField maxLength={5} onChangeText={told} />);
    const phone = PhoneField.shown;
    phone.tap(0);
    for (const key of 'xinnian') phone.compose(key, spell);
    phone.blur();
    phone.isHeard(false);
    expect([phone.text, told.mock.lastCall?.[0]]).toEqual(['xin\u2006n', 'xin\u2006n']);
  });

  describe.each([
    ['heard at once', true],
    ['heard one by one', false],
  ])('what is written after a message has gone, %s,', (_, isAtOnce) => {
    const onSend = jest.fn(() => true);

    function writeMessage(text: string) {
      onSend.mockClear();
      const draft = createRef<MessageFieldHandle>();
      write(() => <Message draft={draft} onSend={onSend} />, '|', text);
      const phone = PhoneField.shown;
      phone.tap(text.length);
      phone.isHeard();
      return {phone, send: () => act(() => draft.current?.send())};
    }

    test.each(['helo', 'k', '👍'])('stands alone behind "%s"', (text) => {
      const {phone, send} = writeMessage(text);
      for (const key of ['k', 'o']) phone.type(key);
      send();
      phone.isHeard(isAtOnce);
      for (const key of ['k', '<', text, '!']) {
        phone.type(key);
        phone.isHeard();
      }
      expect([onSend.mock.calls, phone.text]).toEqual([[[text]], `ko${text}!`]);
    });

    test.each([
      ['helo', 'hello'],
      ['tomorro', 'tomorrow'],
      ['I am teh', 'I am the'],
    ])('is nothing where the keyboard makes "%s" of "%s"', (text, corrected) => {
      const {phone} = writeMessage(text);
      phone.pressReturn(corrected);
      phone.isHeard(isAtOnce);
      expect([onSend.mock.calls, phone.text]).toEqual([[[text]], '']);
      phone.pressReturn();
      phone.type('h');
      phone.isHeard(isAtOnce);
      expect([onSend.mock.calls, phone.text]).toEqual([[[text]], 'h']);
    });

    test('is the next message, while the phone still shows the last ones', () => {
      const {phone, send} = writeMessage('ok');
      for (const word of ['ok', 'go on', '👍']) {
        phone.pressButton(send);
        for (const key of word) phone.type(key);
      }
      phone.isHeard(isAtOnce);
      expect([onSend.mock.calls, phone.text]).toEqual([[['ok'], ['ok'], ['go on']], '👍']);
      phone.type('!');
      phone.isHeard();
      expect(phone.text).toBe('👍!');
    });

    test('may be pasted right after the field was drawn for another reason', () => {
      const {phone, send} = writeMessage('ok');
      send();
      PhoneField.clock += 1000;
      screen.rerender(<Message draft={createRef()} placeholder="Muted" />);
      PhoneField.clock -= 99; // nobody taps a key so soon
      phone.type('okay');
      phone.isHeard(isAtOnce);
      expect(phone.text).toBe('okay');
    });
  });
});
