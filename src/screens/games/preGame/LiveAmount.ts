import {useSyncExternalStore, type ReactNode} from 'react';
import type {AmountEntry} from './amountModel';

/** Holds the amount outside the screen's state, so that a key draws only what shows it. */
export class LiveAmount {
  private readonly listeners = new Set<() => void>();

  constructor(private entry: AmountEntry) {}

  get = () => this.entry;

  set(entry: AmountEntry) {
    this.entry = entry;
    this.listeners.forEach((listener) => listener());
  }

  listen = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };
}

export function WithAmount({amount, children}: {amount: LiveAmount; children: (entry: AmountEntry) => ReactNode}) {
  return children(useSyncExternalStore(amount.listen, amount.get));
}
