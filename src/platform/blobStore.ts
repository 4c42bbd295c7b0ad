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

/** In its private windows Safari takes no blob. */
interface Stored {
  type: string;
  bytes: ArrayBuffer;
}

export const blobStore = {
  async get(uri: string): Promise<Blob | undefined> {
    const stored = await run<Stored | Blob | undefined>('readonly', (store) => store.get(uri));
    // Earlier versions of the app have left some.
    if (!stored || stored instanceof Blob) return stored;
    return new Blob([stored.bytes], { type: stored.type });
  },
  async set(uri: string, blob: Blob): Promise<void> {
    const stored: Stored = { type: blob.type, bytes: await blob.arrayBuffer() };
    await run('readwrite', (store) => store.put(stored, uri));
  },
  remove: (uri: string) => run('readwrite', (store) => store.delete(uri)),
  clear: () => run('readwrite', (store) => store.clear()),
};
