/** A partner's stock. */
import { at, both, CREAM, DARK, ellipse, feeder, line, rect, svg, YELLOW } from '../../server/media/drawing';
import { ground, SKIN } from '../../server/media/parts';

/**
 * The open box in front uses these two; the ones on the shelves are paler, which keeps them in the
 * background.
 */
const CARDBOARD = '#E3B57F';
const EDGE = '#CF9C62';

/** Corner marks and some modules of a QR code, in a square of 70. */
const code =
  rect(0, 0, 70, 70, '#FFFFFF', 6) +
  [
    [8, 8],
    [42, 8],
    [8, 42],
  ]
    .map(([x = 0, y = 0]) => rect(x, y, 20, 20, DARK, 3) + rect(x + 5, y + 5, 10, 10, '#FFFFFF', 2))
    .join('') +
  [
    [42, 42],
    [54, 42],
    [48, 48],
    [42, 54],
    [56, 56],
    [32, 32],
  ]
    .map(([x = 0, y = 0]) => rect(x, y, 6, 6, DARK))
    .join('');

/** A feeder's box, 200 wide and 250 high. */
const box =
  rect(0, 0, 200, 250, CARDBOARD, 10) +
  rect(0, 0, 200, 34, EDGE, 10) +
  rect(84, 0, 32, 60, CREAM) +
  at(18, 78, 0.52, feeder()) +
  at(128, 168, 0.8, code);

/**
 * The origin is the lower left corner, as the box is drawn upwards from 0. So at takes the height
 * of a board's upper edge, 240 or 400, and the box stands on it whatever its height.
 */
const plainBox = (width: number, height: number) =>
  rect(0, -height, width, height, '#EBCBA2', 6) + rect(width / 2 - 8, -height, 16, 24, CREAM);

/**
 * On the lower board the boxes leave x 162 to 470 free. The large box covers 170 to 418 there, so
 * it hides none of them.
 */
const shelves =
  both((side) => rect(320 + side * 250 - 7, 96, 14, 440, '#D5DAE1', 6)) +
  [240, 400].map((y) => rect(60, y, 520, 14, '#D5DAE1', 6)).join('') +
  at(92, 240, 1, plainBox(96, 92)) +
  at(206, 240, 1, plainBox(74, 66)) +
  at(416, 240, 1, plainBox(110, 84)) +
  at(92, 400, 1, plainBox(70, 90)) +
  at(470, 400, 1, plainBox(84, 74));

/** A phone in a hand, its camera on the box's code; 0, 0 is the middle of its screen. */
const phone =
  rect(-16, 96, 88, 190, '#8FB8E8', 20) +
  ellipse(22, 96, 62, 48, SKIN) +
  rect(-66, -112, 132, 226, DARK, 24) +
  rect(-56, -98, 112, 198, '#DCE9F7', 16) +
  at(-40, -42, 1.15, code) +
  both((x) => both((y) => line(`M${x * 46} ${y * 32 - 2}v${y * 18}h${x * -18}`, 6, YELLOW))) +
  rect(-50, -4, 100, 5, '#FF6D6D', 2) +
  [20, 44, 68].map((y) => rect(52, y, 26, 18, SKIN, 9)).join('');

/**
 * Scaled by 1.24, the box of 200 × 250 becomes 248 × 310 and reaches from y 256 to 566, exactly
 * where the ground lies. The phone comes last, to lie over the box.
 */
export const stockIn: Record<string, string> = {
  'stock-in': svg(
    640,
    640,
    ellipse(320, 320, 300, 270, CREAM) +
      shelves +
      ground(290, 566, 210) +
      at(170, 256, 1.24, box) +
      at(478, 372, 1, phone, 8),
  ),
  'stock-in-box': svg(200, 250, box),
};
