import {useSyncExternalStore, type ReactNode} from 'react';

/** What is being typed into a form. It lives beside the screen's state, so that a key draws only what shows it. */
export class Draft<Value> {
  private readonly listeners = new Set<() => void>();

  constructor(private current: Value) {}

  get value() {
    return this.current;
  }

  set(value: Value) {
    this.current = value;
    this.listeners.forEach((listener) => listener());
  }

  /** For a draft of several fields. */
  update(fields: Partial<Value> & object) {
    this.set({...this.current, ...fields});
  }

  readonly listen = (listener: () => void) => {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  };
}

type FromDraftProps<Value, Picked> = {
  of: Draft<Value>;
  /** A text, a flag or a part of the draft: never a new object. */
  pick: (value: Value) => Picked;
  children: (picked: Picked) => ReactNode;
};

/** Draws its child again when what it picks from the draft has changed. */
export function FromDraft<Value, Picked>({of, pick, children}: FromDraftProps<Value, Picked>) {
  return children(useSyncExternalStore(of.listen, () => pick(of.value)));
}
