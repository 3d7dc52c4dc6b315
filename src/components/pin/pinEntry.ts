import {Validator} from '@/components/validation/validator';
import {APP_CONSTANTS} from '@/core/config/constants';
import {partOfPress} from '@/core/network/press';
import type {TextKey} from '@/i18n';

/** What a PIN is typed for: to authorise a payment, as the account's first, or to replace a forgotten one. */
export const PIN_MODES = {verify: 0, set: 1, reset: 2} as const;
export type PinMode = (typeof PIN_MODES)[keyof typeof PIN_MODES];

export type PinEntry = Readonly<{
  modalVisible: boolean;
  type: PinMode;
  /** The digits being typed. */
  password: string;
  /** A new PIN, kept while it is typed again. */
  passwordSet: string;
  error: string;
  /** The sheet is about to close, and to hand over this PIN if there is one. */
  closing?: {pin?: string; mode: PinMode};
}>;

type PinEvent =
  | {kind: 'show'; mode: PinMode}
  | {kind: 'digit'; digit: string}
  | {kind: 'delete'}
  | {kind: 'close'; pin?: string; mode: PinMode}
  | {kind: 'closed'};

export const NO_ENTRY: PinEntry = {
  modalVisible: false,
  type: PIN_MODES.verify,
  password: '',
  passwordSet: '',
  error: '',
};

function withDigit(entry: PinEntry, digit: string): PinEntry {
  const password = entry.password + digit;
  const typed = {...entry, password, error: ''};
  if (password.length < APP_CONSTANTS.PIN_LENGTH) return typed;

  if (entry.type !== PIN_MODES.verify) {
    if (!entry.passwordSet) return {...typed, password: '', passwordSet: password};
    const error = Validator.checkPin(entry.passwordSet, password);
    if (error) return {...entry, password: '', passwordSet: '', error};
  }
  return {...typed, closing: {pin: password, mode: entry.type}};
}

/** Lives in the sheet alone: a PIN never passes through the store. */
export function pinEntryReducer(entry: PinEntry, event: PinEvent): PinEntry {
  // Also after a cancel, or a last digit typed while the sheet still shows would make the payment after all.
  const takesKeys = entry.modalVisible && !entry.closing;
  switch (event.kind) {
    case 'show':
      return {...NO_ENTRY, modalVisible: true, type: event.mode};
    case 'digit':
      return takesKeys ? withDigit(entry, event.digit) : entry;
    case 'delete':
      return takesKeys ? {...entry, password: entry.password.slice(0, -1)} : entry;
    case 'close':
      return {...entry, closing: {pin: event.pin, mode: event.mode}};
    case 'closed':
      return NO_ENTRY;
  }
}

const CLOSE_DELAY = 500;

/** Leaves the last digit to be seen, and to be taken back by the function that it returns. */
export function afterMoment(close: () => void) {
  const timer = setTimeout(partOfPress(close), CLOSE_DELAY);
  return () => clearTimeout(timer);
}

/** The step and the prompt while a new PIN is chosen. */
export function promptOf({type, passwordSet}: PinEntry): {step: string; tips: TextKey} {
  if (passwordSet) return {step: '(2/2)', tips: 'page.Common_Input_Pin01'};
  return {step: '(1/2)', tips: type === PIN_MODES.reset ? 'page.Pin_Reset_Tip' : 'page.Pin_Set_Tip'};
}
