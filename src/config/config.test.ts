/*
 * Tests the stored server root, the page titles and the header choice. The root test loads the
 * configuration twice, to show that a changed root outlives the module that set it.
 */
import type * as App from './app';
import { getHeaderStylesByRouteName, getTitleByRouteName, pageKeys, webPages } from './pages';

/** The configuration as the next start of the app reads it. */
function restart() {
  let app!: typeof App;
  // An isolated registry evaluates the module anew, so its top-level constants are read from the
  // store again.
  jest.isolateModules(() => (app = jest.requireActual<typeof App>('./app')));
  return app;
}

test('a changed root holds for requests and socket alike, also after a restart', () => {
  const before = restart();
  expect(before.asyncGetRootUrl()).toBe('http://localhost');
  before.asyncSetRootUrl('https://other.example');

  for (const { appConfigBase, asyncGetRootUrl, getBaseUrl } of [before, restart()]) {
    expect(asyncGetRootUrl()).toBe('https://other.example');
    expect(appConfigBase.rootUrl).toBe('https://other.example');
    expect(getBaseUrl()).toMatch(/^https:\/\/other\.example\/zolapp\/\d+\/$/);
  }
});

// A null override counts as none, an unknown key ignores overrides, and "constructor" must not
// find the member that every plain object inherits.
test.each([
  ['app_kestrino-live', undefined, '互动页面'],
  ['app_kestrino-live', { 'app_kestrino-live': '直播' }, '直播'],
  ['app_kestrino-live', { 'app_kestrino-live': null }, '互动页面'],
  ['debug', { debug: '关于' }, 'debug'],
  ['constructor', undefined, 'constructor'],
  ['', undefined, 'default-name'],
])('the title of %j with %j', (key, overrides, title) => {
  expect(getTitleByRouteName(key, overrides)).toBe(title);
});

test('web pages, and they alone, get the stack header', () => {
  const withHeader = pageKeys.filter((key) => getHeaderStylesByRouteName(key).headerShown);
  // `pageKeys` is sorted, so the expected list is too; the copy keeps `webPages` itself in order.
  expect(withHeader).toEqual([...webPages].sort());
});
