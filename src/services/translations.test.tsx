import { act, render, screen } from '@testing-library/react';

import { fakeServer } from '#/test/fakeServer';

import { makeRequest } from './api';
import { getLang, GLOBAL_LOCALS, setInstallation } from './stored';
import type * as Translations from './translations';
import { setLang, useCtrans } from './translations';

function View() {
  const { t, lang } = useCtrans();
  return <p>{[lang, t('首页'), t('我的'), t('')].join('|')}</p>;
}

const tables: Record<string, object | undefined> = { en: { 首页: 'Home', 我的: '' }, ja: { 首页: 'ホーム' } };
let delays: Record<string, Promise<void>> = {};

beforeEach(async () => {
  delays = {};
  setInstallation({ installation_id: 'phone-1', company_id: 2001 });
  fakeServer({
    '/qapi/ctransitem/get_ctransitem_data': async ({ path }) => {
      const lang = path.split('lang=')[1]!;
      await delays[lang];
      const ctrans_data = tables[lang];
      return { body: { status: ctrans_data ? 'success' : 'error', ctrans_data } };
    },
  });
  await setLang();
});

test('every view shows the language chosen last', async () => {
  render(<View />);
  expect(screen.getByText('zh-cn|首页|我的|')).toBeTruthy();

  await act(() => setLang('en'));
  expect(screen.getByText('en|Home|我的|')).toBeTruthy();

  await act(() => setLang(''));
  expect(screen.getByText('zh-cn|首页|我的|')).toBeTruthy();
  expect(localStorage.getItem('sync:app.lang')).toBe('zh-cn');
});

test('a text has a translation for each of its senses, and for one of what it names', async () => {
  tables.fr = { 天: ' days', '天|1': ' day', 收藏: 'Favourites', '收藏|add': 'Favourite' };
  function Senses() {
    const { t } = useCtrans();
    return <p>{[`1${t('天', 1)}`, `2${t('天', 2)}`, t('收藏', 'add'), t('收藏', 'other')].join('|')}</p>;
  }
  render(<Senses />);
  expect(screen.getByText('1天|2天|收藏|收藏')).toBeTruthy();
  await act(() => setLang('fr'));
  expect(screen.getByText('1 day|2 days|Favourite|Favourites')).toBeTruthy();
});

/** A text as the next start of the app shows it before the server has answered. */
function afterRestart(text: string) {
  let shown = '';
  jest.isolateModules(() => {
    shown = jest.requireActual<typeof Translations>('./translations').translateNow(text);
  });
  return shown;
}

test('a start in the language of the last one begins with its table', async () => {
  await setLang('en');
  expect(afterRestart('首页')).toBe('Home');
  localStorage.setItem('sync:app.lang', 'ja');
  expect(afterRestart('首页')).toBe('首页');
});

test('a table that arrives late does not replace that of the language chosen since', async () => {
  let arrive = () => {};
  delays.en = new Promise((resolve) => (arrive = resolve));
  render(<View />);
  await act(async () => {
    const english = setLang('en');
    await setLang('ja');
    arrive();
    await english;
  });
  expect(screen.getByText('ja|ホーム|我的|')).toBeTruthy();
});

test('without a table the code changes and the texts stay', async () => {
  render(<View />);
  expect(await setLang('fr')).toBe('fr');
  expect(getLang()).toBe('fr');
  expect(screen.getByText('zh-cn|首页|我的|')).toBeTruthy();
});

test('a page that writes the global local changes the language of requests', async () => {
  GLOBAL_LOCALS.lang = 'cn';
  const requests = fakeServer({ '/qapi/': () => ({ body: {} }) });
  await makeRequest('get/a/b');
  expect(requests[0]!.headers['X-Quorvia-Lang']).toBe('cn');
});
