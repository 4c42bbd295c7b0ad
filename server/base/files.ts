import { mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { storedFiles, type StoredFile } from '../records';
import { serverSettings } from './settings';

/** Folder of what people uploaded; the picture host serves it by key. */
export const uploadFolder = () => path.resolve(serverSettings.dataFolder, 'files');

/** What the app is told of a stored file. */
export const storedFileAnswer = ({ id, data }: StoredFile, origin: string) => ({
  id,
  key: data.key,
  name: data.name,
  data: { ...data, url: `${origin}/cdn/${data.key}` },
});

export const placeOf = (key: string) => path.join(uploadFolder(), key);

/** Puts the bytes under their key, whole or not at all, and files the record. */
export function keepFile(key: string, name: string, mimeType: string, bytes: Uint8Array): StoredFile {
  const place = placeOf(key);
  const part = `${place}.part`;
  mkdirSync(path.dirname(place), { recursive: true });
  try {
    writeFileSync(part, bytes, { flush: true });
    renameSync(part, place);
  } finally {
    rmSync(part, { force: true });
  }
  return storedFiles.create({ key, name, mimeType, size: bytes.length });
}

/** Removes a file that was kept; what came with the server stays. */
export function dropFile(key: string): void {
  const file = storedFiles.find(({ data }) => data.key === key);
  if (!file) return;
  storedFiles.remove(file);
  rmSync(placeOf(key), { force: true });
}
