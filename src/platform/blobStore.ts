import { ownName } from './localStore';

/** The app's own files in the browser: the only store there that takes whole files. */
const STORE = 'files';

const settled = <Value>(request: IDBRequest<Value>) =>
  new Promise<Value>((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error ?? new Error('The browser’s file store failed.'));
  });

let database: Promise<IDBDatabase> | undefined;

function open(): Promise<IDBDatabase> {
  const request = indexedDB.open(ownName('drowsel'), 1);
  request.onupgradeneeded = () => request.result.createObjectStore(STORE);
  return settled(request);
}

async function run<Value>(
  mode: IDBTransactionMode,
  work: (store: IDBObjectStore) => IDBRequest<Value>,
): Promise<Value> {
  database ??= open();
  return settled(work((await database).transaction(STORE, mode).objectStore(STORE)));
}

export const blobStore = {
  get: (uri: string) => run<Blob | undefined>('readonly', (store) => store.get(uri)),
  set: (uri: string, blob: Blob) => run('readwrite', (store) => store.put(blob, uri)),
  remove: (uri: string) => run('readwrite', (store) => store.delete(uri)),
  clear: () => run('readwrite', (store) => store.clear()),
};
