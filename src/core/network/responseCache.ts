import {KeyValueStore} from '@/core/storage/keyValueStore';
import {reportError} from '@/platform/services/crashReports';

type CacheEntry = {response: unknown; updateAt: number};

/** Stored answers. Trouble with the storage is reported and counts as "nothing stored": it must not stop a request. */
export const responseCache = {
  find: (key: string) =>
    KeyValueStore.get<CacheEntry>(key).catch((error: unknown) => {
      reportError(error);
      return null;
    }),

  store(key: string, response: unknown): void {
    KeyValueStore.put(key, {response, updateAt: Date.now()} satisfies CacheEntry).catch(reportError);
  },

  remove(key: string): void {
    KeyValueStore.remove(key).catch(reportError);
  },
};
