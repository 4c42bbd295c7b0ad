/*
 * Feeds links to screensOf and compares the routes it returns, bottom first, as pairs of name and
 * parameters.
 */
import { screensOf } from './links';

const opened = (link: string) => screensOf(link).routes.map(({ name, params }) => [name, params]);
const ROOT = ['Root', undefined];

// A query that can't be decoded is dropped while its page still opens; a name inherited by
// objects, such as toString, is no page.
it.each([
  ['/', [ROOT]],
  ['/two', [ROOT]],
  ['/modal', [ROOT, ['Modal', undefined]]],
  ['/app_kestrino-live?uuid=a%20b&mode', [ROOT, ['app_kestrino-live', { uuid: 'a b', mode: '' }]]],
  ['app_kestrino-live/', [ROOT, ['app_kestrino-live', undefined]]],
  ['/app_kestrino-live?uuid=%E0%A4%A', [ROOT, ['app_kestrino-live', undefined]]],
  // Tabs have no link of their own.
  ['/app_kestrino-index', [ROOT, ['NotFound', undefined]]],
  ['/app_kestrino-live/more', [ROOT, ['NotFound', undefined]]],
  ['/toString', [ROOT, ['NotFound', undefined]]],
])('%s', (link, screens) => {
  expect(opened(link)).toEqual(screens);
});
