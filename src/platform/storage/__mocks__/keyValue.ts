import type {KeyValue} from '../keyValue.types';

const texts = new Map<string, string>();

// A test that loads this module anew has an empty one anyway, and may not add hooks.
if (!expect.getState().currentTestName) beforeEach(() => texts.clear());

/** In memory, and empty at the start of every test. */
export const keyValue: KeyValue = {
  get: async (key) => texts.get(key) ?? null,
  set: async (key, text) => void texts.set(key, text),
  remove: async (key) => void texts.delete(key),
};
