import { randomUUID } from 'node:crypto';

import { chinaTime } from '#/records';
import { type Journal, openJournal } from './journal';

/**
 * A record as it is kept. `data` is what clients may come to see, `hidden` never leaves the server. Both are
 * changed through their collection only, and a nested value is replaced, never changed in place.
 */
export interface Row<Data = object, Hidden = object> {
  readonly id: number;
  readonly uuid: string;
  readonly created: string;
  readonly is_active: boolean;
  readonly data: Readonly<Data>;
  readonly hidden: Readonly<Hidden>;
}

type Mutable<T> = { -readonly [Key in keyof T]: T[Key] };
type Change<Data, Hidden> = {
  data?: Partial<Data>;
  hidden?: Partial<Hidden>;
  is_active?: boolean;
  created?: string;
};

/** What a change leaves in the journal: a whole record, or the id of one that is gone. */
export type JournalEntry = [collection: string, row: Row | number];

type Touched = { readonly name: string; byId(id: number): Row | undefined };

export class Collection<Data extends object, Hidden extends object = object> {
  private readonly byUuid = new Map<string, Row<Data, Hidden>>();
  private readonly rows = new Map<number, Row<Data, Hidden>>();
  lastId = 0;

  constructor(
    readonly name: string,
    private readonly store: Store,
  ) {}

  /** By uuid. */
  get = (uuid: unknown) => this.byUuid.get(uuid as string);
  byId = (id: unknown) => this.rows.get(id as number);

  /** All records, or those that hold the test, oldest id first. */
  all(test?: (row: Row<Data, Hidden>) => boolean): Row<Data, Hidden>[] {
    const rows = [...this.rows.values()];
    return test ? rows.filter(test) : rows;
  }

  find(test: (row: Row<Data, Hidden>) => boolean): Row<Data, Hidden> | undefined {
    for (const row of this.rows.values()) if (test(row)) return row;
    return undefined;
  }

  create(
    data: Data,
    ...[rest]: object extends Hidden
      ? [rest?: { hidden?: Hidden; created?: string; uuid?: string }]
      : [rest: { hidden: Hidden; created?: string; uuid?: string }]
  ): Row<Data, Hidden> {
    const row: Row<Data, Hidden> = {
      id: this.lastId + 1,
      uuid: rest?.uuid ?? randomUUID().replaceAll('-', ''),
      created: rest?.created ?? chinaTime(),
      is_active: true,
      data: { ...data },
      hidden: { ...(rest?.hidden as Hidden) },
    };
    return this.store.transaction(() => {
      this.keep(row);
      return row;
    });
  }

  /** Merges the named fields and leaves the others; the record that callers hold changes with it. */
  update(row: Row<Data, Hidden>, change: Change<Data, Hidden>): Row<Data, Hidden> {
    return this.store.transaction(() => {
      const before = { ...row };
      const target = row as Mutable<Row<Data, Hidden>>;
      if (change.data) target.data = { ...row.data, ...change.data };
      if (change.hidden) target.hidden = { ...row.hidden, ...change.hidden };
      if (change.is_active !== undefined) target.is_active = change.is_active;
      if (change.created !== undefined) target.created = change.created;
      this.store.changed(this, row.id, () => Object.assign(target, before));
      return row;
    });
  }

  remove(row: Row<Data, Hidden>): void {
    this.store.transaction(() => {
      this.rows.delete(row.id);
      this.byUuid.delete(row.uuid);
      this.store.changed(this, row.id, () => this.load(row));
    });
  }

  /** Takes a record from the journal as it stands. */
  load(row: Row | number): void {
    if (typeof row === 'number') {
      const gone = this.rows.get(row);
      this.rows.delete(row);
      if (gone) this.byUuid.delete(gone.uuid);
      this.lastId = Math.max(this.lastId, row);
      return;
    }
    this.rows.set(row.id, row as Row<Data, Hidden>);
    this.byUuid.set(row.uuid, row as Row<Data, Hidden>);
    this.lastId = Math.max(this.lastId, row.id);
  }

  private keep(row: Row<Data, Hidden>) {
    this.load(row);
    this.store.changed(this, row.id, () => {
      this.rows.delete(row.id);
      this.byUuid.delete(row.uuid);
    });
  }
}

/**
 * Everything that the server keeps, in memory, and on disk once `open` has named a folder. Without one it works
 * alike and forgets at the end, which is what unit tests want.
 */
export class Store {
  private readonly collections = new Map<string, Collection<object>>();
  private journal: Journal | null = null;
  /** What the running transaction has changed, and how to take it back. */
  private touched = new Map<string, { collection: Touched; id: number }>();
  private undo: (() => void)[] = [];
  private depth = 0;

  collection<Data extends object, Hidden extends object = object>(name: string): Collection<Data, Hidden> {
    let found = this.collections.get(name);
    if (!found) this.collections.set(name, (found = new Collection<object>(name, this)));
    return found as unknown as Collection<Data, Hidden>;
  }

  /**
   * All changes within are kept together or not at all: one line on disk, written before this returns. When `work`
   * throws, they are taken back. What an asynchronous `work` does after its first wait is no longer part of it.
   */
  transaction<Result>(work: () => Result): Result {
    const start = this.undo.length;
    this.depth += 1;
    try {
      const result = work();
      if (this.depth === 1) this.write();
      return result;
    } catch (error) {
      while (this.undo.length > start) this.undo.pop()?.();
      throw error;
    } finally {
      this.depth -= 1;
      if (this.depth === 0) {
        this.touched.clear();
        this.undo = [];
      }
    }
  }

  /** Opens the folder's records; returns whether there were any. */
  async open(folder: string, options: { fresh?: boolean } = {}): Promise<boolean> {
    this.journal = await openJournal(folder, options, (entries) => {
      for (const [name, row] of entries) this.collection(name).load(row);
    });
    const known = [...this.collections.values()].some((collection) => collection.all().length > 0);
    if (known) this.journal.rewrite(this.entries());
    return known;
  }

  async close(): Promise<void> {
    await this.journal?.close();
    this.journal = null;
  }

  changed(collection: Touched, id: number, undo: () => void): void {
    this.touched.set(`${collection.name} ${id}`, { collection, id });
    this.undone(undo);
  }

  /** Called within a transaction, for what it did beside the records: how to take that back. */
  undone(undo: () => void): void {
    this.undo.push(undo);
  }

  private write() {
    if (!this.journal || !this.touched.size) return;
    this.journal.append(
      [...this.touched.values()].map(({ collection, id }) => [collection.name, collection.byId(id) ?? id]),
    );
    if (this.journal.isBloated()) this.journal.rewrite(this.entries());
  }

  private *entries(): Generator<JournalEntry> {
    for (const collection of this.collections.values()) {
      // An id is never given out twice, also when its record is gone.
      yield [collection.name, collection.lastId];
      for (const row of collection.all()) yield [collection.name, row];
    }
  }
}
