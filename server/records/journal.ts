import {
  closeSync,
  existsSync,
  fsyncSync,
  ftruncateSync,
  mkdirSync,
  openSync,
  readFileSync,
  renameSync,
  rmSync,
  writeFileSync,
  writeSync,
} from 'node:fs';
import path from 'node:path';

import { lockFolder } from './lock';
import { type JournalEntry } from './store';

/**
 * The records on disk: one line of JSON for each transaction, on the disk before the transaction counts as done.
 * A line that was cut short by a kill has no end and is dropped whole.
 */
export interface Journal {
  append(entries: JournalEntry[]): void;
  /**
   * Atomically replaces everything written so far by these entries. Where that fails, on a full disk, the old file
   * serves on, and the next try comes when it has grown again.
   */
  rewrite(entries: Iterable<JournalEntry>): void;
  /** Whether so much has been written over that a rewrite is worth its while. */
  isBloated(): boolean;
  close(): Promise<void>;
}

const ENTRIES_A_LINE = 500;
const SMALL = 4_000_000;
const NEWLINE = 10;

export async function openJournal(
  folder: string,
  { fresh = false }: { fresh?: boolean },
  load: (entries: JournalEntry[]) => void,
): Promise<Journal> {
  mkdirSync(folder, { recursive: true });
  const unlock = await lockFolder(folder);
  const file = path.join(folder, 'records.jsonl');
  if (fresh && existsSync(file)) renameSync(file, `${file}.old`);

  let descriptor = openSync(file, 'a+');
  const bytes = readFileSync(file);
  let length = readLines(file, bytes, load);
  if (length < bytes.length) {
    // First, as a full disk has room for the copy only then.
    ftruncateSync(descriptor, length);
    console.warn(`${file} was cut short; the last ${bytes.length - length} bytes go to ${file}.cut`);
    try {
      writeFileSync(`${file}.cut`, bytes.subarray(length));
    } catch (error) {
      console.warn('They could not be kept', error);
    }
  }
  let rewrittenLength = length;

  return {
    append(entries) {
      const bytes = Buffer.from(`${JSON.stringify(entries)}\n`);
      try {
        writeAll(descriptor, bytes);
        fsyncSync(descriptor);
      } catch (error) {
        ftruncateSync(descriptor, length);
        throw error;
      }
      length += bytes.length;
    },

    rewrite(entries) {
      let next: number | undefined;
      let written = 0;
      try {
        rmSync(`${file}.new`, { force: true });
        next = openSync(`${file}.new`, 'a');
        for (const line of linesOf(entries)) {
          writeAll(next, line);
          written += line.length;
        }
        fsyncSync(next);
        renameSync(`${file}.new`, file);
      } catch (error) {
        console.error(`${file} could not be rewritten`, error);
        if (next !== undefined) closeSync(next);
        // It may hold the last free bytes of the disk.
        rmSync(`${file}.new`, { force: true });
        rewrittenLength = length;
        return;
      }
      closeSync(descriptor);
      descriptor = next;
      length = rewrittenLength = written;
      syncFolder(folder);
    },

    isBloated: () => length > Math.max(SMALL, rewrittenLength * 3),

    async close() {
      closeSync(descriptor);
      await unlock();
    },
  };
}

/** Returns the length of the whole lines. */
function readLines(file: string, bytes: Buffer, load: (entries: JournalEntry[]) => void): number {
  let start = 0;
  for (let end = bytes.indexOf(NEWLINE); end >= 0; end = bytes.indexOf(NEWLINE, start)) {
    try {
      load(JSON.parse(bytes.toString('utf8', start, end)) as JournalEntry[]);
    } catch (cause) {
      throw new Error(`${file} is damaged at byte ${start}; --fresh begins again from the seed`, { cause });
    }
    start = end + 1;
  }
  return start;
}

function* linesOf(entries: Iterable<JournalEntry>): Generator<Buffer> {
  let line: JournalEntry[] = [];
  for (const entry of entries) {
    line.push(entry);
    if (line.length < ENTRIES_A_LINE) continue;
    yield Buffer.from(`${JSON.stringify(line)}\n`);
    line = [];
  }
  if (line.length) yield Buffer.from(`${JSON.stringify(line)}\n`);
}

function writeAll(descriptor: number, bytes: Buffer) {
  for (let done = 0; done < bytes.length;) done += writeSync(descriptor, bytes, done);
}

/** Makes a renamed file's new name last through a power cut, where the system can open a folder. */
function syncFolder(folder: string) {
  if (process.platform === 'win32') return;
  const descriptor = openSync(folder, 'r');
  fsyncSync(descriptor);
  closeSync(descriptor);
}
