import { getIsSaveLog, logEvents } from '#/kit/logs';
import { maskSecrets, maskSent, maskUrl } from '#/kit/secrets';

/** One exchange with the server, as the debug console shows it: no secret in it can be read. */
export interface NetlogEntry {
  id: number;
  date: Date;
  url: string;
  method: string;
  headers: Record<string, string>;
  body: unknown;
  state: 'pending' | 'success' | 'error';
  /** Milliseconds. */
  took: number;
  /** HTTP status; 0 while pending, -1 without an answer. */
  status: number;
  response?: unknown;
  responseHeaders?: Record<string, string>;
}

const MAX_ENTRIES = 50;

let lastId = 0;
let entries: NetlogEntry[] = [];

const notify = (log?: NetlogEntry) => logEvents.emit('network', { log, logs: entries });

/** The exchanges, oldest first. */
export const getNetlogs = () => entries;

/** Nothing while log saving is off. */
export function addNetlog(
  request: Pick<NetlogEntry, 'url' | 'method' | 'headers' | 'body'>,
): NetlogEntry | undefined {
  if (!getIsSaveLog()) return undefined;
  const entry: NetlogEntry = {
    ...maskSent(request),
    url: maskUrl(request.url),
    id: ++lastId,
    date: new Date(),
    state: 'pending',
    took: 0,
    status: 0,
  };
  entries.push(entry);
  if (entries.length > MAX_ENTRIES) entries.shift();
  notify(entry);
  return entry;
}

/** Ignored for an entry that has left the log meanwhile. */
export function updateNetlog(entry: NetlogEntry, changes: Partial<NetlogEntry>): void {
  const position = entries.findIndex(({ id }) => id === entry.id);
  const updated = { ...(entries[position] ?? entry), ...maskSecrets(changes) };
  if (position >= 0) entries[position] = updated;
  notify(updated);
}

export function clearNetlogs(): void {
  entries = [];
  notify();
}
