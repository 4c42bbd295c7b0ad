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

test('each text that the app translates has its English', () => {
  const root = path.join(__dirname, '../../../src');
  const files = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter(
    (file) => /\.tsx?$/.test(file) && !/\.test\.|^test\//.test(file),
  );
  const texts = files.flatMap((file) =>
    Array.from(
      readFileSync(path.join(root, file), 'utf8').matchAll(/\b(?:t|toast|showToast)\(\s*'([^']*)'/g),
      ([, text]) => text!,
    ),
  );
  const english = translationsFor('en')!;
  expect(texts.length).toBeGreaterThan(0);
  expect(texts.filter((text) => /\p{Script=Han}/u.test(text) && !Object.hasOwn(english, text))).toEqual([]);
});
