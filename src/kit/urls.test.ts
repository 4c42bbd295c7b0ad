import { buildParamsString, buildUrl, generateUUID, getUrlParams } from './urls';

test('a query leaves out what is empty, and is read back', () => {
  const query = buildParamsString({ a: 0, b: '', c: null, d: false, e: '中 &=' });
  expect(query).toBe('a=0&d=false&e=%E4%B8%AD%20%26%3D');
  expect(getUrlParams(`x?${query}`)).toEqual({ a: '0', d: 'false', e: '中 &=' });
});

test.each([
  ['x?a=1&&b&c=%E4%B8%AD', { a: '1', b: '', c: '中' }],
  ['a=b=c&a=d=e', { a: 'd' }],
  ['?', {}],
])('the parameters of %s', (text, params) => {
  expect(getUrlParams(text)).toEqual(params);
});

test('an address without parameters stays as it is', () => {
  expect(buildUrl({ url: 'x', params: {} })).toBe('x');
  expect(buildUrl({ url: 'x', params: { a: 1 } })).toBe('x?a=1');
});

test('ids have their prefix and 24 hexadecimal digits', () => {
  expect(generateUUID()).toMatch(/^id_[0-9a-f]{24}$/);
  expect(generateUUID('')).toMatch(/^[0-9a-f]{24}$/);
  expect(generateUUID()).not.toBe(generateUUID());
});
