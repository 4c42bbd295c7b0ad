// Writes src/records/pinyinInitials.ts: by which letter of pinyin each Chinese character is found. Needs a Node.js with full
// ICU, as all official builds are; the table is committed, so that nobody else does.
import { writeFileSync } from 'node:fs';
import path from 'node:path';

const FIRST = 0x4e00;
const LAST = 0x9fa5;
const LINE = 100;

const letters = 'ABCDEFGHJKLMNOPQRSTWXYZ';
/** The first character of each letter, as ICU sorts them. */
const firstCharacters = [...'吖丷嚓咑妸发旮哈丌咔垃呣拏噢妑七呥仨他屲夕丫帀'];
/** Rare forms, and characters with which names begin in their other reading: 长毛, 重庆, 藏獒. */
const exceptions = { 丂: 'Y', 丆: 'M', 长: 'C', 長: 'C', 重: 'C', 藏: 'Z' };

const { compare } = new Intl.Collator('zh-u-co-pinyin');
const initialOf = (character) =>
  exceptions[character] ?? letters[firstCharacters.findLastIndex((first) => compare(character, first) >= 0)];

const table = Array.from({ length: LAST - FIRST + 1 }, (_, index) =>
  initialOf(String.fromCharCode(FIRST + index)),
);
const lines = Array.from({ length: Math.ceil(table.length / LINE) }, (_, index) =>
  table.slice(index * LINE, (index + 1) * LINE).join(''),
);
writeFileSync(
  path.join(import.meta.dirname, '../src/records/pinyinInitials.ts'),
  `/** For each character from U+4E00 on; made by scripts/make-initials.mjs. */
export const pinyinInitials = \`
${lines.join('\n')}
\`.replaceAll('\\n', '');
`,
);
