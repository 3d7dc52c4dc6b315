/*
 * Drives the sheet as a screen would, through its ref, its props and presses on labels, and checks
 * which banks reach `callback`. One ref, one mock and one fake clock serve all the tests, so the
 * mock is cleared after each. The cases cover marking and confirming saved cards, changes of props
 * while a card is marked, and the one-tap grid.
 */
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {createRef} from 'react';
import {OverlayHost} from '@/core/overlay/OverlayHost';
import {BankPickerSheet, type BankPickerSheetHandle, type BankPickerSheetProps} from './BankPickerSheet';
import type {BankRecord} from './bankRecord';

/**
 * The first two cards can be chosen: the first despite the spelling of its holder, the second
 * because a `Status` of 0 is not false. The third shares the second's bank code, so only its
 * holder rules it out; the fourth falls to `disabledBanks`.
 */
const CARDS: BankRecord[] = [
  {BankCode: 'RHB_MYR', BankName: 'First', BankAccountName: 'TAN mei-ling'},
  {BankCode: 'MAY_MYR', BankName: 'Second', BankAccountName: 'Tan Mei Ling', Status: 0},
  {BankCode: 'MAY_MYR', BankName: 'Foreign', BankAccountName: 'Lim Wei'},
  {BankCode: 'TNGMYR', BankName: 'Barred', BankAccountName: 'Tan Mei Ling'},
];

type Changes = Partial<BankPickerSheetProps<BankRecord>>;

const sheet = createRef<BankPickerSheetHandle>();
const callback = jest.fn();

beforeAll(() => jest.useFakeTimers());
afterEach(() => callback.mockClear());

const picker = (changes: Changes = {}) => (
  <BankPickerSheet
    ref={sheet}
    theme="normal"
    isCell
    banks={CARDS}
    realName="Tan Mei Ling"
    disabledBanks={['TNGMYR']}
    cancelTitle="Cancel"
    confirmTitle="Confirm"
    callback={callback}
    {...changes}
  />
);

function open(index?: number, changes?: Changes) {
  render(picker(changes), {wrapper: OverlayHost});
  act(() => sheet.current?.show(index));
}

function press(name: string | RegExp) {
  // The clock moves on a second before each press, so no two presses fall in the same instant for
  // a control that measures the time between them.
  jest.setSystemTime(Date.now() + 1000);
  fireEvent.press(screen.getByLabelText(name));
}

const reports = () => callback.mock.calls.map(([bank, index]: [BankRecord, number]) => `${bank.BankName} ${index}`);

// A second Confirm adds nothing because the first has closed the sheet. Pressing an unusable card
// leaves the earlier mark in place, and preselecting index 2, 3 or the absent 9 marks nothing.
test.each<[number | undefined, string[], string[]]>([
  [undefined, ['Confirm'], []],
  [undefined, ['First', 'Second', 'Confirm', 'Confirm'], ['Second 1']],
  [undefined, ['Second', 'Cancel', 'Confirm'], []],
  [0, ['Foreign', 'Barred', 'Confirm'], ['First 0']],
  [2, ['Confirm'], []],
  [3, ['Confirm'], []],
  [9, ['Confirm'], []],
])('with the card %p preselected, pressing %j reports %j', (index, presses, expected) => {
  open(index);
  presses.forEach(press);
  expect(reports()).toEqual(expected);
});

// A copied list has the same content, so the mark stays. The shorter list loses it although index
// 1 is still usable there, because any change of content clears it.
test.each<[string, Changes, string[]]>([
  ['an equal list', {banks: CARDS.map((card) => ({...card}))}, ['Second 1']],
  ['no name to match', {realName: ''}, ['Second 1']],
  ['another list', {banks: CARDS.slice(0, 2)}, []],
  ['the grid', {isCell: false}, []],
  ['a rule against the marked card', {disabledBanks: ['MAY_MYR']}, []],
])('after a change to %s, confirming reports only what is still rightly marked', (_change, changes, expected) => {
  open(1);
  screen.rerender(picker(changes));
  press('Confirm');
  expect(reports()).toEqual(expected);
});

// Cards and preselection come in one `act`; had the preselection been settled against the empty
// list, it would be lost. Cancel keeps the mark, so the later `show(0)` finds card 1 selected and
// is ignored.
test('a preselection counts for cards that arrive with it, but never replaces a selection', () => {
  render(picker({banks: []}), {wrapper: OverlayHost});
  act(() => {
    sheet.current?.show(1);
    screen.rerender(picker());
  });
  press('Cancel');
  act(() => sheet.current?.show(0));
  press('Confirm');
  expect(reports()).toEqual(['Second 1']);
});

// The closed bank in front shifts the others by one, so the barred card is reported at index 4.
// The rules for cards do not count in the grid, and the tap on the third label comes after the
// sheet has closed.
test('in the grid one tap chooses any bank that is not under maintenance, and only once', () => {
  open(undefined, {isCell: false, banks: [{BankName: 'Closed', Status: false}, ...CARDS]});
  [/^Closed/, 'Barred', 'First'].forEach(press);
  expect(reports()).toEqual(['Barred 4']);
});
