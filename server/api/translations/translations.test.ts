import { filesOf } from '.';

test('each text is translated once, in one file', () => {
  const sources = filesOf('en').flatMap((texts) => Object.keys(texts));
  expect(sources.filter((source, index) => sources.indexOf(source) !== index)).toEqual([]);
});
