import { QINIU_URL } from '#/config/app';

import { clock, dateformat, filters, getScreenInfo, htmlToText, priceformat, qiniu } from './formatters';

const scaled = (w: number, h: number) =>
  `?imageMogr2/auto-orient/thumbnail/!${w}x${h}r|imageView2/1/w/${w}/h/${h}/format/webp`;

test.each([
  ['', 'e,60,60', ''],
  ['https://cdn/a.png', 'e,60,60', 'https://cdn/a.png'],
  ['file:///a.png', 'e,60,60', 'file:///a.png'],
  ['u/1.png', null, `${QINIU_URL}u/1.png`],
  ['u/1.png', 'e,60', `${QINIU_URL}u/1.png`],
  ['u/1.png', 'e,60,60', `${QINIU_URL}u/1.png${scaled(60, 60)}`],
  ['u/1.png', 'ex,60,40', `${QINIU_URL}u/1.png${scaled(60, 40)}`],
  ['u/1.png', 'f,300,300', `${QINIU_URL}u/1.png`],
  ['u/1.png', 'w,10,10', `${QINIU_URL}u/1.png`],
  ['u/1.png', 'wh,50,40', `${QINIU_URL}u/1.png?imageView2/1/w/50/h/40/format/webp`],
  ['u/1.png', 'd,5,6', `${QINIU_URL}u/1.png?imageMogr2/auto-orient/thumbnail/5x6!/interlace/1/format/webp`],
  ['u/1.png', 'c,5,6', `${QINIU_URL}crop/1/FFFFFF/5x6/u/1.png`],
  ['u/1.mp4', 'v,5,6', `${QINIU_URL}u/1.mp4?vframe/jpg/offset/0/w/5/h/6`],
  ['u/1.png', 'r,raw/text,0', `${QINIU_URL}u/1.png?raw/text/format/webp`],
])('the picture %j in the mode %j', (key, mode, address) => {
  expect(qiniu(key, mode)).toBe(address);
});

describe('pictures of object stores', () => {
  const stored = (provider: string) => `oss://${provider}/u/1.png?protocol=https&domain=store.example`;
  const fill = '?imageMogr2/thumbnail/!60x60r|imageMogr2/crop/60x60/gravity/center';

  test('a public store is asked directly, any other through the server', () => {
    expect(qiniu(stored('cos_public'), 'e,60,60')).toBe(`https://store.example/u/1.png${fill}`);
    const redirect = `http://localhost/qapi/oss/get_public_url?uri=${encodeURIComponent(stored('cos'))}`;
    expect(qiniu(stored('cos'), 'ex,60,60')).toBe(redirect);
    expect(qiniu(stored('cos'), 'e,60,60')).toBe(`${redirect}&params=${encodeURIComponent(fill)}`);
  });

  test('an unknown store is an error', () => {
    expect(() => qiniu(stored('constructor'))).toThrow('不支持的 oss provider: constructor');
  });
});

test.each([
  ['2022-09-10T11:22:33.444', null, null, '2022-09-10 11:22'],
  ['2022-09-10T11:22:33.444', 'date', undefined, '2022-09-10'],
  ['2022-09-10T11:22:33.444', 'datetimeseconds', undefined, '2022-09-10 11:22:33'],
  ['2022-09-10T11:22:33.444', 'monthday', undefined, '09-10'],
  ['2022-09-10T11:22:33.444', 'url', undefined, '2022-09-10-11:22:33'],
  ['2022-09-10T01:02:03', 'list', undefined, [2022, 9, 10, 1, 2, 3]],
  ['2022-09-10T11:22:33.444', 'unknown', undefined, '2022-09-10T11:22:33.444'],
  ['2022-12-31T16:30:00.000Z', 'datetime', 'UTC+0', '2023-01-01 00:30'],
  ['2022-12-31T16:30:00', 'datetime', 'UTC+0', '2023-01-01 00:30'],
  ['2022-09-10', 'date', undefined, '2022-09-10'],
  ['今天', 'datetime', undefined, '今天'],
  ['今天', 'datetime', 'UTC+0', '今天'],
  ['', 'datetime', undefined, ''],
])('%j as %j in %j', (value, format, zone, text) => {
  expect(dateformat(value, format, zone)).toEqual(text);
});

test.each([
  ['2027-01-01T08:00:30', '2027-01-01 08:00'],
  ['2027-01-01T08:00:05', '刚刚'],
  ['2027-01-01T07:59:01.900', '刚刚'],
  ['2027-01-01T07:01:00', '59分钟前'],
  ['2026-12-31T09:00:00', '23小时前'],
  ['2026-12-26T08:00:00', '6天前'],
  ['2026-12-25T08:00:00', '2026-12-25 08:00'],
])('at eight in the morning in China, %s was %s', (value, text) => {
  jest.useFakeTimers({ now: Date.parse('2027-01-01T00:00:00Z') });
  expect(dateformat(value, 'recent')).toBe(text);
  jest.useRealTimers();
});

test.each([
  [undefined, undefined, '0.00'],
  [1999, 'cnyint', '¥ 19.99'],
  ['1999', 'int', '19.99'],
  [1.005, 'float', '1.00'],
  [0.125, 'cnyfloat', '¥ 0.13'],
  [5, 'other', 5],
])('the price %j as %j', (value, mode, text) => {
  expect(priceformat(value, mode)).toBe(text);
});

test('HTML loses its tags, scripts and styles', () => {
  const html = '<style>p{}</style><p class="a">猫&nbsp;&amp;&amp;nbsp;狗</p><SCRIPT>1<2</SCRIPT>!';
  expect(htmlToText(html)).toBe('猫&&nbsp;狗!');
});

test('a template is filled by path', () => {
  const data = { order: { items: [{ sn: 42, name: 'a' }] } };
  expect(filters.formatByTemplate('No. ${order.items[0].sn}${order.owner.name} ${}', data)).toBe(
    'No. 42 ${}',
  );
  expect(filters.formatByTemplate('${order}${order.items[0].name.length}${toString}', data)).toBe('');
  expect(filters.formatByTemplate('No. ${sn}', null)).toBe('');
});

test('the header height leaves out the status bar', () => {
  expect(getScreenInfo().defaultHeaderHeight).toBe(56);
});

test.each([
  [59, '00:59'],
  ['75', '01:15'],
  [3599.9, '59:59'],
  [3725, '01:02:05'],
  [undefined, '00:00'],
])('%s seconds read %s', (seconds, text) => expect(clock(seconds)).toBe(text));
