/*
 * Checks the network log, the console log and their formatting together: what is kept, what is
 * masked and how it reads. Each test begins with log saving on and ends with both logs emptied and
 * saving off, because these are module state shared by all tests. The tables at the end fix the
 * exact text for each kind of value and the colour for each kind of line.
 */
import { clearLogs, disableSaveLog, enableSaveLog, getLogs, logEvents } from '#/kit/logs';

import { formatLogToObject, formatNetlogToObject, formatUnknown } from './logText';
import { addNetlog, clearNetlogs, getNetlogs, type NetlogEntry, updateNetlog } from './netlog';

const request = { url: 'http://server/qapi/a/b', method: 'POST', headers: {}, body: {} };
/**
 * The `!` holds while log saving is on; otherwise `addNetlog` returns undefined.
 */
const add = (changes: Partial<NetlogEntry> = {}) => addNetlog({ ...request, ...changes })!;

beforeEach(enableSaveLog);
afterEach(() => {
  clearNetlogs();
  clearLogs();
  disableSaveLog();
});

test('nothing is kept while log saving is off', () => {
  disableSaveLog();
  console.log('unseen');
  expect(add()).toBeUndefined();
  expect([...getNetlogs(), ...getLogs()]).toEqual([]);
});

test('the log keeps the last 50 exchanges, and one that left does not come back', () => {
  const first = add();
  for (let count = 0; count < 50; count++) add();
  // 51 entries were added, so the first has been shifted out. The update finds no position for it
  // and must not put it back; the ids left run from `first.id + 1` to `first.id + 50`.
  updateNetlog(first, { state: 'success' });

  expect(getNetlogs()).toHaveLength(50);
  expect(getNetlogs()[0]!.id).toBe(first.id + 1);
  expect(getNetlogs()[49]!.id).toBe(first.id + 50);
});

test('no secret can be read, whatever shows it', () => {
  // All secrets share one word, so a single search of the kept text finds a leak from the address,
  // the headers, the body or the reply.
  const entry = add({
    url: 'http://server/qapi/a/b?token=s3cret&filename=a.png',
    headers: { 'X-App-Token': 's3cret', 'X-App-Platform': 'zolapp' },
    body: { kwargs: { mobile: '13800000000', code: 's3cret', verification: 's3cret', password1: 's3cret' } },
  });
  updateNetlog(entry, {
    response: {
      installation: { installation_id: 'phone-1', siteuser_token: 's3cret' },
      stream: 'https://server/live?token=s3cret&quality=hd',
      object: [
        { _token: 's3cret', config: { OSSAccessKeyId: 's3cret', policy: 's3cret', signature: 's3cret' } },
      ],
    },
    responseHeaders: { 'x-app-need-refresh-token': 'true' },
  });
  console.log('reply', { wifi_pwd: 's3cret', list: [{ siteuser_token: 's3cret' }] });

  const kept = JSON.stringify(getNetlogs());
  expect(kept).not.toContain('s3cret');
  // The counterpart: masking must leave ordinary values readable, even under a header whose name
  // contains "token".
  for (const plain of [
    'a.png',
    '13800000000',
    'quality=hd',
    'phone-1',
    'zolapp',
    '"x-app-need-refresh-token":"true"',
  ]) {
    expect(kept).toContain(plain);
  }
  expect(formatLogToObject(getLogs()[0]!).text).not.toContain('s3cret');
});

test('long replies are formatted only when opened, and quickly', () => {
  const reads = { count: 0 };
  const long = Array.from({ length: 5000 }, (_, id) => ({
    id,
    // `JSON.stringify` calls `toJSON` when it comes to an object, so the counter shows whether
    // formatting has begun.
    toJSON() {
      reads.count++;
      return { id, text: 'x'.repeat(100) };
    },
  }));
  // Put together by hand rather than through `updateNetlog`, so the response holds the very
  // objects that count their reads.
  const entry: NetlogEntry = { ...add(), response: { objects: long } };

  expect(formatNetlogToObject(entry, false)).toMatchObject({ responseDisplay: '', color: '#333' });
  expect(reads.count).toBe(0);
  const { responseDisplay } = formatNetlogToObject(entry, true);
  expect(responseDisplay).toHaveLength(3000);
  // Formatting without a limit gives the reference: stopping early must not alter the first 3000
  // characters.
  expect(responseDisplay).toBe(formatUnknown(entry.response).slice(0, 3000));
});

test('console lines are kept while listeners are told once', () => {
  // The listener logs a line itself. That line is kept, but it must not call the listener again,
  // which would go on without end.
  const listener = jest.fn(() => console.log('from a listener'));
  const stop = logEvents.on('log', listener);
  console.warn('one');
  stop();

  expect(listener).toHaveBeenCalledTimes(1);
  expect(getLogs().map(({ level, args }) => [level, ...args])).toEqual([
    ['warn', 'one'],
    ['log', 'from a listener'],
  ]);
});

const cycle: Record<string, unknown> = { a: 1 };
// Makes JSON fail, which leads to the flat list of members.
cycle.self = cycle;
const ownList: unknown[] = [1];
ownList.push(ownList);

test.each([
  [null, 'null'],
  [true, 'true'],
  ['a"b', '"a"b"'],
  [new Date(Date.UTC(2027, 0, 2)), 'Date(2027-01-02T00:00:00.000Z)'],
  [new Date(NaN), 'Date(invalid)'],
  [new Error('broken'), 'Error(broken)'],
  [[1, 'a', [null]], 'Array(3)[1,"a",Array(1)[null]]'],
  [{ a: 1 }, 'JSON({\n  "a": 1\n})'],
  [cycle, 'Object({ a: 1, self: * })'],
  [ownList, 'Array(2)[1,*]'],
  [{ big: 1n }, 'JSON({\n  "big": "1"\n})'],
])('%p as text', (value, text) => {
  expect(formatUnknown(value)).toBe(text);
});

test.each([
  ['网络请求错误 fullUrl:', '#f00'],
  ['网络请求', '#00f'],
  ['上报统计数据: zolapp.view', '#999'],
  ['hello', '#333'],
])('the line %s has the colour %s', (text, color) => {
  // Built from local time, as `formatTime` reads local hours, so the expected text holds in
  // whatever time zone the test runs. The dates in the table above use UTC because they are
  // printed in UTC.
  const line = { id: 1, date: new Date(2027, 0, 2, 3, 4, 5, 7), level: 'log' as const, args: [text] };
  expect(formatLogToObject(line)).toEqual({ text: `03:04:05.007 [log] "${text}"`, color });
});
