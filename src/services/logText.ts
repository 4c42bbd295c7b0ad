/*
 * Turns logged values and network entries into the texts and colours of the debug console.
 * `formatUnknown` picks a form by type and hands lists to `formatList` and other objects to
 * `formatRecord`, which tries JSON first and falls back to a flat list of members. A limit travels
 * down with the value so that work on long data can stop early; the callers then cut the text to
 * its exact length.
 */
import { type LogLine } from '#/kit/logs';
import { maskField } from '#/kit/secrets';

import { type NetlogEntry } from './netlog';

/** Longer texts would hold up the debug console, and nobody reads them there. */
const MAX_LENGTH = 3000;

const pad = (value: number, length = 2) => String(value).padStart(length, '0');

const formatTime = (date: Date) =>
  `${[date.getHours(), date.getMinutes(), date.getSeconds()].map((part) => pad(part)).join(':')}.${pad(date.getMilliseconds(), 3)}`;

/**
 * These need no quotes. `String` also takes a symbol, which a template literal would throw on.
 */
const isSimple = (value: unknown) =>
  value === null ||
  value === undefined ||
  ['number', 'boolean', 'function', 'bigint', 'symbol'].includes(typeof value);

/**
 * JSON of which only the first `limit` characters are right: once they are reached, the rest is left out unread.
 * Throws for a record that holds itself.
 */
function toJson(value: object, limit: number): string {
  // A running estimate from names and string lengths, leaving out quotes and indentation. Other
  // values count as 1.
  let length = 0;
  return JSON.stringify(
    value,
    (name, member: unknown) => {
      // For undefined, `JSON.stringify` drops the member of an object but writes null in a list,
      // so the text past the limit no longer shows the real value.
      if (length > limit) return undefined;
      const shown = maskField(name, member);
      length += name.length + (typeof shown === 'string' ? shown.length : 1);
      // `JSON.stringify` throws on a bigint, so 1n is written as "1".
      return typeof shown === 'bigint' ? String(shown) : shown;
    },
    2,
  );
}

function formatMember(name: string, value: unknown): string {
  const shown = maskField(name, value);
  // Lists and records become `*` instead of being followed, which is what ends a record that holds
  // itself.
  const isShort =
    isSimple(shown) || typeof shown === 'string' || shown instanceof Date || shown instanceof Error;
  return `${name}: ${isShort ? formatUnknown(shown) : '*'}`;
}

function formatRecord(value: object, limit: number): string {
  try {
    return `JSON(${toJson(value, limit)})`;
  } catch {
    // Reached when JSON fails, for instance on a cycle: a record with `a: 1` and itself as `self`
    // gives `Object({ a: 1, self: * })`.
    const members = Object.entries(value).map(([name, member]) => formatMember(name, member));
    return members.length ? `Object({ ${members.join(', ')} })` : '[invalid object]';
  }
}

function formatList(list: unknown[], limit: number, holders: unknown[]): string {
  const items: string[] = [];
  let length = 0;
  for (const item of list) {
    if (length > limit) break;
    // `holders` are the lists around this item. One that contains itself would recurse without
    // end, so `[1, itself]` becomes `Array(2)[1,*]`.
    const text = holders.includes(item) ? '*' : formatUnknown(item, limit, holders);
    items.push(text);
    length += text.length;
  }
  return `Array(${list.length})[${items.join(',')}]`;
}

/** Any logged value as text, secrets masked. Only the first `limit` characters can be relied on. */
export function formatUnknown(value: unknown, limit = Infinity, holders: unknown[] = []): string {
  if (value === undefined) return 'null';
  if (isSimple(value)) return String(value);
  if (typeof value === 'string') return `"${value}"`;
  // `toISOString` throws for an invalid date, hence the check before it.
  if (value instanceof Date)
    return `Date(${Number.isNaN(value.getTime()) ? 'invalid' : value.toISOString()})`;
  if (value instanceof Error) return `Error(${value.message})`;
  // A new array for each level: a list that stands twice side by side is written out both times,
  // and just a list inside itself is starred.
  if (Array.isArray(value)) return formatList(value, limit, [...holders, value]);
  return formatRecord(value as object, limit);
}

const cut = (value: unknown) => formatUnknown(value, MAX_LENGTH).slice(0, MAX_LENGTH);

export function formatLog({ date, level, args }: LogLine): string {
  // The limit holds for each argument by itself, so the joined line has to be cut once more.
  const values = args.map((value) => formatUnknown(value, MAX_LENGTH)).join(' ');
  return `${formatTime(date)} [${level}] ${values}`.slice(0, MAX_LENGTH);
}

/**
 * The first match wins, so the longer '网络请求错误' must stand before '网络请求', which it contains.
 */
const lineColors: [string, string][] = [
  ['事件执行错误', '#f00'],
  ['表达式执行错误', '#f00'],
  ['网络请求错误', '#f00'],
  ['Error', '#f00'],
  [':error', '#f00'],
  ['上报统计数据', '#999'],
  ['网络请求', '#00f'],
];

export function formatLogToObject(line: LogLine): { text: string; color: string } {
  const text = formatLog(line);
  return { text, color: lineColors.find(([part]) => text.includes(part))?.[1] ?? '#333' };
}

const stateColors = { pending: '#333', success: '#4CAF50', error: '#f00' };

/** The texts of the details are made only for an entry that stands open. */
export function formatNetlogToObject(entry: NetlogEntry, isExpanded: boolean) {
  const shown = (format: () => string) => (isExpanded ? format() : '');
  return {
    color: stateColors[entry.state],
    dateDisplay: formatTime(entry.date),
    headersDisplay: shown(() => formatUnknown(entry.headers)),
    bodyDisplay: shown(() => cut(entry.body)),
    responseDisplay: shown(() => cut(entry.response)),
    responseHeadersDisplay: shown(() => cut(entry.responseHeaders)),
  };
}
