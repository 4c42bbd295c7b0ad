/**
 * What the app's pictures are put together from, packaged ones and those of the demo records alike: flat areas without
 * outlines, yellow leading, dark for details. Each part answers a piece of SVG.
 */
export const DARK = '#181818';
export const YELLOW = '#FFD355';
export const CREAM = '#FFF1C6';

/**
 * Placed by its middle, with radii, so it is twice as wide and high as the numbers say. Further
 * attributes go in as raw text, such as opacity=".5".
 */
export const ellipse = (x, y, rx, ry, fill, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;
export const shape = (d, fill, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
/**
 * Without fill="none", SVG would fill the open path with black. The round ends reach half the
 * width beyond the path's points.
 */
export const line = (d, width = 5, colour = DARK) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round"/>`;
/**
 * Placed by its upper left corner, unlike ellipse(). One radius serves both directions, and half
 * the height gives round ends: 17 for a height of 34.
 */
export const rect = (x, y, width, height, fill, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;
/**
 * Scales around the drawing's own 0, 0 and then moves, so x and y count in the units outside.
 * Strokes scale, too: a width of 4 becomes 2 at 0.5.
 */
export const at = (x, y, scale, drawing) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

/** Eyes and nose, in a head around 0, 0 that is 200 wide. */
export const face = (y = 0) =>
  ellipse(-36, y - 8, 9, 12, DARK) +
  ellipse(36, y - 8, 9, 12, DARK) +
  ellipse(-33, y - 12, 3, 4, '#FFF') +
  ellipse(39, y - 12, 3, 4, '#FFF') +
  ellipse(0, y + 22, 10, 7, '#F7A6B8') +
  line(`M0 ${y + 30}q-4 14-18 12M0 ${y + 30}q4 14 18 12`, 4);

/**
 * The ears come first, so that the skull covers their lower ends, and the face last, above the
 * stripes. A coat without stripes gets none. The head reaches from -120 at the ears to 82 at the
 * chin.
 */
export const catHead = ({ coat, inner = '#F7A6B8', stripes }) =>
  shape('M-88-20L-84-112Q-80-120-70-112L-18-72Z', coat) +
  shape('M88-20L84-112Q80-120 70-112L18-72Z', coat) +
  shape('M-76-50L-73-94L-42-68Z', inner) +
  shape('M76-50L73-94L42-68Z', inner) +
  ellipse(0, 0, 98, 82, coat) +
  ellipse(0, 34, 44, 30, '#FFF', 'opacity=".75"') +
  (stripes
    ? line('M0-78v26M-24-74l4 22M24-74l-4 22M-94 4h22M94 4h-22M-88 26l20-4M88 26l-20-4', 8, stripes)
    : '') +
  face();

/**
 * Here the ears hang over the skull and are drawn after it. The patch lies around the right eye
 * and vanishes in the coat's colour if none is given. face(4) puts the pink nose at 26, where the
 * larger dark one then covers it.
 */
export const dogHead = ({ coat, ears, patch = coat }) =>
  ellipse(0, -4, 84, 86, coat) +
  ellipse(36, -22, 32, 38, patch) +
  shape('M-60-74Q-122-70-112 12Q-106 46-84 34Q-66 12-56-46Z', ears) +
  shape('M60-74Q122-70 112 12Q106 46 84 34Q66 12 56-46Z', ears) +
  ellipse(0, 38, 46, 36, '#FFF', 'opacity=".8"') +
  face(4) +
  ellipse(0, 26, 13, 9, DARK);

/**
 * The keys are the parameters of catHead(), and for the dogs below those of dogHead(); what a coat
 * leaves out falls back to the defaults there.
 */
export const orange = { coat: '#F2A65A', stripes: '#D98535' };
export const white = { coat: '#FFFDF7', inner: '#F7C9D3' };

export const cream = { coat: '#E0B07A', ears: '#B98A5E' };
export const brown = { coat: '#B98A5E', ears: '#7E5A3A', patch: '#9C7148' };

/**
 * Takes the whole coat, of which the body uses one colour. The origin stays the middle of the
 * head; the floor is at 200. T derives the right shoulder's control point from the left one, so
 * changing the left changes both.
 */
export const sittingCat = (coat) =>
  shape('M-90 200Q-100 60 0 40T90 200Z', coat.coat) +
  ellipse(0, 160, 40, 50, '#FFF', 'opacity=".5"') +
  catHead(coat);
export const sittingDog = (coat) =>
  shape('M-90 210Q-94 60 0 50T90 210Z', coat.coat) +
  ellipse(0, 170, 38, 50, '#FFF', 'opacity=".5"') +
  dogHead(coat);

/** The feeder from the front, 200 wide and 300 high. */
export const feeder = (tower = '#FFFFFF', shade = '#E8E8E8') =>
  ellipse(100, 292, 104, 12, '#00000018') +
  rect(30, 10, 140, 220, tower, 30) +
  rect(30, 10, 140, 34, shade, 17) +
  ellipse(100, 92, 27, 27, DARK) +
  ellipse(100, 92, 12, 12, '#3B4A5A') +
  ellipse(92, 84, 5, 5, '#FFF') +
  rect(74, 152, 52, 30, shade, 10) +
  shape('M22 224H178L190 270Q190 288 170 288H30Q10 288 10 270Z', shade) +
  shape('M36 238H164L152 272Q148 280 138 280H62Q52 280 48 272Z', YELLOW) +
  [60, 78, 96, 114, 132].map((x, index) => ellipse(x, 238 - (index % 2) * 4, 11, 8, '#A6703F')).join('');
