/*
 * Composes pictures as SVG markup, built up from small helpers that each return a string. SVG
 * paints in document order, so whatever stands later in a sum covers what stands before it. Whole
 * scenes are drawn around 0, 0 and gathered in one table with their background, backdrop and side
 * pieces. The export at the end moves each scene onto its canvas and pairs the markup with a file
 * name.
 */
import { at, CREAM, DARK, ellipse, feeder, line, mirrored, PINK, rect, shape, svg, YELLOW } from './drawing';
import { iconAt } from './icon';
import { bowl, gift, ground, kibbles, party, paw, rays } from './parts';
import { doudou, nuomi, sitting, wangcai, xiaoju } from './pets';

const row = (count: number, draw: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');

/**
 * Eight panels of 60 run from -240 to 240, so they jut out 20 beyond each side of the 440 wide
 * wall below them.
 */
const awning = (colour: string) =>
  row(8, (index) =>
    shape(
      `M${index * 60 - 240}-150H${index * 60 - 180}V-90a30 26 0 0 1-60 0Z`,
      index % 2 ? '#FFFFFF' : colour,
    ),
  );

/**
 * A coin is a dark ellipse with a yellow one 6 higher, which leaves a rim. Each further coin lies
 * 20 higher and covers part of the last.
 */
const coins = (x: number, count: number) =>
  row(
    count,
    (index) => ellipse(x, 214 - index * 20, 44, 15, '#D79A00') + ellipse(x, 208 - index * 20, 44, 15, YELLOW),
  );

const flower = (x: number, y: number, colour: string) =>
  line(`M${x} ${y}v60`, 6, '#5E9B6C') +
  row(5, (index) => at(x, y, 1, ellipse(0, -16, 11, 14, colour), index * 72)) +
  ellipse(x, y, 9, 9, YELLOW);

const shopFront =
  ground(0, 234, 290) +
  rect(-220, -150, 440, 380, '#FFFFFF', 10) +
  rect(-190, -40, 230, 200, '#CFE6F5', 10) +
  at(-150, -30, 0.62, feeder()) +
  at(-20, 118, 0.42, bowl(kibbles)) +
  rect(70, -40, 120, 270, DARK, 10) +
  rect(84, -26, 92, 130, '#CFE6F5', 6) +
  ellipse(96, 140, 7, 7, YELLOW) +
  awning('#FF9F5A') +
  rect(-130, -226, 260, 70, DARK, 14) +
  at(0, -190, 0.6, paw(YELLOW));

const presents =
  ground(0, 226, 250) +
  at(-128, 128, 1.05, gift('#FF9F5A', '#FFFFFF')) +
  at(130, 150, 0.85, gift('#8FB8E8', DARK)) +
  at(30, -30, 0.9, sitting(nuomi)) +
  at(20, 170, 0.62, gift(YELLOW, PINK));

const twoFeeders =
  ground(0, 234, 280) +
  at(-226, -110, 1.1, feeder()) +
  at(6, -110, 1.1, feeder('#E3EDF9', '#B9CFE9')) +
  coins(-150, 2) +
  coins(0, 4) +
  coins(150, 6) +
  iconAt(0, -196, 4.6, 'trending-up', DARK);

/**
 * The frame comes first and the pale streak last, because the streak has to lie over everything in
 * the window.
 */
const shopWindow =
  rect(-270, -230, 540, 460, '#8B5E3C', 18) +
  rect(-246, -206, 492, 412, '#FFF6DC', 8) +
  row(7, (index) => ellipse(index * 72 - 216, -176 + (index % 2) * 16, 11, 14, YELLOW)) +
  line('M-246-196Q-216-176-180-186T-108-186T-36-186T36-186T108-186T180-186T246-196', 4, '#8B5E3C') +
  rect(-246, 130, 492, 76, '#E3BF8E') +
  at(-206, -92, 0.82, feeder('#FDE6EA', '#F3BFCB')) +
  at(70, -24, 0.82, sitting(xiaoju)) +
  at(180, 106, 0.46, bowl(kibbles)) +
  shape('M-246-206H-130L-246 40Z', '#FFFFFF66');

/**
 * The remainder by three picks both height and colour: flower 4 stands at x 84, y 198 and is
 * white.
 */
const meadow =
  ellipse(0, 250, 330, 130, '#9CCBA5') +
  at(-110, 0, 0.86, sitting(doudou)) +
  at(116, 10, 0.82, sitting(wangcai)) +
  row(7, (index) =>
    flower(index * 84 - 252, 176 + (index % 3) * 22, ['#F7A6B8', '#FFFFFF', '#FF9F5A'][index % 3]!),
  );

/** Each around 0, 0, with what stands behind it and, in a banner, at both its sides. */
const events = {
  opening: {
    background: '#DCE9F7',
    behind: rays(0, 300, '#E8F1FA'),
    middle: shopFront,
    side: at(0, 90, 0.8, sitting(xiaoju)),
  },
  gifts: {
    background: '#FBDDE3',
    behind: at(-732, -320, 1.1, party),
    middle: presents,
    side: at(0, 120, 1.1, gift('#7DBB8A', '#FFFFFF')),
  },
  double: {
    background: YELLOW,
    behind: rays(0, 300, '#FFDC7C'),
    middle: twoFeeders,
    side: at(0, 40, 1, coins(0, 7)),
  },
  window: { background: '#CDE3D2', behind: '', middle: shopWindow, side: '' },
  spring: { background: CREAM, behind: ellipse(180, -180, 70, 70, YELLOW), middle: meadow, side: '' },
};

/** Pictures of the partner events; those with something at their sides have a banner, too. */
export const eventPictures = Object.entries(events).flatMap(
  ([name, { background, behind, middle, side }]) => {
    // The scene's origin lands at half the width, so the same parts serve both sizes. The side
    // pieces go in before the middle, which may cover them.
    const picture = (width: number, more = '') =>
      svg(width, 640, rect(0, 0, width, 640, background) + at(width / 2, 330, 1, behind + more + middle));
    const sides = mirrored(at(-450, 0, 1, side));
    // An empty side gives one pair, any other gives two: `opening` yields `event-opening.webp` and
    // `event-opening-banner.webp`.
    return [
      [`event-${name}.webp`, picture(640)],
      ...(side ? [[`event-${name}-banner.webp`, picture(1280, sides)]] : []),
    ] as [string, string][];
  },
);
