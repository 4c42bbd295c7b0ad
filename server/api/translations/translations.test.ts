import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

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
