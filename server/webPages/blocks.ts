import { type PageSlug, pageKey } from '#/config/pages';

import { escapeHtml } from '../base/escapeHtml';

/** What a control of a web page sends to the app. */
interface Message {
  action: string;
  params: object;
}

export interface Row {
  label: string;
  hint?: string;
  value?: string;
  /** Its address. */
  image?: string;
  /** Makes the row a button. */
  sends?: Message;
}

/** What web pages are made of. Texts are Chinese, and translated where they are known. */
export type Block =
  | { heading: string }
  | { text: string }
  /** The one thing that a page without content says. */
  | { empty: string }
  | { rows: Row[] }
  /** `done` tells that it has worked. */
  | { button: string; sends: Message; done?: string }
  /** Narrows the rows of the page down to those that hold what is typed. */
  | { search: string }
  /** Ready markup of the server's own. */
  | { html: string };

/** Opens another page of the app by its whole key. */
export const opensKey = (path: string, query?: object): Message => ({
  action: 'bridge:navigate',
  params: { path, query },
});
export const opens = (slug: PageSlug, query?: object) => opensKey(pageKey(slug), query);

const sendAttribute = (message: Message) => `data-send="${escapeHtml(JSON.stringify(message))}"`;

export function toHtml(blocks: readonly Block[], translate: (text: string) => string): string {
  const t = (text: string) => escapeHtml(translate(text));

  function row({ label, hint, value, image, sends }: Row): string {
    const content = [
      image && `<img src="${escapeHtml(image)}" alt="">`,
      `<span>${t(label)}${hint ? `<small>${t(hint)}</small>` : ''}</span>`,
      value && `<span class="value">${t(value)}</span>`,
    ];
    const inside = content.filter(Boolean).join('');
    return sends
      ? `<button class="row" ${sendAttribute(sends)}>${inside}</button>`
      : `<div class="row">${inside}</div>`;
  }

  function draw(block: Block): string {
    if ('heading' in block) return `<h1>${t(block.heading)}</h1>`;
    if ('text' in block) return `<p>${t(block.text)}</p>`;
    if ('empty' in block) return `<p class="empty">${t(block.empty)}</p>`;
    if ('rows' in block) return `<div class="card">${block.rows.map(row).join('')}</div>`;
    if ('search' in block)
      return `<input type="search" placeholder="${t(block.search)}" aria-label="${t(block.search)}">`;
    if ('html' in block) return block.html;
    const done = block.done ? ` data-done="${t(block.done)}"` : '';
    return `<button class="pill" ${sendAttribute(block.sends)}${done}>${t(block.button)}</button>`;
  }
  return blocks.map(draw).join('');
}
