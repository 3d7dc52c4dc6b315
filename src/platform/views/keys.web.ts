import type {KeyboardEvent as ViewKeyEvent} from 'react';
import {isForKeyboard} from '../browser/isForKeyboard';
import type {OnDigitKeys, OnKeys, OnReturnKey, PlainKeyboard, TabIndex} from './keys.types';

export const onKeys: OnKeys = (actions) => ({
  onKeyDown(event: ViewKeyEvent) {
    const action = actions[event.key];
    if (!action) return;
    event.preventDefault();
    action();
  },
});

export const onReturnKey: OnReturnKey = (send) => ({
  onKeyPress(event) {
    const key: unknown = event.nativeEvent;
    if (!(key instanceof KeyboardEvent) || key.key !== 'Enter' || key.shiftKey || isForKeyboard(key)) return;
    event.preventDefault();
    send(performance.now());
  },
});

export const onDigitKeys: OnDigitKeys = ({onDigit, onDelete}) => {
  function onKey(event: KeyboardEvent) {
    const isDigit = /^\d$/.test(event.key);
    if ((!isDigit && event.key !== 'Backspace') || event.ctrlKey || event.metaKey || event.altKey) return;
    event.preventDefault();
    if (!isDigit) onDelete();
    // A key that is held down must not fill a whole PIN.
    else if (!event.repeat) onDigit(event.key);
  }
  window.addEventListener('keydown', onKey, true);
  return () => window.removeEventListener('keydown', onKey, true);
};

export const SKIPPED_BY_TAB_KEY: TabIndex = -1;

export const wordLimit = (maxLength: number) => maxLength;

export const emptiesHidden = () => false;

/** A page cannot ask for one. */
export const plainKeyboard: PlainKeyboard = () => undefined;
