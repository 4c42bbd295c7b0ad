import { getBaseUrl } from '#/config/app';
import { PAGE_BUNDLE } from '#/config/pageBundle';
import { buildParamsString } from '#/kit/urls';
import { getQstoreStateSync } from '#/services/stored';

import { getAllGlobalLocals } from './globalLocals';
import { pageRuntime } from './pageRuntime';
import { BASE_TEMPLATE, placeholders } from './template';

/** A value in a script: nothing in it can end the text, the script or its element. */
const inScript = (value: unknown) =>
  `JSON.parse(decodeURIComponent("${encodeURIComponent(JSON.stringify(value))}"))`;

const texts = new Map<string, { html: string }>();

/** The text of a page, but for what is known only when it shows. */
export function buildPage(pageKey = 'default-home'): { html: string } {
  const { slides, version } = PAGE_BUNDLE;
  const built = texts.get(pageKey) ?? {
    html:
      BASE_TEMPLATE.replace(placeholders.pageClass, 'zolapp-android')
        .replace(
          placeholders.pageBundle,
          () => `window.PAGE_BUNDLE=${inScript({ slides: { [pageKey]: slides[pageKey] }, version })};`,
        )
        .replace(placeholders.debugScript, '') + pageRuntime,
  };
  texts.set(pageKey, built);
  return built;
}

export interface PageSource {
  html: string;
  baseUrl: string;
}

/** An address holds only texts: records and lists go as JSON. */
const textsOf = (query: object) =>
  Object.fromEntries(
    Object.entries(query).map(([name, value]: [string, unknown]) => [
      name,
      value && typeof value === 'object' ? JSON.stringify(value) : value,
    ]),
  );

/** A page as its frame loads it now. */
export function pageSource(pageKey: string, query: object, appHeaders: object): PageSource {
  const params = buildParamsString(textsOf(query));
  const data = { appHeaders, qstoreState: getQstoreStateSync(), globalLocals: getAllGlobalLocals() };
  const runtime = [
    // By the hash alone it would be one more step for the browser's back button, when the page comes after a tap.
    `;location.replace(location.href.split("#")[0]+${inScript(`#/${pageKey}${params && `?${params}`}`)})`,
    `window.ZOLAPP_RUNTIME_DATA=${inScript(data)}`,
    'window.D=window.QSTORE_STATE=Object.assign(window.QSTORE_STATE||{},ZOLAPP_RUNTIME_DATA.qstoreState)',
    'D.screen="mobile";',
  ].join(';');
  return {
    html: buildPage(pageKey).html.replace(placeholders.bridgeRuntime, () => runtime),
    baseUrl: getBaseUrl(),
  };
}
