import { readdirSync, readFileSync } from 'node:fs';
import path from 'node:path';

type Texts = Readonly<Record<string, string>>;

/** The files of a language, each with a feature's texts by their Chinese source. */
function filesOf(lang: string): Texts[] {
  const folder = path.join(__dirname, lang);
  return readdirSync(folder).map(
    (file) => JSON.parse(readFileSync(path.join(folder, file), 'utf8')) as Texts,
  );
}

/** Without a prototype: somebody may be called "constructor". */
const english = Object.assign(Object.create(null), ...filesOf('en')) as Texts;
const tables = new Map([['en', english]]);

/** Translations by source text. The source language, Chinese, has none. */
export const translationsFor = (lang: string) => tables.get(lang.toLowerCase());
