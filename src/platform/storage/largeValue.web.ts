const VALUES = 'values';

const resultOf = <T>(request: IDBRequest<T>) =>
  new Promise<T>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });

/** Uses IndexedDB, because local storage has only about 5 MB for all values together. */
async function withValues<T>(mode: IDBTransactionMode, makeRequest: (values: IDBObjectStore) => IDBRequest<T>): Promise<T> {
  const opening = indexedDB.open('korvanta');
  opening.onupgradeneeded = () => opening.result.createObjectStore(VALUES);
  const database = await resultOf(opening);
  return resultOf(makeRequest(database.transaction(VALUES, mode).objectStore(VALUES))).finally(() => database.close());
}

export const readLargeValue = async (key: string): Promise<string | null> =>
  (await withValues('readonly', (values) => values.get(key))) ?? null;

export async function writeLargeValue(key: string, value: string): Promise<void> {
  await withValues('readwrite', (values) => values.put(value, key));
}
