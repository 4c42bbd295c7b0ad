import { existsSync } from 'node:fs';
import path from 'node:path';

import { type Page } from '@playwright/test';

/** Holds the bundled gallery. */
export const folder = path.resolve(__dirname, '../../dist/gallery');

/**
 * Opens a part of the gallery, on a server when it needs one. Returns how to read the events that it has printed, the first
 * one first.
 */
export async function open(page: Page, part: string, root = 'http://gallery.test') {
  await page.route(`${root}/app/**`, (route) => {
    const file = path.join(folder, new URL(route.request().url()).pathname.replace('/app/', ''));
    return route.fulfill({
      path: path.extname(file) && existsSync(file) ? file : path.join(folder, 'index.html'),
    });
  });
  await page.goto(`${root}/app/?${part}`);
  const log = page.getByTestId('log');
  await log.waitFor();
  return async () => (await log.innerText()).split('\n').filter(Boolean).reverse();
}
