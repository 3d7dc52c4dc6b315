import {keyValue} from '@/platform/storage/keyValue';

const encode = (value: unknown) => (typeof value === 'string' ? value : JSON.stringify(value ?? null));

function decode(text: string | null): unknown {
  try {
    return text === null ? null : JSON.parse(text);
  } catch {
    return text;
  }
}

/** Values by key: a text is stored as it is, anything else as JSON. Every failure of the storage rejects. */
export const KeyValueStore = {
  put: (key: string, value: unknown) => keyValue.set(key, encode(value)),

  /** A text that happens to be JSON, such as one of digits, comes back as that value: read texts with `getValue`. */
  get: async <Value = unknown>(key: string) => decode(await keyValue.get(key)) as Value | null,

  getValue: (key: string) => keyValue.get(key),

  /** @unused */
  async multiSet(pairs: [key: string, value: unknown][]) {
    await Promise.all(pairs.map(([key, value]) => KeyValueStore.put(key, value)));
  },

  /** @unused */
  async multiGet(keys: string[]): Promise<Record<string, unknown>> {
    return Object.fromEntries(await Promise.all(keys.map(async (key) => [key, await KeyValueStore.get(key)] as const)));
  },

  remove: (key: string) => keyValue.remove(key),
};
