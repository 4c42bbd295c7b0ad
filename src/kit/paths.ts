/**
 * Paths into a page's state: "state.items[2].name", where "[name]" means the same as ".name".
 * A key that ends in "__uconcat" merges a list instead of assigning a value.
 */
type Holder = Record<string, unknown>;

const MERGE_SUFFIX = '__uconcat';

const segments = (path: string) => path.split(/[.[\]]+/).filter(Boolean);

/** Leads through records and lists alone: a text has no parts. */
export function getDataByPath(root: unknown, path: string): unknown {
  return segments(path).reduce<unknown>(
    (value, segment) => (typeof value === 'object' ? (value as Holder | null)?.[segment] : undefined),
    root,
  );
}

export interface ListMerge {
  /** Field by which two items are the same. */
  field: string;
  list: Holder[];
}

function appendNew(stored: Holder[], { field, list }: ListMerge): void {
  const known = new Set(stored.map((item) => item[field]));
  for (const item of list) {
    if (known.has(item[field])) continue;
    known.add(item[field]);
    stored.push(item);
  }
}

/** Writes each value of the payload to its path. Records are changed in place, since pages share them. */
export function setDataWithAnnotate(
  payload: Holder,
  resolve: (path: string) => unknown,
  assign: (holder: Holder, key: string, value: unknown) => void,
): void {
  for (const [key, value] of Object.entries(payload)) {
    const merges = key.endsWith(MERGE_SUFFIX);
    const path = segments(merges ? key.slice(0, -MERGE_SUFFIX.length) : key);
    const last = path.pop()!;
    const holder = resolve(path.join('.')) as Holder | null | undefined;
    if (holder === null || typeof holder !== 'object') {
      // Making up the missing record would send half a device to the server with the next save.
      console.warn(`setState: nothing to hold ${key}`);
      continue;
    }
    if (merges) {
      if (!Array.isArray(holder[last])) assign(holder, last, []);
      appendNew(holder[last] as Holder[], value as ListMerge);
    } else {
      assign(holder, last, value);
    }
  }
}
