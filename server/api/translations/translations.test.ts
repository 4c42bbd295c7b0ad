import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

import { translationsFor } from '.';

test('each text is translated once, in one file', () => {
  const folder = path.join(__dirname, 'en');
  const sources = readdirSync(folder).flatMap((file) =>
    // From the file's own text: a parser keeps the last of two equal names and tells nobody.
    Array.from(
      readFileSync(path.join(folder, file), 'utf8').matchAll(/^ {2}("[^"]+"): /gm),
      ([, name]) => name,
    ),
  );
  expect(sources.length).toBeGreaterThan(0);
  expect(sources.filter((source, index) => sources.indexOf(source) !== index)).toEqual([]);
});

const root = path.join(__dirname, '../../..');
const isChinese = (text: string) => /\p{Script=Han}/u.test(text);

test.each([
  // What it translates by a function; texts in tables are on their own.
  { folder: 'src', texts: /\b(?:t|toast|showToast)\(\s*'([^']*)'/g },
  // All.
  { folder: 'server/bench/page', texts: /['`]([^'`\n]*)['`]/g },
])('each text of $folder has its English', ({ folder, texts }) => {
  const english = translationsFor('en')!;
  const sources = readdirSync(path.join(root, folder), { recursive: true, encoding: 'utf8' })
    .filter((file) => /\.tsx?$/.test(file) && !/\.test\.|^test\//.test(file))
    .flatMap((file) =>
      Array.from(readFileSync(path.join(root, folder, file), 'utf8').matchAll(texts), ([, text]) => text!),
    )
    .filter(isChinese);
  expect(sources.length).toBeGreaterThan(0);
  expect(sources.filter((text) => !Object.hasOwn(english, text))).toEqual([]);
});
