import { blobStore } from './blobStore';
import { type FilesApi } from './types';

const documentDirectory = 'app-file:///';

/** What stands at an address: one of the app's own files, or whatever the browser can load. */
export async function readBlob(uri: string): Promise<Blob> {
  if (uri.startsWith(documentDirectory)) {
    const blob = await blobStore.get(uri);
    if (!blob) throw new Error(`There is no file ${uri}`);
    return blob;
  }
  const response = await fetch(uri);
  if (!response.ok) throw new Error(`${uri} answered ${response.status}`);
  return response.blob();
}

async function readWhole(response: Response, report: (written: number, expected: number) => void) {
  const expected = Number(response.headers.get('Content-Length') ?? -1);
  const pieces: Uint8Array<ArrayBuffer>[] = [];
  let written = 0;
  const reader = response.body!.getReader();
  for (let piece = await reader.read(); !piece.done; piece = await reader.read()) {
    pieces.push(piece.value);
    written += piece.value.length;
    report(written, expected);
  }
  return new Blob(pieces, { type: response.headers.get('Content-Type') ?? '' });
}

const loadable = new Map<string, string>();

function forget(uri: string): void {
  const address = loadable.get(uri);
  if (address) URL.revokeObjectURL(address);
  loadable.delete(uri);
}

export const files: FilesApi = {
  documentDirectory,
  exists: async (uri) => Boolean(await blobStore.get(uri)),
  readText: async (uri) => (await readBlob(uri)).text(),
  async writeText(uri, text) {
    forget(uri);
    await blobStore.set(uri, new Blob([text], { type: 'text/plain' }));
  },
  async remove(uri) {
    forget(uri);
    await blobStore.remove(uri);
  },
  async download(url, uri, onProgress = () => {}) {
    await files.remove(uri);
    const response = await fetch(url);
    if (!response.ok) throw new Error(`${url} answered ${response.status}`);
    await blobStore.set(uri, await readWhole(response, onProgress));
    return uri;
  },
  async clear() {
    [...loadable.keys()].forEach(forget);
    await blobStore.clear();
  },
  async toLoadable(uri) {
    if (!uri.startsWith(documentDirectory)) return uri;
    const address = loadable.get(uri) ?? URL.createObjectURL(await readBlob(uri));
    loadable.set(uri, address);
    return address;
  },
};
