/** Pictures of the feeding pages. */
import { at, CREAM, DARK, ellipse, KIBBLE, line, rect, shape, svg, YELLOW } from '../../server/media/drawing';
import { bowl, ground, hand, kibbles } from '../../server/media/parts';

const spout =
  rect(60, -40, 360, 150, '#F1F3F6', 34) +
  ellipse(240, 22, 32, 32, DARK) +
  ellipse(240, 22, 14, 14, '#3B4A5A') +
  ellipse(231, 13, 6, 6, '#FFF') +
  shape('M168 96H312L288 150H192Z', '#D5DAE1');

const falling = [
  [218, 206],
  [256, 214],
  [234, 236],
  [212, 262],
  [264, 258],
  [240, 278],
]
  .map(([x, y], index) => at(x!, y!, 1, ellipse(0, 0, 15, 11, KIBBLE), index * 35))
  .join('');

/** The feeder drops a portion into the half-empty bowl on its scale. */
const bowlRefill =
  `<clipPath id="c"><circle cx="240" cy="240" r="226"/></clipPath>` +
  ellipse(240, 240, 226, 226, CREAM) +
  `<g clip-path="url(#c)">${at(0, 34, 1, spout)}</g>` +
  falling +
  ground(240, 432, 150) +
  rect(146, 412, 188, 22, '#D5DAE1', 11) +
  at(240, 316, 1, bowl(at(0, 4, 0.82, kibbles)));

/** Its tip points at the value below it. */
const rulerCursor = shape('M2 8Q2 2 8 2H16Q22 2 22 8V36L12 56L2 36Z', YELLOW);

const ticks = Array.from({ length: 11 }, (_, index) =>
  line(`M${34 + index * 30} 18v${index % 5 ? 20 : 38}`, 4, '#FFFFFF'),
).join('');

/** A hand draws a ruler along; it lies on a dark layer. */
const buffetTip =
  ticks +
  line('M96 100H40M58 82L40 100L58 118M272 100H328M310 82L328 100L310 118', 7, YELLOW) +
  at(184, 92, 0.52, hand);

export const feeding: Record<string, string> = {
  'bowl-refill': svg(480, 480, bowlRefill),
  'ruler-cursor': svg(24, 58, rulerCursor),
  'buffet-tip': svg(368, 152, buffetTip),
};
