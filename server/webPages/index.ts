/*
 * Turns a page's key and raw query string into a title and HTML, running the page's draw function
 * and translating its texts for the caller.
 */
import { translateLine } from '#/records';

import { translationsFor } from '../api/translations';
import { type Caller } from '../base/registry';
import { toHtml } from './blocks';
import { pages } from './pages';

/** The content of a web page for whoever opens it, if there is such a page. */
export function webPage(
  key: string,
  query: string,
  caller: Caller,
): { title?: string; html: string } | undefined {
  // A key such as "constructor" would otherwise find an inherited function and call it as a page.
  const draw = Object.hasOwn(pages, key) ? pages[key]! : undefined;
  if (!draw) return undefined;
  const texts = translationsFor(caller.lang);
  const known = (text: string) => texts?.[text] ?? text;
  const translate = (text: string) => texts?.[text] ?? translateLine(text, known);
  const { title, blocks } = draw({ caller, query: Object.fromEntries(new URLSearchParams(query)) });
  return { title: title && translate(title), html: toHtml(blocks, translate) };
}
