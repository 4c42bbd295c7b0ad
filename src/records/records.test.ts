import {
  brokerHost,
  chinaDay,
  chinaTime,
  compareVersions,
  daysOf,
  getWeekdays,
  isOn,
  momentOf,
  monthsLater,
  monthsOf,
  translateArticle,
  translateLine,
  weekdayOf,
  windowLength,
} from './index';

it.each([
  [[1, 2, 3, 4, 5, 6, 7], '周一至周日'],
  [[6, 7], '周六至周日'],
  [[3], '周三至周三'],
  [[1, 2, 4], '周一 周二 周四'],
  [[], ''],
])('names the days %j "%s"', (week, text) => expect(getWeekdays(week)).toBe(text));

it.each([
  ['22:30', '06:10', { hours: 7, minutes: 40, isTomorrow: true }],
  ['06:30', '06:10', { hours: 23, minutes: 40, isTomorrow: true }],
  ['06:10', '06:30', { hours: 0, minutes: 20, isTomorrow: false }],
  ['08:00', '08:00', { hours: 0, minutes: 0, isTomorrow: false }],
])('measures the window from %s to %s', (startTime, endTime, length) =>
  expect(windowLength({ startTime, endTime })).toEqual(length),
);

it('reads a switch in all its forms', () => {
  expect([1, true, '1', 'true'].every(isOn)).toBe(true);
  expect([2, false, '2', 0, null, undefined, 'on'].some(isOn)).toBe(false);
});

it.each([
  ['V1.10.0', 'V1.9.3', 1],
  ['1.2.100', '1.2.100', 0],
  ['V2.0', 'V2.0.1', -1],
])('compares %s with %s', (one, other, sign) => {
  expect(Math.sign(compareVersions(one, other))).toBe(sign);
});

it.each([
  ['https://user:key@www.broker.test:8083/mqtt', 'broker.test'],
  ['wss://broker.test/mqtt', 'broker.test'],
  ['mqtt://broker.test:1883', 'broker.test'],
  ['broker.test', 'broker.test'],
  ['https://:8083', undefined],
  [undefined, undefined],
])('finds the broker in "%s"', (mqtt_base_url, host) => expect(brokerHost({ mqtt_base_url })).toBe(host));

it('tells days and times as in China', () => {
  const at = Date.UTC(2027, 0, 3, 16, 5);
  expect(chinaTime(at)).toBe('2027-01-04T00:05:00.000');
  expect([chinaDay(at), weekdayOf(chinaDay(at)), weekdayOf(chinaDay(at - 3_600_000))]).toEqual([
    '2027-01-04',
    1,
    7,
  ]);
  expect(momentOf(chinaTime(at))).toBe(at);
});

it('counts months across years, and their days', () => {
  expect([5, 1, 0, -1].map((count) => monthsLater('2025-02', -count))).toEqual([
    '2024-09',
    '2025-01',
    '2025-02',
    '2025-03',
  ]);
  expect(['2024-02', '2025-02', '2025-12'].map((month) => daysOf(month).at(-1))).toEqual([
    '2024-02-29',
    '2025-02-28',
    '2025-12-31',
  ]);
  expect(monthsOf(2025, '2024-01', '2025-03')).toEqual(['2025-01', '2025-02', '2025-03']);
  expect(monthsOf(2024, '2024-01', '2025-03')).toHaveLength(12);
});

test('lines of the server are translated word by word', () => {
  const words: Record<string, string> = { 宠物进食: 'Pet ate', 进食了: ' ate ', 克: ' g' };
  const translate = (line: string) => translateLine(line, (text) => words[text] ?? text);
  expect(translate('12:05 宠物进食 18克')).toBe('12:05 Pet ate 18 g');
  expect(translate('小橘进食了6克')).toBe('小橘 ate 6 g');
});

test('articles are translated text by text, whatever marks them', () => {
  const words: Record<string, string> = { '一周之后，': 'After a week, ', 称重: 'weigh', 注意: 'Mind' };
  const translate = (article: string) => translateArticle(article, (text) => words[text] ?? text);
  expect(translate('<p>一周之后，<b>称重</b></p><img src="/cdn/a.webp">小橘')).toBe(
    '<p>After a week, <b>weigh</b></p><img src="/cdn/a.webp">小橘',
  );
  expect(translate('{"type":"text","text":"注意"}')).toBe('{"type":"text","text":"Mind"}');
});
