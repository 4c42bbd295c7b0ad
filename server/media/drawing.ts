/**
 * What all pictures are put together from, those of the app, of the demo records and of the feeders' cameras: flat areas
 * without outlines, yellow leading, dark for details. Each part returns a piece of SVG.
 */
export const DARK = '#181818';
/**
 * Also the default for what should stand out, such as the feeder's bowl; changing it recolours
 * pictures wherever it is imported.
 */
export const YELLOW = '#FFD355';
export const CREAM = '#FFF1C6';
export const PINK = '#F7A6B8';
export const KIBBLE = '#A6703F';

/**
 * `more` is put into the tag as it is, for further attributes such as an opacity. Nothing is
 * escaped in these helpers, so they expect values that are valid inside quotes.
 */
export const ellipse = (x: number, y: number, rx: number, ry: number, fill: string, more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;
export const shape = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`;
/**
 * Just a stroke: without `fill="none"` SVG would fill the area a bent line encloses with black.
 */
export const line = (d: string, width = 5, colour = DARK) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}"/>`;
/** Moves a drawing there; `scale` may differ for width and height, `angle` turns it clockwise. */
export const at = (
  x: number,
  y: number,
  scale: number | readonly [number, number],
  drawing: string,
  angle = 0,
) =>
  `<g transform="translate(${x} ${y})${angle ? ` rotate(${angle})` : ''} scale(${[scale].flat().join(' ')})">${drawing}</g>`;
/**
 * Calls `draw` for the left side, -1, and the right, 1. Unlike `mirrored` it lets a part stay
 * unmirrored: the glint in the eyes is moved by +3 on both sides, so the light falls from one
 * direction.
 */
export const both = (draw: (side: -1 | 1) => string) => draw(-1) + draw(1);
/** The drawing and its mirror image. */
export const mirrored = (drawing: string) => drawing + at(0, 0, [-1, 1], drawing);

/**
 * The size counts both as units and as pixels, so one unit is one pixel and a drawing in other
 * units has to be scaled with `at`. The last argument is the upper left corner of the view; one
 * around 0, 0 would need negative numbers there.
 */
export const svg = (width: number, height: number, drawing: string, [x, y] = [0, 0]) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${width} ${height}" width="${width}" height="${height}">${drawing}</svg>\n`;

export type Eyes = 'open' | 'shut' | 'shining';

/** Eyes in a head around 0, 0 that is 200 wide. */
function eyesOf(look: Eyes, y: number, iris?: string): string {
  // Shut and shining eyes are settled before `iris` is looked at, so they are the same for each
  // breed.
  if (look === 'shut') return mirrored(line(`M24 ${y - 4}q12 11 24 0`, 6));
  if (look === 'shining')
    return mirrored(ellipse(36, y - 8, 11, 13, '#FFFFFF') + ellipse(36, y - 8, 4, 9, '#8C8C8C'));
  // The iris needs a narrower pupil, 7 instead of 9 wide, to leave a coloured ring around it.
  if (iris)
    return both(
      (side) =>
        ellipse(side * 36, y - 8, 14, 15, iris) +
        ellipse(side * 36, y - 8, 7, 12, DARK) +
        ellipse(side * 36 + 3, y - 13, 3, 4, '#FFF'),
    );
  return both(
    (side) => ellipse(side * 36, y - 8, 9, 12, DARK) + ellipse(side * 36 + 3, y - 12, 3, 4, '#FFF'),
  );
}

/**
 * Two strokes that start at the same point below the nose and curl outwards. `y` shifts them
 * together with a nose that sits higher.
 */
const mouth = (y: number) => line(`M0 ${y + 30}q-4 14-18 12M0 ${y + 30}q4 14 18 12`, 4);

export interface Cat {
  coat: string;
  /** Inside of the ears. */
  inner?: string;
  stripes?: string;
  /** Colour of the eyes; black without one. */
  iris?: string;
  /**
   * Upright ears of normal size without one.
   */
  ears?: 'folded' | 'curled' | 'large' | 'small';
  /**
   * That of the coat without one.
   */
  earColour?: string;
  /** A darker middle of the face. */
  mask?: string;
  /** Patches over the left and the right eye. */
  patches?: readonly [left: string, right: string];
  /**
   * White without one, and not drawn at all beneath a `mask`.
   */
  muzzle?: string;
  isLongHaired?: boolean;
  isFlatFaced?: boolean;
  isBare?: boolean;
}

/**
 * The default of `earColour` reads `coat`, so `coat` has to stay before it in the list. Shapes are
 * given for the right ear and mirrored for the left.
 */
function catEars({ coat, inner = PINK, ears, earColour = coat }: Cat): string {
  // Has no `inner` part, as a folded ear covers its inside.
  if (ears === 'folded') return mirrored(shape('M30-74Q40-104 78-92Q102-80 94-44Q70-66 30-74Z', earColour));
  if (ears === 'curled')
    return mirrored(
      shape('M22-68Q54-128 100-118Q82-104 92-34Z', earColour) +
        shape('M46-70Q66-104 84-106Q74-92 78-56Z', inner),
    );
  // One ear serves three sizes. Scaling works from the middle of the head, so the small ear is
  // also moved 14 outwards and the large one 6: the tip at -112 goes to about -135 when large and
  // -104 when small.
  const ear = shape('M88-20L84-112Q80-120 70-112L18-72Z', earColour) + shape('M76-50L73-94L42-68Z', inner);
  if (ears === 'large') return mirrored(at(6, 4, 1.24, ear));
  if (ears === 'small') return mirrored(at(14, -14, 0.8, ear));
  return mirrored(ear);
}

/**
 * Layers from back to front: the ears and the long fur come before the head, which hides where
 * they begin; patches and mask lie on the coat, and eyes, nose and mouth come last so that no
 * marking covers them.
 */
export function catHead(cat: Cat, eyes: Eyes = 'open'): string {
  const { coat, stripes, mask, patches, muzzle = '#FFF', iris, isLongHaired, isFlatFaced, isBare } = cat;
  // A flat face has its nose and mouth 10 higher, closer to the eyes, which stay where they are.
  const nose = isFlatFaced ? -10 : 0;
  return (
    catEars(cat) +
    (isLongHaired ? mirrored(shape('M60-50L106-14L98 6L116 26L96 40L98 62L60 74Z', coat)) : '') +
    ellipse(0, 0, 98, isFlatFaced ? 78 : 82, coat) +
    (patches ? shape('M-97-8Q-84-78-14-80Q-8-30-40 14Q-74 30-97-8Z', patches[0]) : '') +
    (patches ? shape('M97-8Q84-78 26-78Q8-34 34 6Q70 30 97-8Z', patches[1]) : '') +
    (mask ? ellipse(0, 18, 62, 54, mask, 'opacity=".85"') : '') +
    (mask ? '' : ellipse(0, 34, 44, 30, muzzle, 'opacity=".75"')) +
    (isBare
      ? line('M-40-52q40 16 80 0M-30-66q30 12 60 0M-72 26q10 10 8 24M72 26q-10 10-8 24', 4, '#D39A8C')
      : '') +
    (stripes
      ? line('M0-78v26M-24-74l4 22M24-74l-4 22M-94 4h22M94 4h-22M-88 26l20-4M88 26l-20-4', 8, stripes)
      : '') +
    eyesOf(eyes, 0, iris) +
    ellipse(0, 22 + nose, 10, 7, mask ? DARK : '#F7A6B8') +
    mouth(nose)
  );
}

export interface Dog {
  coat: string;
  /** Colour of the ears. */
  ears: string;
  /** Colour of the eyes; black without one. */
  iris?: string;
  /**
   * Around the eye on the right of the picture; without one it takes the colour of the coat and
   * can't be seen.
   */
  patch?: string;
  /**
   * Hanging ears without one.
   */
  earShape?: 'pointed' | 'tipped' | 'long' | 'round';
  /**
   * White without one; a beard takes this colour too.
   */
  muzzle?: string;
  /** Spots above the eyes. */
  brows?: string;
  /** A light stripe from the forehead to the nose. */
  blaze?: string;
  isCurly?: boolean;
  isFlatFaced?: boolean;
  hasBeard?: boolean;
  tongue?: boolean;
}

/**
 * The right ear of each shape. `hanging` is added to the names a dog may have, as it stands for a
 * missing `earShape` and can't be asked for.
 */
const EARS: Record<NonNullable<Dog['earShape']> | 'hanging', string> = {
  hanging: 'M60-74Q122-70 112 12Q106 46 84 34Q66 12 56-46Z',
  long: 'M58-66Q116-66 116 40Q112 92 86 84Q62 50 58-40Z',
  pointed: 'M18-70L70-130Q82-134 86-120L88-22Z',
  tipped: 'M22-72Q46-124 74-112L110-66Q98-52 84-58L80-26Z',
  round: 'M30-66Q46-112 86-100Q112-84 96-38Z',
};

/**
 * Six circles along half a sine wave: the outer ones lie at -58, the third at about -79, so they
 * follow the top of the head.
 */
const curls = (colour: string) =>
  [-72, -44, -14, 16, 46, 74]
    .map((x, index) => ellipse(x, -58 - 22 * Math.sin((index / 5) * Math.PI), 26, 26, colour))
    .join('');

/**
 * Built up like `catHead`, with two differences in order: hanging, long and tipped ears are
 * painted over the head, and curls come before them so that the ears of a poodle lie on top of its
 * wool.
 */
export function dogHead(dog: Dog, eyes: Eyes = 'open'): string {
  const {
    coat,
    ears,
    patch = coat,
    iris,
    earShape,
    muzzle = '#FFF',
    brows,
    blaze,
    isCurly,
    isFlatFaced,
    hasBeard,
  } = dog;
  const ear = shape(EARS[earShape ?? 'hanging'], ears);
  // These two shapes rise from behind the head and are painted before it; the others fall over its
  // sides and are painted after it.
  const stands = earShape === 'pointed' || earShape === 'round';
  return (
    (stands
      ? mirrored(ear + (earShape === 'pointed' ? shape('M38-70L72-108L76-44Z', PINK, 'opacity=".6"') : ''))
      : '') +
    ellipse(0, -4, 84, 86, coat) +
    ellipse(36, -22, 32, 38, patch) +
    (blaze ? shape('M-10-88Q0-92 10-88Q12-30 30 20H-30Q-12-30-10-88Z', blaze) : '') +
    (isCurly ? curls(coat) : '') +
    (stands ? '' : mirrored(ear)) +
    (hasBeard ? shape('M-50 30Q-62 92-30 88Q-22 106 0 100Q22 106 30 88Q62 92 50 30Z', muzzle) : '') +
    ellipse(0, isFlatFaced ? 30 : 38, isFlatFaced ? 54 : 46, 36, muzzle, 'opacity=".8"') +
    (brows ? mirrored(ellipse(34, -34, 11, 7, brows)) : '') +
    eyesOf(eyes, 4, iris) +
    (dog.tongue ? shape('M-11 46H11V62Q11 74 0 74T-11 62Z', '#F07F93') : '') +
    ellipse(0, isFlatFaced ? 16 : 26, 13, 9, DARK) +
    mouth(isFlatFaced ? -4 : 4)
  );
}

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
  [60, 78, 96, 114, 132].map((x, index) => ellipse(x, 238 - (index % 2) * 4, 11, 8, KIBBLE)).join('');
