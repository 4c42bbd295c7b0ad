/*
 * Runs `Store` on real folders: the tests write through one store, close it, and open the folder
 * with another to see what the disk kept. Closing comes first because an open store holds the
 * folder's lock. Disk failures are staged by replacing a single call of an `fs` function. All
 * folders lie in one temporary place, which is removed at the end.
 */
import fs, { copyFileSync, mkdtempSync, readFileSync, rmSync, truncateSync } from 'node:fs';
import os from 'node:os';
import path from 'node:path';

import { Store } from './store';

const place = mkdtempSync(path.join(os.tmpdir(), 'drowsel-store-'));
const newFolder = () => mkdtempSync(path.join(place, 'records-'));
afterAll(() => rmSync(place, { recursive: true }));
const notesOf = (store: Store) => store.collection<{ text: string; more?: string }>('note');
const textsOf = (store: Store) =>
  notesOf(store)
    .all()
    .map(({ data }) => data.text);

/**
 * Reads with a store of its own, so the texts come from the disk and not from the memory of the
 * store that wrote them.
 */
async function reopened(folder: string): Promise<string[]> {
  const store = new Store();
  await store.open(folder);
  const texts = textsOf(store);
  await store.close();
  return texts;
}

test('records are there after a restart, merged, and no id is given out twice', async () => {
  const folder = newFolder();
  const store = new Store();
  // False tells that the folder held no records yet.
  expect(await store.open(folder)).toBe(false);
  const notes = notesOf(store);
  const kept = notes.create({ text: '一', more: 'stays' });
  notes.update(kept, { data: { text: '二' } });
  // This record takes id 2 and is gone before the restart, yet the next id must be 3: the count
  // outlives the records. The loop does the same with 3, then expects 4.
  notes.remove(notes.create({ text: 'gone' }));
  await store.close();

  // Opening rewrites the file, so the second time reads what the first one wrote.
  for (const nextId of [3, 4]) {
    const later = new Store();
    expect(await later.open(folder)).toBe(true);
    expect(notesOf(later).get(kept.uuid)).toMatchObject({ id: 1, data: { text: '二', more: 'stays' } });
    const next = notesOf(later).create({ text: 'next' });
    expect(next.id).toBe(nextId);
    notesOf(later).remove(next);
    await later.close();
  }
});

test('a transaction that was cut short anywhere is gone whole, and the next one is not harmed', async () => {
  const log = jest.spyOn(console, 'warn').mockImplementation();
  const folder = newFolder();
  const file = path.join(folder, 'records.jsonl');
  const store = new Store();
  await store.open(folder);
  notesOf(store).create({ text: 'before' });
  // The end of the first transaction. Cuts start here, so 'before' is whole in every copy.
  const length = readFileSync(file).length;
  // Two records in one transaction share a line, so a cut loses both or neither.
  store.transaction(() => ['一半', '另一半'].map((text) => notesOf(store).create({ text })));
  await store.close();
  const wholeLength = readFileSync(file).length;

  // `cut` stays below the whole length, so at least the closing newline is missing each time.
  for (let cut = length; cut < wholeLength; cut += 7) {
    const other = newFolder();
    copyFileSync(file, path.join(other, 'records.jsonl'));
    truncateSync(path.join(other, 'records.jsonl'), cut);
    const after = new Store();
    await after.open(other);
    expect(textsOf(after)).toEqual(['before']);
    // Had the cut line's remains stayed in the file, this one would be appended to them and the
    // next opening would fail on the joined line.
    notesOf(after).create({ text: 'after' });
    await after.close();
    expect(await reopened(other)).toEqual(['before', 'after']);
  }
  log.mockRestore();
});

test('a full disk keeps no server from starting that was cut short', async () => {
  const log = jest.spyOn(console, 'warn').mockImplementation();
  const folder = newFolder();
  const store = new Store();
  await store.open(folder);
  notesOf(store).create({ text: 'before' });
  await store.close();
  fs.appendFileSync(path.join(folder, 'records.jsonl'), '[{"cut');
  // Opening calls `writeFileSync` just to keep a copy of the cut tail, so its failure may cost
  // that copy but not the start.
  const full = jest.spyOn(fs, 'writeFileSync').mockImplementationOnce(() => {
    throw new Error('ENOSPC');
  });
  expect(await reopened(folder)).toEqual(['before']);
  expect(full).toHaveBeenCalledTimes(1);
  full.mockRestore();
  log.mockRestore();
});

test('what a failed transaction changed is taken back, an inner one alone if the outer goes on', async () => {
  const folder = newFolder();
  const store = new Store();
  await store.open(folder);
  const notes = notesOf(store);
  const note = notes.create({ text: 'old' });
  // Updates, creates and removes before it throws, so that each kind of change has to be undone.
  const fail = () => {
    notes.update(note, { data: { text: 'new' } });
    notes.create({ text: 'extra' });
    notes.remove(note);
    throw new Error('refused');
  };
  expect(() => store.transaction(fail)).toThrow('refused');
  store.transaction(() => {
    notes.create({ text: 'outer' });
    // The error is caught inside the outer transaction, which therefore goes on and keeps 'outer'.
    expect(() => store.transaction(fail)).toThrow('refused');
  });
  // Sorted, so that the place to which a restored record returns does not matter.
  expect(textsOf(store).sort()).toEqual(['old', 'outer']);
  // The object that the caller already holds must show the old text again as well.
  expect(note.data.text).toBe('old');
  await store.close();
  expect((await reopened(folder)).sort()).toEqual(['old', 'outer']);
});

test('what does not fit on the disk is refused whole, and the next change is kept', async () => {
  const folder = newFolder();
  const store = new Store();
  await store.open(folder);
  notesOf(store).create({ text: 'before' });
  const { writeSync } = fs;
  // Ten bytes reach the file before the error, as on a disk that fills up midway. The journal has
  // to cut them off, or 'after' would be joined to them.
  const full = jest.spyOn(fs, 'writeSync').mockImplementationOnce((file, bytes) => {
    writeSync(file, Buffer.from(bytes).subarray(0, 10));
    throw new Error('ENOSPC');
  });
  expect(() => notesOf(store).create({ text: 'too much' })).toThrow('ENOSPC');
  full.mockRestore();
  notesOf(store).create({ text: 'after' });
  expect(textsOf(store)).toEqual(['before', 'after']);
  await store.close();
  expect(await reopened(folder)).toEqual(['before', 'after']);
});

test('old versions of records are thrown out while the server runs', async () => {
  const folder = newFolder();
  const store = new Store();
  await store.open(folder);
  const note = notesOf(store).create({ text: 'x'.repeat(500_000) });
  // Each update writes the whole record again: 13 lines of some 500,000 bytes would make 6.5
  // million. The eighth takes the file past 4,000,000, and a rewrite leaves one version.
  for (let count = 0; count < 12; count += 1) notesOf(store).update(note, { data: { more: `${count}` } });
  expect(fs.statSync(path.join(folder, 'records.jsonl')).size).toBeLessThan(4_500_000);
  notesOf(store).update(note, { data: { text: 'last' } });
  await store.close();
  expect(await reopened(folder)).toEqual(['last']);
});

test.each(['openSync', 'renameSync'] as const)(
  'a file serves on when it can not be rewritten: %s',
  async (step) => {
    const folder = newFolder();
    const store = new Store();
    await store.open(folder);
    // One such line stays below the 4,000,000 bytes at which a rewrite is considered; the update
    // below makes it two, about 6,000,000, and sets off the rewrite that fails.
    const note = notesOf(store).create({ text: 'x'.repeat(3_000_000) });
    // Replaced after `open`, which needs the real functions itself.
    const [full, log] = [jest.spyOn(fs, step), jest.spyOn(console, 'error').mockImplementation()];
    full.mockImplementationOnce(() => {
      throw new Error('ENOSPC');
    });
    // Does not throw: the change is on the disk before the rewrite is tried, and a failed rewrite
    // is merely logged.
    notesOf(store).update(note, { data: { more: 'kept' } });
    expect(log).toHaveBeenCalledTimes(1);
    // What was begun would hold the last free bytes of the disk.
    expect(fs.readdirSync(folder)).toEqual(['records.jsonl']);
    notesOf(store).update(note, { data: { text: 'last' } });
    expect(note.data).toEqual({ text: 'last', more: 'kept' });
    await store.close();
    expect(await reopened(folder)).toEqual(['last']);
    full.mockRestore();
    log.mockRestore();
  },
);

test('a folder serves one server at a time', async () => {
  const folder = newFolder();
  const store = new Store();
  await store.open(folder);
  // The lock is a listening socket, so it also refuses a second store within the same process.
  await expect(new Store().open(folder)).rejects.toThrow('Another server');
  await store.close();
  // Opens because `close` gave the lock back; false, as nothing was ever written here.
  expect(await new Store().open(folder)).toBe(false);
});
