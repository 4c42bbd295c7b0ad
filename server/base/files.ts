import { randomBytes } from 'node:crypto';
import { mkdirSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { store, storedFiles, type StoredFile } from '../records';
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

/** Files that are still being written. What a killed server has left there goes at the next start. */
const unfinishedFolder = () => path.resolve(serverSettings.dataFolder, 'unfinished');
export const dropUnfinished = () => rmSync(unfinishedFolder(), { recursive: true, force: true });

/** Where to write a file before it is kept. */
export function newFile(): string {
  mkdirSync(unfinishedFolder(), { recursive: true });
  return path.join(unfinishedFolder(), randomBytes(16).toString('hex'));
}

/** Puts a written file under its key, and files the record. */
export function keepWritten(file: string, key: string, name: string, mimeType: string): StoredFile {
  const place = placeOf(key);
  mkdirSync(path.dirname(place), { recursive: true });
  return store.transaction(() => {
    store.undone(() => rmSync(place, { force: true }));
    renameSync(file, place);
    return storedFiles.create({ key, name, mimeType, size: statSync(place).size });
  });
}

/** The same for bytes: whole or not at all. */
export function keepFile(key: string, name: string, mimeType: string, bytes: Uint8Array): StoredFile {
  const file = newFile();
  try {
    writeFileSync(file, bytes, { flush: true });
    return keepWritten(file, key, name, mimeType);
  } finally {
    rmSync(file, { force: true });
  }
}

/** Removes a file that was kept; what came with the server stays. */
export function dropFile(key: string): void {
  const file = storedFiles.find(({ data }) => data.key === key);
  if (!file) return;
  storedFiles.remove(file);
  rmSync(placeOf(key), { force: true });
}
