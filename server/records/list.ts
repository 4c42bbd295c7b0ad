/*
 * Answers a list request from records in memory: filters become tests that an item must all pass,
 * the items found are sorted, and one page is cut from them. Filters and sort keys read fields
 * through `valueOf` and share `compare`. The caller's array keeps its order, as sorting works on
 * the array that filtering made.
 */
import { type Face } from './faces';

/** What every list operation takes; the engine reads these and leaves the rest to the operation. */
export interface ListArguments {
  limit?: number;
  offset?: number;
  filters?: Readonly<Record<string, unknown>>;
  order_by?: readonly string[];
}

interface ListOptions {
  /** Filter keys that the operation knows, without suffixes: `uuid`, `created`, `data__type`. */
  filters: readonly string[];
  /** Order where the caller names none; newest first without it. */
  order?: readonly string[];
}

type Value = unknown;
/**
 * NaN fails both comparisons, so a range with an end missing or of another kind finds nothing.
 */
const isBetween = (value: Value, from: Value, to: Value) =>
  compare(value, from) >= 0 && compare(value, to) <= 0;

const suffixes = new Map<string, (value: Value, wanted: Value) => boolean>([
  ['in', (value, wanted) => Array.isArray(wanted) && wanted.includes(value)],
  ['range', (value, wanted) => Array.isArray(wanted) && isBetween(value, wanted[0], wanted[1])],
  ['gte', (value, wanted) => compare(value, wanted) >= 0],
  ['lte', (value, wanted) => compare(value, wanted) <= 0],
  ['gt', (value, wanted) => compare(value, wanted) > 0],
  ['lt', (value, wanted) => compare(value, wanted) < 0],
  ['isnull', (value, wanted) => ((value ?? null) === null) === wanted],
  [
    'icontains',
    (value, wanted) =>
      typeof value === 'string' &&
      typeof wanted === 'string' &&
      value.toLowerCase().includes(wanted.toLowerCase()),
  ],
]);

/** Values of different kinds have no order: NaN, for which no comparison holds. */
function compare(one: Value, other: Value): number {
  if (typeof one !== typeof other || (typeof one !== 'number' && typeof one !== 'string')) return NaN;
  // Texts compare by code unit, so '10' is less than '9'.
  return one === other ? 0 : one < (other as typeof one) ? -1 : 1;
}

/** Filters, orders and pages records for a reply. */
export function listAnswer<Item extends Face<object>>(
  items: readonly Item[],
  { filters, order_by, limit, offset }: ListArguments,
  options: ListOptions,
): { status: 'success'; objects: Item[]; meta: { offset: number; limit: number; total_count: number } } {
  const start = offset ?? 0;
  const length = limit ?? 100;
  // A filter whose wanted value is null is dropped and narrows nothing; asking for null takes
  // `__isnull`.
  const tests = Object.entries(filters ?? {})
    .filter(([, wanted]) => wanted !== null && wanted !== undefined)
    .map(([key, wanted]) => testOf(key, wanted, options.filters));
  const found = items.filter((item) => tests.every((test) => test(item)));
  found.sort(orderOf(order_by?.length ? order_by : (options.order ?? [])));
  return {
    status: 'success',
    objects: length ? found.slice(start, start + length) : found.slice(start),
    meta: { offset: start, limit: length, total_count: found.length },
  };
}

function testOf(key: string, wanted: Value, known: readonly string[]): (item: Face<object>) => boolean {
  // `data__weight__gte` splits into `data__weight` and `gte`, but `data__type` into `data` and
  // `type`. That is why the whole key is looked up before the split one counts.
  const [, field = key, suffix = ''] = /^(.+?)(?:__([a-z]+))?$/.exec(key) ?? [];
  const holds = suffixes.get(suffix);
  if (known.includes(key)) return (item) => valueOf(item, key) === wanted;
  // A key that nobody knows finds nothing: it must not widen the list.
  if (!holds || !known.includes(field)) return () => false;
  return (item) => holds(valueOf(item, field), wanted);
}

function valueOf(item: Face<object>, key: string): Value {
  if (key === 'data__created') return item.created;
  const from: object = key.startsWith('data__') ? item.data : item;
  const field = key.replace(/^data__/, '');
  // Inherited names such as `constructor` are no fields.
  return Object.hasOwn(from, field) ? (from as Record<string, unknown>)[field] : undefined;
}

/**
 * The first key on which two items differ decides; after the last key, the newer item and then the
 * higher id goes first.
 */
function orderOf(keys: readonly string[]) {
  const criteria = keys.map((key) => {
    const [, minus, field = '', float] = /^(-?)(.*?)(__float)?$/.exec(key) ?? [];
    return { sign: minus ? -1 : 1, read: (item: Face<object>) => orderValue(valueOf(item, field), !!float) };
  });
  return (one: Face<object>, other: Face<object>): number => {
    for (const { sign, read } of criteria) {
      const [a, b] = [read(one), read(other)];
      if (a === null || b === null) {
        // Returned without `sign`, so empty values go last in descending order too.
        if (a !== b) return a === null ? 1 : -1;
        continue;
      }
      const order = compare(a, b);
      // Both 0 and NaN fall through to the next key.
      if (order) return order * sign;
    }
    return compare(other.created, one.created) || other.id - one.id;
  };
}

function orderValue(value: Value, asNumber: boolean): Value {
  // Emptiness is settled before the conversion, since `Number('')` would be 0 and sort among real
  // numbers.
  if (value === undefined || value === null || value === '') return null;
  if (!asNumber) return value;
  const number = Number(value);
  return Number.isNaN(number) ? null : number;
}
