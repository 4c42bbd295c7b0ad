// Draws the pictures that ship with the app: `node scripts/draw-pictures.mjs`. They are committed.
import { Buffer } from 'node:buffer';
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { fileURLToPath } from 'node:url';
import sharp from 'sharp';

import {
  at,
  catHead,
  CREAM,
  DARK,
  ellipse,
  feeder,
  line,
  orange,
  rect,
  shape,
  sittingCat,
  YELLOW,
} from './drawing.mjs';

/**
 * Resolved from the script's own place, so that it can be started from any folder.
 */
const root = path.resolve(path.dirname(fileURLToPath(import.meta.url)), '..');
const images = path.join(root, 'assets/images');

/**
 * Width and height set both the view box and the size, so one unit of a drawing is one pixel at
 * natural size. The drawing goes in as it is, unescaped.
 */
const svg = (width, height, drawing) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${drawing}</svg>\n`;
/**
 * SVG applies the rightmost transform first: the drawing turns around its own 0, 0 and is then
 * moved to x, y. Positive degrees turn clockwise, as y grows downwards.
 */
const turned = (degrees, x, y, drawing) =>
  `<g transform="translate(${x} ${y}) rotate(${degrees})">${drawing}</g>`;

const SKIN = '#F7CBA4';
const KIBBLE = '#A6703F';

/** A paw print around 0, 0 that is 100 wide. */
const paw = (colour) =>
  shape('M0-8C22-8 36 14 34 28C32 42 16 42 0 38C-16 42-32 42-34 28C-36 14-22-8 0-8Z', colour) +
  [
    [-40, -8, -24],
    [-16, -32, -8],
    [16, -32, 8],
    [40, -8, 24],
  ]
    .map(([x, y, angle]) => turned(angle, x, y, ellipse(0, 0, 11, 16, colour)))
    .join('');

/** A bowl from the front, 240 wide, its upper edge at 0. */
const bowl = (inside = '') =>
  inside +
  shape('M-120 0H120L92 112Q88 126 72 126H-72Q-88 126-92 112Z', YELLOW) +
  rect(-128, -4, 256, 22, '#F2C03D', 11);

/**
 * Heaped towards the middle, with every second one lifted by 12: the heights are -4, -20, -12,
 * -28, -12, -20, -4. bowl() draws them before its front and rim, which hide their lower parts.
 */
const kibbles = [-84, -56, -28, 0, 28, 56, 84]
  .map((x, index) => ellipse(x, -4 - (index % 2) * 12 - (3 - Math.abs(index - 3)) * 4, 20, 15, KIBBLE))
  .join('');

/**
 * Its origin is the middle of the bowl's upper edge, not of the whole drawing. That is why it is
 * placed above the centre: at 58 in a square of 240, at 350 in one of 1024.
 */
const logo = bowl() + at(0, 66, 0.8, paw(DARK));

/** An open hand around 0, 0, its arm from below. */
const hand =
  rect(-34, 50, 68, 130, '#8FB8E8', 16) +
  rect(-26, 30, 52, 46, SKIN, 12) +
  ellipse(0, 6, 44, 46, SKIN) +
  [
    [-27, -28, -14, 62],
    [-9, -38, -4, 74],
    [10, -37, 5, 70],
    [28, -26, 15, 58],
  ]
    .map(([x, y, angle, length]) => turned(angle, x, y, rect(-9, -length / 2, 18, length, SKIN, 9)))
    .join('') +
  turned(-58, -44, 8, rect(-10, -32, 20, 54, SKIN, 10));

/**
 * The tip is at 0, 24 and both halves mirror each other around x = 0, so a change to one side
 * needs the same on the other.
 */
const heart = (colour) => shape('M0 24C-34 2-28-24-12-24Q-2-24 0-12Q2-24 12-24C28-24 34 2 0 24Z', colour);

/** A cat that sits on the floor, 200 below the middle of its head. */
const seatedCat =
  line('M70 178Q138 190 132 132', 24, orange.coat) +
  sittingCat(orange) +
  ellipse(-32, 196, 30, 16, orange.coat) +
  ellipse(32, 196, 30, 16, orange.coat) +
  line('M-32 190v10M32 190v10', 4, orange.stripes);

/**
 * The width goes in as a radius: 170 gives a shadow 340 wide. The colour's last two digits are its
 * opacity, about 7%. It has to come before whatever stands on it.
 */
const ground = (x, y, width) => ellipse(x, y, width, 14, '#00000012');

/**
 * The clip repeats the numbers of the phone's screen (204, 54, 198 by 412, corners of 24), so
 * change both together. It sits on a group around at(), because on the scaled group itself it
 * would be measured in the cat's units and shrink with it.
 */
const guideLive =
  ellipse(303, 262, 262, 214, CREAM) +
  ground(303, 486, 170) +
  rect(192, 40, 222, 440, DARK, 34) +
  rect(204, 54, 198, 412, '#DCE9F7', 24) +
  rect(204, 330, 198, 112, '#E3BF8E') +
  shape('M204 430H402V442Q402 466 378 466H228Q204 466 204 442Z', '#E3BF8E') +
  `<clipPath id="screen"><rect x="204" y="54" width="198" height="412" rx="24"/></clipPath>` +
  `<g clip-path="url(#screen)">${at(303, 268, 0.92, sittingCat(orange))}</g>` +
  rect(270, 66, 66, 10, DARK, 5) +
  ellipse(303, 424, 26, 26, YELLOW) +
  line('M303 412v12M295 420q0 12 8 12t8-12M303 434v5', 4) +
  at(478, 282, 1.05, turned(14, 0, 0, hand)) +
  line('M548 186q18 14 20 38M566 166q26 20 28 54', 7, YELLOW) +
  at(128, 150, 1.1, heart('#F7A6B8')) +
  at(92, 226, 0.7, heart('#FF9F5A'));

/**
 * Nine pairs, 56 apart, in the units of the strip, which is 520 wide: the first begins at 18, the
 * last ends at 466 + 28 = 494. They are no real holes but areas in the colour of the ground behind
 * the strip.
 */
const filmHoles = Array.from({ length: 9 }, (_, index) => index * 56 + 18)
  .map((x) => rect(x, 14, 28, 22, CREAM, 6) + rect(x, 264, 28, 22, CREAM, 6))
  .join('');

/** A cat in the middle of a leap to the right, around 0, 0. */
const leapingCat =
  line('M-150 20Q-214 0-206-62', 26, orange.coat) +
  line('M-120 44Q-168 78-196 72M-104 58Q-136 104-168 110', 32, orange.coat) +
  turned(
    -14,
    -40,
    14,
    ellipse(0, 0, 124, 66, orange.coat) + ellipse(6, 34, 84, 30, '#FFF', 'opacity=".55"'),
  ) +
  line('M-70-38l8 30M-40-48l8 30M-10-54l8 30', 11, orange.stripes) +
  line('M46 26Q110 50 156 22M34 46Q88 88 140 72', 30, orange.coat) +
  at(92, -56, 0.86, catHead(orange));

/**
 * The strip turns around its upper left corner at 44, 128, not around its middle. Over its length
 * of 520, -7 degrees lift the right end by about 63, so the upper right corner comes to about 560,
 * 65, still inside the picture.
 */
const guideVideos =
  ellipse(303, 262, 262, 214, CREAM) +
  ground(303, 486, 190) +
  turned(
    -7,
    44,
    128,
    rect(0, 0, 520, 300, DARK, 20) +
      filmHoles +
      rect(30, 50, 460, 200, '#DCE9F7', 12) +
      rect(30, 190, 460, 60, '#BFE0C6', 12),
  ) +
  at(330, 262, 1.12, leapingCat) +
  at(120, 96, 1, `${ellipse(0, 0, 40, 40, YELLOW)}${shape('M-12-18L20 0L-12 18Z', DARK)}`) +
  at(500, 420, 0.8, heart('#F7A6B8'));

/**
 * A stroke of 14 on a radius of 55 covers 48 to 62 and so ends exactly where the white disc does.
 * The circle names no centre, which SVG takes as 0, 0.
 */
const clock =
  ellipse(0, 0, 62, 62, '#FFFFFF') +
  `<circle r="55" fill="none" stroke="${YELLOW}" stroke-width="14"/>` +
  line('M0-28V2L20 14', 9) +
  ellipse(0, 2, 6, 6, DARK);

const pauseSign =
  ellipse(0, 0, 58, 58, '#637AFF') +
  rect(-24, -26, 16, 52, '#FFFFFF', 6) +
  rect(8, -26, 16, 52, '#FFFFFF', 6);

/**
 * The parts have different origins: feeder() is placed by its upper left corner, so its middle is
 * at 192 + 100 × 1.24 = 316, whereas clock, sign and cat go by a middle, and the bowl by the
 * middle of its edge.
 */
const guideFeeding =
  ellipse(303, 262, 262, 214, CREAM) +
  ground(303, 482, 210) +
  at(192, 108, 1.24, feeder()) +
  at(118, 178, 1, clock) +
  at(490, 178, 1, pauseSign) +
  at(124, 396, 0.62, bowl(kibbles)) +
  line('M180 214Q206 226 214 236M428 214Q404 226 396 236', 6, YELLOW) +
  at(492, 356, 0.62, seatedCat);

/**
 * The pins point right and the socket's openings are on its left, at about the same heights, so
 * that the two face each other when placed on one line.
 */
const plug =
  rect(-26, -22, 52, 44, DARK, 10) + rect(26, -15, 22, 9, '#999999', 3) + rect(26, 7, 22, 9, '#999999', 3);
const socket =
  rect(-28, -30, 56, 60, '#E8E8E8', 12) + rect(-16, -16, 10, 12, DARK, 3) + rect(-16, 6, 10, 12, DARK, 3);

/**
 * The cables come before plug and socket, which cover their ends. At a scale of 0.9 the pins end
 * at about 137 and the socket begins at about 241: that gap is the message. The last ellipse is
 * the cat's paw and has to lie over the plug.
 */
const noNetwork =
  ground(180, 352, 120) +
  at(180, 150, 0.98, seatedCat) +
  line('M8 386Q-4 330 52 330H74', 9) +
  at(94, 330, 0.9, plug) +
  line('M352 386Q364 330 306 330H290', 9, '#CCCCCC') +
  at(266, 330, 0.9, socket) +
  ellipse(92, 312, 22, 15, orange.coat);

/**
 * Painted from back to front: back and dark inside of the box, head, front, flaps, paws. The head
 * ends at about 184 + 82 × 0.98 = 264, just above the front's edge at 268. The paws come after the
 * front, or it would hide their lower halves.
 */
const emptyList =
  ground(240, 432, 170) +
  shape('M96 232H384V410Q384 428 366 428H114Q96 428 96 410Z', '#C98F5A') +
  rect(116, 232, 248, 60, '#8A5C34') +
  at(240, 184, 0.98, catHead(orange)) +
  shape('M96 268H384V410Q384 428 366 428H114Q96 428 96 410Z', '#E3B27C') +
  shape('M96 268L40 326L84 352L130 268Z', '#D39C63') +
  shape('M384 268L440 326L396 352L350 268Z', '#D39C63') +
  ellipse(176, 270, 27, 20, orange.coat) +
  ellipse(304, 270, 27, 20, orange.coat) +
  at(240, 352, 0.72, paw('#C98F5A'));

/**
 * The gradient reaches its second colour at half the height and keeps it from there on, so the
 * lower half is plain. The paw's colour brings its own opacity: 33 at its end is 20%, 22 about
 * 13%.
 */
const pageBackground = (top, pawColour) =>
  `<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset=".5" stop-color="#F8F8F8"/></linearGradient>` +
  `<rect width="320" height="693" fill="url(#g)"/>` +
  [
    [262, 58, 0.5, 18],
    [206, 128, 0.28, -14],
    [36, 112, 0.34, -24],
    [292, 190, 0.3, 30],
    [92, 36, 0.24, 10],
  ]
    .map(([x, y, scale, angle]) => turned(angle, x, y, at(0, 0, scale, paw(pawColour))))
    .join('');

/**
 * The keys are file names below assets/images, without the ending. Sizes leave room for what
 * sticks out: the feeder's shadow reaches from -4 to 204, which an offset of 5 brings to 1 to 209
 * in a width of 210.
 */
const illustrations = {
  logo: svg(240, 240, at(120, 58, 0.9, logo)),
  // It stands on white cards.
  feeder: svg(210, 315, at(5, 8, 1, feeder('#F1F3F6', '#D5DAE1'))),
  'page-background': svg(320, 693, pageBackground('#FFEFBF', '#FFD35533')),
  'page-background-private': svg(320, 693, pageBackground('#D5DEE9', '#8FA3BA22')),
  'no-network': svg(360, 396, noNetwork),
  'guide-live': svg(606, 524, guideLive),
  'guide-videos': svg(606, 524, guideVideos),
  'guide-feeding': svg(606, 524, guideFeeding),
  'empty-list': svg(480, 480, emptyList),
};

/** An icon of the library as an SVG file of its own. A filled one keeps its inner lines. */
function icon(name, { colour, fill, size = 24 }) {
  // Reads the package's built module as text, so both this path and the form expected below depend
  // on the installed version.
  const file = path.join(root, `node_modules/lucide-react-native/dist/esm/icons/${name}.mjs`);
  // Takes the object up to the first closing brace that begins a line; indented ones inside don't
  // end it. Without a match, destructuring null throws, which stops the script before it writes an
  // empty icon.
  const [, data] = readFileSync(file, 'utf8').match(/__iconData = (\{[\s\S]*?\n\});/);
  // The text is a JavaScript literal, not necessarily JSON, so it is evaluated. Its node is a list
  // of pairs of tag and attributes.
  const lines = new Function(`return ${data}`)()
    .node.map(([tag, attributes]) => {
      // The key is for React's lists and no attribute of SVG.
      const pairs = Object.entries(attributes).filter(([attribute]) => attribute !== 'key');
      // For example, ['path', { d: 'M5 12h14', key: 'a' }] becomes <path d="M5 12h14"/>. Names and
      // values are copied unchanged.
      return `<${tag} ${pairs.map(([attribute, value]) => `${attribute}="${value}"`).join(' ')}/>`;
    })
    .join('');
  // The same shapes once more, filled and without strokes, beneath the lines. With fill and stroke
  // in one pass, the area of a later shape could cover the lines of an earlier one.
  const areas = fill ? `<g fill="${fill}" stroke="none">${lines}</g>` : '';
  // The view box stays 24 whatever the size, so the stroke grows along: at 75 pixels it is 2 × 75
  // / 24 = 6.25 wide.
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" width="${size}" height="${size}" fill="none" ` +
    `stroke="${colour}" stroke-width="2" stroke-linecap="round" stroke-linejoin="round">${areas}${lines}</svg>\n`
  );
}

/**
 * File name, then the library's name for the icon and its colour. These get neither fill nor size
 * below, so they are outlines of 24 by 24.
 */
const iconFiles = {
  'system_share_svgs/wechat': ['message-circle', '#FFFFFF'],
  'system_share_svgs/moments': ['aperture', '#FFFFFF'],
  'system_share_svgs/favorites': ['bookmark', '#FFFFFF'],
  'system_share_svgs/copy-link': ['link', DARK],
  'system_share_svgs/browser': ['globe', DARK],
  'system_share_svgs/album': ['image-down', DARK],
  'system_share_svgs/more': ['ellipsis', DARK],
  'system_share_svgs/close': ['x', DARK],
  'video_player_img/pause': ['pause', '#FFFFFF'],
  'video_player_img/play-one': ['play', '#FFFFFF'],
  'video_player_img/volume-mute': ['volume-x', '#FFFFFF'],
  'video_player_img/volume-notice': ['volume-2', '#FFFFFF'],
  'video_player_img/speed': ['gauge', '#FFFFFF'],
  'video_player_img/off-screen': ['minimize', '#FFFFFF'],
  'video_player_img/full-screen': ['maximize', '#FFFFFF'],
  'video_player_img/replay-music': ['rotate-cw', '#FFFFFF'],
};

/**
 * Names may contain folders, which are made when needed. A file that exists is overwritten.
 */
function write(name, text) {
  const file = path.join(images, `${name}.svg`);
  mkdirSync(path.dirname(file), { recursive: true });
  writeFileSync(file, text);
}
for (const [name, text] of Object.entries(illustrations)) write(name, text);
for (const [name, [lucide, colour]] of Object.entries(iconFiles)) write(name, icon(lucide, { colour }));

/**
 * Answers sharp's promise, which the callers await one after the other. The pixels follow from the
 * SVG's own width and height.
 */
const bitmap = (name, drawing) =>
  sharp(Buffer.from(drawing))
    .png()
    .toFile(path.join(images, `${name}.png`));

// Launchers cut their icons to many shapes, but never into the middle two thirds.
await bitmap('launcher', svg(1024, 1024, rect(0, 0, 1024, 1024, '#FFFFFF') + at(512, 350, 2.6, logo)));
await bitmap('splash', svg(480, 480, at(240, 116, 1.8, logo)));
await bitmap('favicon', svg(48, 48, at(24, 12, 0.18, logo)));
// The position in this list becomes the number in the file name: house is 0, clapperboard 1,
// user-round 2. Another order would swap the pictures under the same names.
for (const [index, name] of ['house', 'clapperboard', 'user-round'].entries()) {
  await bitmap(`tabs/icon-${index}`, icon(name, { colour: '#616161', size: 75 }));
  await bitmap(`tabs/icon-selected-${index}`, icon(name, { colour: '#2B2B2B', fill: YELLOW, size: 75 }));
}
