import { at, DARK, ellipse, KIBBLE, line, mirrored, rect, shape, YELLOW } from './drawing';
import { sitting, xiaoju } from './pets';

export const SKIN = '#F7CBA4';

/** A paw print around 0, 0 that is 100 wide. */
export const paw = (colour: string) =>
  shape('M0-8C22-8 36 14 34 28C32 42 16 42 0 38C-16 42-32 42-34 28C-36 14-22-8 0-8Z', colour) +
  mirrored(
    at(16, -32, 1, ellipse(0, 0, 11, 16, colour), 8) + at(40, -8, 1, ellipse(0, 0, 11, 16, colour), 24),
  );

/** A bowl from the front, 240 wide, its upper edge at 0. */
export const bowl = (inside = '') =>
  inside +
  shape('M-120 0H120L92 112Q88 126 72 126H-72Q-88 126-92 112Z', YELLOW) +
  rect(-128, -4, 256, 22, '#F2C03D', 11);

export const kibbles = [-84, -56, -28, 0, 28, 56, 84]
  .map((x, index) => ellipse(x, -4 - (index % 2) * 12 - (3 - Math.abs(index - 3)) * 4, 20, 15, KIBBLE))
  .join('');

const finger = (x: number, y: number, length: number, angle: number) =>
  at(x, y, 1, rect(-9, -length / 2, 18, length, SKIN, 9), angle);

/** An open hand around 0, 0, its arm from below. */
export const hand =
  rect(-34, 50, 68, 130, '#8FB8E8', 16) +
  rect(-26, 30, 52, 46, SKIN, 12) +
  ellipse(0, 6, 44, 46, SKIN) +
  finger(-27, -28, 62, -14) +
  finger(-9, -38, 74, -4) +
  finger(10, -37, 70, 5) +
  finger(28, -26, 58, 15) +
  at(-44, 8, 1, rect(-10, -32, 20, 54, SKIN, 10), -58);

export const heart = (colour: string) =>
  shape('M0 24C-34 2-28-24-12-24Q-2-24 0-12Q2-24 12-24C28-24 34 2 0 24Z', colour);

/** A cat that sits on the floor, 200 below the middle of its head. */
export const seatedCat =
  line('M70 178Q138 190 132 132', 24, xiaoju.coat) +
  sitting(xiaoju) +
  ellipse(-32, 196, 30, 16, xiaoju.coat) +
  ellipse(32, 196, 30, 16, xiaoju.coat) +
  line('M-32 190v10M32 190v10', 4, xiaoju.stripes);

export const ground = (x: number, y: number, width: number) => ellipse(x, y, width, 14, '#00000012');

export const clock =
  ellipse(0, 0, 62, 62, '#FFFFFF') +
  `<circle r="55" fill="none" stroke="${YELLOW}" stroke-width="14"/>` +
  line('M0-28V2L20 14', 9) +
  ellipse(0, 2, 6, 6, DARK);
