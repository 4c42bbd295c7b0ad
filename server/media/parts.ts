import { at, DARK, ellipse, KIBBLE, line, mirrored, PINK, rect, shape, YELLOW } from './drawing';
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

/** Rays around a point, longer than any picture. */
export const rays = (x: number, y: number, colour: string) =>
  Array.from({ length: 12 }, (_, index) =>
    at(x, y, 1, shape('M-34 0L-130-1400H130L34 0Z', colour), index * 30),
  ).join('');

/** A wrapped box, 180 wide, its lid at -96. */
export const gift = (colour: string, ribbon: string) =>
  rect(-90, -60, 180, 150, colour, 10) +
  rect(-104, -96, 208, 50, colour, 10) +
  rect(-104, -58, 208, 12, '#00000018') +
  rect(-16, -96, 32, 186, ribbon) +
  shape('M0-96Q-70-170-78-116Q-76-94 0-96Q76-94 78-116Q70-170 0-96Z', ribbon);

const confetti = [DARK, YELLOW, PINK, '#8FB8E8', '#7DBB8A', '#FF9F5A'];
/** Confetti over a banner, 1465 wide and 560 high. */
export const party = Array.from({ length: 40 }, (_, index) =>
  at((index * 397) % 1465, (index * 211) % 560, 1, rect(-9, -5, 18, 10, confetti[index % 6]!, 3), index * 47),
).join('');
