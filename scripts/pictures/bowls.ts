/** Bowls, portions and plans. */
import {
  at,
  DARK,
  ellipse,
  KIBBLE,
  line,
  mirrored,
  rect,
  shape,
  svg,
  YELLOW,
} from '../../server/media/drawing';
import { iconAt } from '../../server/media/icon';
import { bowl, clock, ground, kibbles, SKIN } from '../../server/media/parts';
import { xiaoju } from '../../server/media/pets';

/**
 * The size scales each kibble but not the places: 0.8 gives radii of 16 and 12 at unchanged
 * distances.
 */
const grains = (places: readonly (readonly [x: number, y: number])[], colour = KIBBLE, size = 1) =>
  places.map(([x, y]) => ellipse(x, y, 20 * size, 15 * size, colour)).join('');

/** A few portions that lie in a bowl which is 240 wide. */
const halfFull =
  ellipse(0, 4, 112, 16, '#C9992A') +
  grains(
    [
      [-50, 4],
      [-14, 0],
      [24, 4],
      [54, 2],
      [6, 8],
      [-30, 10],
    ],
    KIBBLE,
    0.8,
  );

/**
 * Drawn in the bowl's units, beginning at 124 below its origin. It therefore needs the same
 * position and scale as the bowl, as in bowlPour, or the same group, as in plan-habit.
 */
const scale =
  rect(-104, 124, 208, 30, '#D5DAE1', 12) +
  rect(-26, 130, 52, 18, DARK, 6) +
  rect(-14, 136, 28, 5, '#58D092', 2);

/**
 * Upright around 0, 0, from -104 to 106, so that it can be tipped without wandering off.
 */
const bag =
  shape('M-62-90H62L74 92Q74 106 60 106H-60Q-74 106-74 92Z', '#FF9F5A') +
  rect(-66, -104, 132, 22, '#E88845', 6) +
  ellipse(0, 12, 44, 44, '#FFFFFF') +
  iconAt(0, 12, 2.4, 'bone', '#FF9F5A');

/**
 * The falling kibbles are in the picture's units, not the bowl's, so they don't move along with
 * it. The hand comes after the bag, to lie over it.
 */
const bowlPour =
  ground(200, 336, 150) +
  at(200, 186, 1, bowl(halfFull)) +
  at(200, 186, 1, scale) +
  grains([
    [212, 120],
    [190, 138],
    [214, 154],
    [198, 102],
    [222, 88],
  ]) +
  at(300, 72, 0.86, bag, -118) +
  at(
    352,
    62,
    1,
    ellipse(0, 0, 34, 28, SKIN) +
      line('M24-6L150-46', 50, '#8FB8E8') +
      line('M-20-8q-6 10 0 18M-4-14q-8 12 0 22', 4, '#E0AC82'),
  );

/**
 * One colour for everything, as the icon exists in dark and in white. At 0.34 a kibble is about 5
 * high to each side, so the lowest, at 19, just touches the rim at 24.
 */
const falling = (colour: string) =>
  grains(
    [
      [30, 14],
      [46, 7],
      [58, 19],
    ],
    colour,
    0.34,
  ) +
  shape('M12 28H74L66 50Q64 54 60 54H26Q22 54 20 50Z', colour) +
  rect(8, 24, 70, 7, colour, 3.5);

/**
 * Placed by its upper left corner. Of the nine keys only the lower right one, at 36, 58, is
 * yellow.
 */
const calculator =
  rect(0, 0, 54, 74, DARK, 9) +
  rect(8, 8, 38, 16, '#CFE6F7', 3) +
  [32, 45, 58]
    .flatMap((y) => [8, 22, 36].map((x) => rect(x, y, 10, 9, x === 36 && y === 58 ? YELLOW : '#FFFFFF', 2)))
    .join('');

/**
 * From back to front: tail, body, belly, head, brows, bowl. The flat ellipse is the bowl's empty
 * inside and precedes the bowl itself.
 */
const emptyBowl =
  ground(240, 424, 170) +
  line('M312 340Q392 356 380 292', 24, xiaoju.coat) +
  shape('M150 400Q142 240 240 226T330 400Z', xiaoju.coat) +
  ellipse(240, 350, 40, 48, '#FFF', 'opacity=".5"') +
  at(240, 178, 0.98, xiaoju.head()) +
  // A look that asks.
  at(240, 134, 1, mirrored(line('M24 0q16-12 30-4', 6, xiaoju.stripes))) +
  at(240, 350, 0.9, ellipse(0, 4, 112, 18, '#C9992A')) +
  at(240, 352, 0.9, bowl());

/**
 * Finished SVG texts by picture name. In stats-tip the white card begins only at 72, so that the
 * bowl, placed at 62, rises above its upper edge into the transparent strip.
 */
export const bowls: Record<string, string> = {
  'bowl-pour': svg(480, 360, at(12, 30, 0.94, bowlPour)),
  feed: svg(86, 56, falling(DARK)),
  'feed-white': svg(86, 56, falling('#FFFFFF')),
  'empty-bowl': svg(480, 480, emptyBowl),
  'plan-science': svg(120, 120, at(46, 62, 0.46, bag) + at(68, 44, 0.86, calculator)),
  'plan-habit': svg(120, 120, at(52, 60, 0.34, bowl(kibbles) + scale) + at(92, 28, 0.38, clock)),
  'stats-tip': svg(
    520,
    532,
    rect(0, 72, 520, 460, '#FFFFFF', 28) +
      // The page behind it would show between the kibbles.
      at(260, 62, 0.94, bowl(ellipse(0, 0, 84, 22, KIBBLE) + kibbles)),
  ),
};
