// Draws the pictures that the demo records point to: `node server/media/draw.mjs`. They are committed, since the
// server needs no drawing tool then.
import { Buffer } from 'node:buffer';
import { mkdirSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

import {
  DARK,
  YELLOW,
  CREAM,
  ellipse,
  shape,
  line,
  rect,
  at,
  catHead,
  dogHead,
  orange,
  white,
  cream,
  brown,
  sittingCat,
  sittingDog,
  feeder,
} from '../../scripts/drawing.mjs';

/**
 * Found from this module's own address, as an ES module has no `__dirname`; the script may thus be
 * started from any directory. drawPictures.ts writes to the same folder, so a name that both have,
 * such as `blank.png`, holds what ran last.
 */
const folder = path.join(path.dirname(fileURLToPath(import.meta.url)), 'pictures');

/**
 * Drawn in units of 300 but rendered at 600 pixels. The body reaches from 200 down to 380 and is
 * cut off by the lower edge, which makes a bust of it; the head comes last to cover the neck.
 */
const pet = (background, body, head) =>
  `<svg viewBox="0 0 300 300" width="600" height="600" xmlns="http://www.w3.org/2000/svg">` +
  rect(0, 0, 300, 300, background) +
  ellipse(150, 290, 100, 90, body) +
  ellipse(150, 262, 44, 40, '#FFF', 'opacity=".6"') +
  at(150, 150, 0.95, head) +
  `</svg>`;

/**
 * Painted from back to front: long hair has to come before the shoulders and the face, while the
 * fringe comes after the face, and the glasses after the eyes they surround.
 */
const person = ({ background, hair, top, long = false, glasses = false }) =>
  `<svg viewBox="0 0 300 300" width="300" height="300" xmlns="http://www.w3.org/2000/svg">` +
  rect(0, 0, 300, 300, background) +
  (long ? shape('M78 140Q74 52 150 52T222 140L230 236H70Z', hair) : '') +
  shape('M46 300Q50 222 118 214H182Q250 222 254 300Z', top) +
  shape('M130 180h40v36q-20 18-40 0Z', '#EDB98F') +
  ellipse(150, 138, 56, 62, '#F7CBA4') +
  shape(
    long
      ? 'M92 136Q88 66 150 64T208 136Q196 96 160 92Q132 116 92 136Z'
      : 'M92 128Q84 60 150 60T208 128Q200 98 182 92Q140 104 108 94Q98 104 92 128Z',
    hair,
  ) +
  ellipse(130, 144, 5, 6, DARK) +
  ellipse(170, 144, 5, 6, DARK) +
  (glasses
    ? `<g fill="none" stroke="${DARK}" stroke-width="4"><circle cx="130" cy="144" r="17"/><circle cx="170" cy="144" r="17"/><path d="M147 144h6"/></g>`
    : '') +
  line('M136 172q14 11 28 0', 4, '#B8664A') +
  `</svg>`;

const silhouette =
  `<svg viewBox="0 0 300 300" width="300" height="300" xmlns="http://www.w3.org/2000/svg">` +
  rect(0, 0, 300, 300, '#F0F0F0') +
  ellipse(150, 118, 50, 54, '#CCCCCC') +
  shape('M44 300Q50 196 150 196T256 300Z', '#CCCCCC') +
  `</svg>`;

/**
 * The half unit in the height is meant: twice 279 by 346.5 gives exactly 558 by 693 pixels, so
 * nothing is stretched.
 */
const model = (tower, shade) =>
  `<svg viewBox="0 0 279 346.5" width="558" height="693" xmlns="http://www.w3.org/2000/svg">` +
  at(40, 22, 1, feeder(tower, shade)) +
  `</svg>`;

/** What a feeder's camera saw last: a room, the bowl at its foot, and who is there. */
const room = ({ wall, floor, furniture, guest }) =>
  `<svg viewBox="0 0 640 480" width="640" height="480" xmlns="http://www.w3.org/2000/svg">` +
  rect(0, 0, 640, 330, wall) +
  rect(0, 318, 640, 12, '#FFFFFF88') +
  rect(0, 330, 640, 150, floor) +
  furniture +
  guest +
  shape('M220 440H420L396 480H244Z', YELLOW) +
  ellipse(320, 440, 100, 20, '#E5B93C') +
  [262, 286, 310, 334, 358, 380]
    .map((x, index) => ellipse(x, 440 - (index % 2) * 6, 14, 9, '#A6703F'))
    .join('') +
  `</svg>`;

/**
 * Furniture is placed in the 640 by 480 units of `room`, so pieces are combined by simply joining
 * their strings, the later one in front.
 */
const sunnyWindow =
  rect(70, 50, 170, 190, '#FFFFFF', 8) + rect(82, 62, 70, 166, '#CFE6F7') + rect(158, 62, 70, 166, '#CFE6F7');
const sofa =
  rect(400, 190, 240, 130, '#8FB8E8', 26) +
  rect(380, 250, 270, 90, '#7AA5D8', 22) +
  ellipse(470, 236, 34, 30, YELLOW);
/**
 * Five books on each of three shelves. A book that starts 6 lower is also 6 shorter, so the feet
 * stay in line: the third on the second shelf starts at 180, is 46 high and ends at 226, just
 * where its shelf does.
 */
const bookshelf =
  rect(60, 60, 200, 270, '#C98F5A', 6) +
  [84, 172, 260].map((y) => rect(74, y - 12, 172, 66, '#9E6B3D')).join('') +
  [84, 172, 260]
    .flatMap((y, row) =>
      ['#8FB8E8', YELLOW, '#F7A6B8', CREAM, '#FF9F5A'].map((colour, index) =>
        rect(84 + index * 30 + (row % 2) * 8, y - 4 + (index % 3) * 6, 20, 58 - (index % 3) * 6, colour, 2),
      ),
    )
    .join('');
const armchair = rect(430, 160, 170, 180, '#FF9F5A', 34) + rect(410, 260, 210, 90, '#E88845', 24);
const plant =
  rect(90, 270, 70, 70, '#E8E8E8', 10) +
  ['M125 272Q60 220 80 150Q130 190 125 272', 'M125 272Q190 210 176 130Q118 180 125 272']
    .map((d) => shape(d, '#7DBB8A'))
    .join('');

/**
 * File names and their SVG. The ending decides the format when they are written.
 */
const pictures = {
  'blank.png': silhouette,
  'member-xiaoman.webp': person({ background: CREAM, hair: '#4A3428', top: YELLOW, long: true }),
  'member-zhou.webp': person({ background: '#DCE9F7', hair: '#2B2B2B', top: '#4A5A73', glasses: true }),
  'member-xiaolin.webp': person({ background: '#FBE1E6', hair: '#6B4630', top: '#7DBB8A' }),
  'pet-xiaoju.webp': pet(CREAM, orange.coat, catHead(orange)),
  'pet-nuomi.webp': pet('#DCE9F7', white.coat, catHead(white)),
  'pet-wangcai.webp': pet('#E4F1E6', brown.coat, dogHead(brown)),
  'pet-doudou.webp': pet('#FBE1E6', cream.coat, dogHead(cream)),
  'model-kso01.webp': model('#FFFFFF', '#E8E8E8'),
  'model-kso02.webp': model('#E3EDF9', '#B9CFE9'),
  'model-kso03.webp': model('#FDE6EA', '#F3BFCB'),
  'camera-living.webp': room({
    wall: '#FBF3DF',
    floor: '#E3BF8E',
    furniture: sunnyWindow + sofa,
    guest: at(320, 236, 1, sittingCat(orange)),
  }),
  'camera-study.webp': room({
    wall: '#E7EDE4',
    floor: '#C9A27A',
    furniture: bookshelf + armchair,
    guest: at(338, 240, 0.95, sittingCat(white)),
  }),
  'camera-grandma.webp': room({
    wall: '#F7E4DA',
    floor: '#B98A66',
    furniture: plant + armchair,
    guest: at(318, 232, 1, sittingDog(cream)),
  }),
};

// Has to come before the loop, as writing a file doesn't create its folder; `recursive` also keeps
// an existing folder from being an error.
mkdirSync(folder, { recursive: true });
// One after the other. If a picture fails, the script stops there and the files written before it
// stay.
for (const [name, drawing] of Object.entries(pictures)) {
  const bitmap = sharp(Buffer.from(drawing));
  // A palette holds 256 colours at most, which is plenty for the flat greys of the silhouette and
  // keeps the file small.
  await (name.endsWith('.png') ? bitmap.png({ palette: true }) : bitmap.webp({ quality: 85 })).toFile(
    path.join(folder, name),
  );
}
