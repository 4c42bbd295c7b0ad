/** Setting a feeder up, and looking after it. */
import {
  at,
  both,
  CREAM,
  DARK,
  ellipse,
  feeder,
  line,
  rect,
  shape,
  svg,
  YELLOW,
} from '../../server/media/drawing';
import { iconAt } from '../../server/media/icon';
import { bowl, ground, SKIN } from '../../server/media/parts';
import { xiaoju } from '../../server/media/pets';

/**
 * The tuple from "as const" is what lets TypeScript accept feeder(...TOWER): a plain array of
 * strings has no known length to spread into parameters.
 */
const TOWER = ['#F1F3F6', '#D5DAE1'] as const;
const GREEN = '#58D092';
const RED = '#FF6D6D';

/** A hand from the right, its finger's tip at 0, 0. */
const pointing =
  rect(118, -14, 110, 76, '#8FB8E8', 18) +
  rect(98, -6, 34, 60, '#7AA5D8', 8) +
  ellipse(78, 24, 44, 36, SKIN) +
  rect(0, -12, 96, 24, SKIN, 12) +
  line('M52 14q16 6 34 2M50 30q16 8 32 2M54 46q12 6 26 0', 4, '#E0AC82');

/**
 * Roof and foot repeat the numbers of the front view in scripts/drawing.mjs, so both views have
 * the same outline. The cable comes last, to run over the foot from its socket.
 */
const feederBack =
  ellipse(100, 292, 104, 12, '#00000018') +
  rect(30, 10, 140, 262, TOWER[0], 30) +
  rect(30, 10, 140, 34, TOWER[1], 17) +
  [92, 108, 124].map((y) => rect(66, y, 68, 7, TOWER[1], 3)).join('') +
  shape('M22 224H178L190 270Q190 288 170 288H30Q10 288 10 270Z', TOWER[1]) +
  ellipse(100, 170, 17, 17, TOWER[1]) +
  ellipse(100, 170, 9, 9, RED) +
  rect(84, 246, 32, 18, DARK, 5) +
  line('M100 264Q100 292 60 296Q10 300-20 296', 7, DARK);

/**
 * Index 0 counts as false, so the first light is yellow and the other two are green.
 */
const router =
  line('M-44-18L-52-66M44-18L52-66', 8, DARK) +
  ellipse(-52, -68, 7, 7, DARK) +
  ellipse(52, -68, 7, 7, DARK) +
  rect(-70, -20, 140, 50, '#FFFFFF', 18) +
  rect(-70, 12, 140, 18, '#D5DAE1', 9) +
  [-36, -14, 8].map((x, index) => ellipse(x, 0, 5, 5, index ? GREEN : YELLOW)).join('');

const phone =
  rect(-48, -92, 96, 184, DARK, 20) +
  rect(-41, -84, 82, 168, '#DCE9F7', 14) +
  iconAt(0, 0, 2.4, 'wifi', DARK);

/**
 * Dashes of 1 with round ends of a 9 wide stroke become dots about 10 long, one every 21. With
 * flat ends only thin slivers would remain.
 */
const dots = (d: string, colour = YELLOW) =>
  `<path d="${d}" fill="none" stroke="${colour}" stroke-width="9" stroke-linecap="round" stroke-dasharray="1 20"/>`;

/**
 * The dotted paths are in the picture's units and stop just short of the parts: the first ends at
 * 268, the phone begins at 396 - 92 × 1.15 = 290. Whoever moves a part has to move its paths as
 * well.
 */
const connect =
  ellipse(300, 310, 268, 236, CREAM) +
  ground(300, 532, 210) +
  at(300, 150, 1.15, router) +
  dots('M214 176Q150 200 146 268') +
  dots('M386 176Q450 196 452 250') +
  dots('M212 404Q280 446 356 420') +
  at(146, 396, 1.15, phone) +
  at(352, 246, 0.92, feeder(...TOWER));

/**
 * The white disc is 7 larger all around, a rim that sets the badge off from the feeder beneath it.
 * It has to be drawn after the feeder.
 */
const badge = (colour: string, icon: string) =>
  ellipse(0, 0, 46, 46, '#FFFFFF') + ellipse(0, 0, 39, 39, colour) + iconAt(0, 0, 2, icon, '#FFFFFF');

const connectOk =
  ellipse(184, 184, 178, 178, CREAM) +
  at(100, 42, 0.86, feeder(...TOWER)) +
  at(270, 270, 1, badge(GREEN, 'check'));

/**
 * The second line has the colour of the disc behind and cuts a gap through the grey arcs of the
 * signal. It must follow them, and change whenever the disc's colour does.
 */
const connectFailed =
  ellipse(184, 184, 178, 178, '#EEF1F5') +
  at(100, 66, 0.8, feeder(...TOWER)) +
  line('M126 44Q184 4 242 44M148 66Q184 42 220 66', 9, '#B9C2CE') +
  line('M196 2L172 78', 9, '#EEF1F5') +
  at(270, 276, 1, badge(RED, 'x'));

/** A cat that wants to see nothing. */
const masked =
  xiaoju.head('shut') +
  shape('M-76-26Q-40-44 0-30Q40-44 76-26Q84 6 50 16Q18 18 0 4Q-18 18-50 16Q-84 6-76-26Z', '#637AFF') +
  both((side) => line(`M${side * 24}-8q${side * 12} 9 ${side * 24} 0`, 5, '#FFFFFF')) +
  line('M-76-20L-96-26M76-20L96-26', 8, '#4E63DB');

/**
 * The dark shape is centred on 166, 212; for a feeder at 78, 130 with a scale of 0.88 that is
 * about 100, 93, where the front view in scripts/drawing.mjs has its lens. It has to move along
 * with the feeder. All three stars give both numbers, so the defaults of 0 don't come into play.
 */
const privacy =
  ellipse(236, 236, 232, 232, '#D5DEE9') +
  shape('M372 66Q330 88 344 132Q364 166 408 152Q376 180 336 162Q296 140 306 98Q322 60 372 66Z', YELLOW) +
  [
    [90, 96],
    [226, 52],
    [424, 210],
  ]
    .map(([x = 0, y = 0]) => ellipse(x, y, 6, 6, '#FFFFFF'))
    .join('') +
  at(78, 130, 0.88, feeder()) +
  shape('M140 186H192V212Q192 238 166 238T140 212Z', '#4A5A73') +
  ellipse(300, 362, 120, 52, xiaoju.coat) +
  line('M404 372Q446 366 420 326', 22, xiaoju.coat) +
  at(262, 306, 0.78, masked, -6);

/**
 * The red line comes last, to strike out the drop.
 */
const desiccant =
  rect(16, 14, 64, 70, '#FFFFFF', 6) +
  shape('M16 24L22 18L28 24L34 18L40 24L46 18L52 24L58 18L64 24L70 18L76 24L80 20V14H16Z', '#D5DAE1') +
  rect(16, 74, 64, 10, '#D5DAE1', 4) +
  shape('M48 34Q66 54 48 64Q30 54 48 34Z', '#8FC4EA') +
  line('M32 66L64 36', 5, RED);

/**
 * The dark yellow ellipse follows the bowl here, so its inside is seen from above, with the
 * leftovers on it. Within the group the sleeve precedes the hand, which covers its end and lies on
 * the cloth.
 */
const bowlWipe =
  ground(320, 470, 250) +
  at(320, 250, 1.7, bowl('')) +
  ellipse(320, 252, 196, 26, '#C9992A') +
  at(214, 250, 1, ellipse(0, 0, 18, 12, '#A6703F') + ellipse(34, 8, 16, 11, '#B57E4A')) +
  at(
    384,
    226,
    1,
    shape('M-96-8Q-60-56 6-46Q70-40 90 2Q98 34 60 32Q20 22-16 34Q-70 44-96-8Z', '#F7A6B8') +
      line('M-60-12Q-20-30 30-16M-40 12Q0-2 54 8', 6, '#E58598') +
      line('M62-92L124-260', 58, '#8FB8E8') +
      ellipse(40, -44, 44, 36, SKIN),
  ) +
  line('M520 140l26-22M546 184l34-8', 8, YELLOW);

/**
 * Finished SVG texts by picture name. In feeder-back the red dot lands at 110 + 100 × 1.15 = 225
 * and ends at about 235; the fingertip at 238 leaves it visible. Both placements belong together.
 */
export const devices: Record<string, string> = {
  'feeder-back': svg(480, 400, at(110, 40, 1.15, feederBack) + at(238, 236, 1, pointing)),
  connect: svg(600, 600, connect),
  'connect-ok': svg(368, 368, connectOk),
  'connect-failed': svg(368, 368, connectFailed),
  privacy: svg(472, 472, privacy),
  desiccant: svg(96, 96, desiccant),
  'bowl-wipe': svg(640, 560, bowlWipe),
};
