export type IndexedStore = {
  readAll<Value>(): Promise<Map<IDBValidKey, Value>>;
  /** One transaction, begun at once. Resolves when it is stored. */
  change(work: (store: IDBObjectStore) => void): Promise<void>;
};

const STORE = 'entries';

/** The browser's IndexedDB, as one store of values by key. A value that is added without a key gets the next number. */
export async function openIndexedStore(name: string): Promise<IndexedStore> {
  const opening = indexedDB.open(name);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE, {autoIncrement: true});
  const database = await resultOf(opening);
  return {
    async readAll<Value>() {
      const store = database.transaction(STORE).objectStore(STORE);
      const [keys, values] = await Promise.all([
        resultOf(store.getAllKeys()),
        resultOf(store.getAll() as IDBRequest<Value[]>),
      ]);
      return new Map(keys.map((key, i) => [key, values[i]!]));
    },
    change: (work) =>
      new Promise((done, fail) => {
        const transaction = database.transaction(STORE, 'readwrite');
        transaction.oncomplete = () => done();
        transaction.onabort = () => fail(transaction.error ?? new Error('IndexedDB gave up a write'));
        work(transaction.objectStore(STORE));
        // Without it a reload would undo the last write.
        transaction.commit();
      }),
  };
}

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((done, fail) => {
    request.onsuccess = () => done(request.result);
    request.onerror = () => fail(request.error ?? new Error('IndexedDB failed'));
  });
