import type {KeyboardEvent} from 'react';
import type {OnKeys} from './onKeys.types';

export const onKeys: OnKeys = (actions) => ({
  onKeyDown(event: KeyboardEvent) {
    const action = actions[event.key];
    if (!action) return;
    event.preventDefault();
    action();
  },
});
