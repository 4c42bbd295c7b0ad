/** The first pictures that people see: start guide, page backgrounds, empty pages. */
import { at, CREAM, DARK, ellipse, feeder, line, rect, shape, svg, YELLOW } from '../../server/media/drawing';
import { sitting, xiaoju } from '../../server/media/pets';
import { bowl, clock, ground, hand, heart, kibbles, paw, seatedCat } from '../../server/media/parts';

/**
 * It is drawn without a canvas of its own, because the launcher icon, the splash, the favicon and
 * the logo file each place it at their own scale. A change of its outline has to fit all four.
 */
export const logo = bowl() + at(0, 66, 0.8, paw(DARK));

/**
 * The clip path repeats the rectangle of the screen, so the cat cannot spill over the phone's
 * frame, which is 12 wide at the sides and 14 above and below. The button and its microphone
 * follow the clipped group to lie over the cat, and the hand comes after the phone it holds.
 */
const guideLive =
  ellipse(303, 262, 262, 214, CREAM) +
  ground(303, 486, 170) +
  rect(192, 40, 222, 440, DARK, 34) +
  rect(204, 54, 198, 412, '#DCE9F7', 24) +
  rect(204, 330, 198, 112, '#E3BF8E') +
  shape('M204 430H402V442Q402 466 378 466H228Q204 466 204 442Z', '#E3BF8E') +
  `<clipPath id="screen"><rect x="204" y="54" width="198" height="412" rx="24"/></clipPath>` +
  `<g clip-path="url(#screen)">${at(303, 268, 0.92, sitting(xiaoju))}</g>` +
  rect(270, 66, 66, 10, DARK, 5) +
  ellipse(303, 424, 26, 26, YELLOW) +
  line('M303 412v12M295 420q0 12 8 12t8-12M303 434v5', 4) +
  at(478, 282, 1.05, hand, 14) +
  line('M548 186q18 14 20 38M566 166q26 20 28 54', 7, YELLOW) +
  at(128, 150, 1.1, heart('#F7A6B8')) +
  at(92, 226, 0.7, heart('#FF9F5A'));

/**
 * The positions count from the corner of the film in guideVideos, not from that of the picture.
 * The rows start at 14 and 264, which leaves 14 free above and below in a strip 300 high.
 */
const filmHoles = Array.from({ length: 9 }, (_, index) => index * 56 + 18)
  .map((x) => rect(x, 14, 28, 22, CREAM, 6) + rect(x, 264, 28, 22, CREAM, 6))
  .join('');

/** A cat in the middle of a leap to the right, around 0, 0. */
const leapingCat =
  line('M-150 20Q-214 0-206-62', 26, xiaoju.coat) +
  line('M-120 44Q-168 78-196 72M-104 58Q-136 104-168 110', 32, xiaoju.coat) +
  at(-40, 14, 1, ellipse(0, 0, 124, 66, xiaoju.coat) + ellipse(6, 34, 84, 30, '#FFF', 'opacity=".55"'), -14) +
  line('M-70-38l8 30M-40-48l8 30M-10-54l8 30', 11, xiaoju.stripes) +
  line('M46 26Q110 50 156 22M34 46Q88 88 140 72', 30, xiaoju.coat) +
  at(92, -56, 0.86, xiaoju.head());

/**
 * The film is put together around its own corner, then moved and tilted as one, so holes and
 * scenery tilt with it. The cat stays outside that group and can reach beyond the film.
 */
const guideVideos =
  ellipse(303, 262, 262, 214, CREAM) +
  ground(303, 486, 190) +
  at(
    44,
    128,
    1,
    rect(0, 0, 520, 300, DARK, 20) +
      filmHoles +
      rect(30, 50, 460, 200, '#DCE9F7', 12) +
      rect(30, 190, 460, 60, '#BFE0C6', 12),
    -7,
  ) +
  at(330, 262, 1.12, leapingCat) +
  at(120, 96, 1, `${ellipse(0, 0, 40, 40, YELLOW)}${shape('M-12-18L20 0L-12 18Z', DARK)}`) +
  at(500, 420, 0.8, heart('#F7A6B8'));

/**
 * The bars span -24 to -8 and 8 to 24, even around 0, so the point given to at is the middle of
 * the sign.
 */
const pauseSign =
  ellipse(0, 0, 58, 58, '#637AFF') +
  rect(-24, -26, 16, 52, '#FFFFFF', 6) +
  rect(8, -26, 16, 52, '#FFFFFF', 6);

/**
 * Clock and pause sign stand at the same height, at x 118 and 490, evenly around 304. The two
 * yellow lines lead from them to the feeder and have to move with them.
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
 * The prongs point right, towards the socket. Each is 9 high and level with a slot of 12, so the
 * two would fit together.
 */
const plug =
  rect(-26, -22, 52, 44, DARK, 10) + rect(26, -15, 22, 9, '#999999', 3) + rect(26, 7, 22, 9, '#999999', 3);
const socket =
  rect(-28, -30, 56, 60, '#E8E8E8', 12) + rect(-16, -16, 10, 12, DARK, 3) + rect(-16, 6, 10, 12, DARK, 3);

/**
 * The cables come before plug and socket, which hide their ends. The prongs end near x 137 and the
 * socket starts near 241, and this gap tells the story. The last ellipse is a paw on the plug, in
 * the colour of the cat's coat.
 */
const noNetwork =
  ground(180, 352, 120) +
  at(180, 150, 0.98, seatedCat) +
  line('M8 386Q-4 330 52 330H74', 9) +
  at(94, 330, 0.9, plug) +
  line('M352 386Q364 330 306 330H290', 9, '#CCCCCC') +
  at(266, 330, 0.9, socket) +
  ellipse(92, 312, 22, 15, xiaoju.coat);

/**
 * The order makes the depth: back wall, dark inside, head, then the front wall, which covers
 * whatever of the head is below y 268. The paws come after it, so they hang over its edge.
 */
const emptyList =
  ground(240, 432, 170) +
  shape('M96 232H384V410Q384 428 366 428H114Q96 428 96 410Z', '#C98F5A') +
  rect(116, 232, 248, 60, '#8A5C34') +
  at(240, 184, 0.98, xiaoju.head()) +
  shape('M96 268H384V410Q384 428 366 428H114Q96 428 96 410Z', '#E3B27C') +
  shape('M96 268L40 326L84 352L130 268Z', '#D39C63') +
  shape('M384 268L440 326L396 352L350 268Z', '#D39C63') +
  ellipse(176, 270, 27, 20, xiaoju.coat) +
  ellipse(304, 270, 27, 20, xiaoju.coat) +
  at(240, 352, 0.72, paw('#C98F5A'));

/** A cat that waits before a closed door. */
const signedOut =
  ground(250, 506, 220) +
  rect(112, 20, 276, 486, '#8A5C34', 20) +
  rect(128, 36, 244, 470, '#C98F5A', 10) +
  rect(156, 66, 188, 120, '#E3B27C', 10) +
  rect(156, 214, 188, 264, '#E3B27C', 10) +
  ellipse(342, 262, 15, 15, YELLOW) +
  rect(338, 282, 8, 18, DARK, 4) +
  at(250, 126, 0.8, paw('#C98F5A')) +
  at(210, 336, 0.82, seatedCat);

/**
 * The colour fades out at half the height, and the last stop fills the rest. The paw colours carry
 * their opacity in the last two digits: 33 is 51 of 255, a fifth.
 */
const pageBackground = (top: string, pawColour: string) =>
  `<linearGradient id="g" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${top}"/><stop offset=".5" stop-color="#F8F8F8"/></linearGradient>` +
  `<rect width="320" height="693" fill="url(#g)"/>` +
  // Between the words of the page's head, not behind them.
  at(196, 52, 0.36, paw(pawColour), 18) +
  at(148, 66, 0.22, paw(pawColour), -14) +
  at(238, 74, 0.24, paw(pawColour), 26);

/**
 * The three guide pictures share one size, 606 × 524, and their backdrops one centre at 303, 262.
 */
export const start: Record<string, string> = {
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
  'signed-out': svg(500, 544, signedOut),
};
