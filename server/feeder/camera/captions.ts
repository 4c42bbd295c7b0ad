import { rect } from '../../media/drawing';

/**
 * Figures of ten by sixteen. They are drawn rather than written, since the machine that the server runs on may have no
 * font.
 */
const GLYPHS: Record<string, string> = {
  0: 'M5 1C1 1 1 15 5 15S9 1 5 1Z',
  1: 'M2 4L6 1V15',
  2: 'M1 4.5C1 0 9 0 9 5C9 9 1 11 1 15H9',
  3: 'M1 3C3 0 9 0 9 4.5C9 8 4 8 4 8C4 8 9 8 9 11.5C9 16 2 16 1 13',
  4: 'M7.5 15V1L1 11H10',
  5: 'M9 1H2L1.5 7C4 5 9 6 9 10.5C9 16 2 16 1 13',
  6: 'M8 1C3 3 1 7 1 11C1 16 9 16 9 10.5C9 6 2 6 1 10',
  7: 'M1 1H9L4 15',
  8: 'M5 1C1 1 1 7.5 5 7.5S9 1 5 1ZM5 7.5C0 7.5 0 15 5 15S10 7.5 5 7.5Z',
  9: 'M2 15C7 13 9 9 9 5C9 0 1 0 1 5.5C1 10 8 10 9 6',
  ':': 'M5 5V5.1M5 12V12.1',
  '-': 'M2 8H8',
  '+': 'M1.5 8H8.5M5 4.5V11.5',
  P: 'M1 15V1H5C10 1 10 8.5 5 8.5H1',
  '♪': 'M3.5 11C0 11 0 15 3 15S5 13 5 12V2L10 1V10M8 9.5C4.5 9.5 4.5 13.5 7.5 13.5S10 11.5 10 10',
  g: 'M8 10C8 5 1 5 1 10S8 15 8 10M8 6.5V15C8 19 3 19 1.5 17.5',
};
const WIDTH = 13.5;

/** Short lines in dark pills side by side, the first one's upper left corner at x, y; `size` is that of the figures. */
export function captions(texts: readonly string[], x: number, y: number, size: number): string {
  let left = x;
  return texts
    .map((text) => {
      const { drawing, width } = pill(text, left, y, size);
      left += width + size / 2;
      return drawing;
    })
    .join('');
}

function pill(text: string, x: number, y: number, size: number): { drawing: string; width: number } {
  const scale = size / 16;
  const glyphs = [...text]
    .map((char, index) => `<path transform="translate(${index * WIDTH} 0)" d="${GLYPHS[char] ?? ''}"/>`)
    .join('');
  const width = (text.length * WIDTH - 3.5) * scale + size * 1.1;
  const drawing =
    `<g opacity=".5">${rect(x, y, width, size * 1.8, '#181818', size * 0.9)}</g>` +
    `<g transform="translate(${x + size * 0.55} ${y + size * 0.4}) scale(${scale})" fill="none" stroke="#FFFFFF" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${glyphs}</g>`;
  return { drawing, width };
}
