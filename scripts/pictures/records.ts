/** Videos, statistics and pets. */
import { at, both, DARK, dogHead, ellipse, line, rect, shape, svg, YELLOW } from '../../server/media/drawing';
import { iconAt } from '../../server/media/icon';
import { bowl, ground, kibbles } from '../../server/media/parts';
import { doudou, nuomi, wangcai, xiaoju } from '../../server/media/pets';

/**
 * One hole is drawn above the centre and turned in steps of 72 degrees, a fifth of a circle. The
 * reel lies around 0, 0, so whoever uses it chooses its place.
 */
const reel =
  ellipse(0, 0, 116, 116, DARK) +
  ellipse(0, 0, 100, 100, '#4A5A73') +
  [0, 72, 144, 216, 288].map((angle) => at(0, 0, 1, ellipse(0, -60, 25, 25, '#DCE9F7'), angle)).join('') +
  ellipse(0, 0, 16, 16, '#DCE9F7');

/**
 * What comes later covers what came before, so the cat has to follow the reel. The reel reaches
 * from y 190 to 422: its foot overlaps the film strip, and the cat's body, centred at 182, covers
 * its top edge.
 */
const emptyVideos =
  ground(240, 428, 190) +
  shape('M120 400H452V424H120Z', DARK) +
  Array.from({ length: 13 }, (_, index) => rect(132 + index * 25, 407, 12, 10, '#DCE9F7', 2)).join('') +
  at(240, 306, 1, reel) +
  // It lies on the reel.
  line('M340 196Q404 214 388 268', 22, xiaoju.coat) +
  ellipse(262, 182, 106, 48, xiaoju.coat) +
  line('M262 136l4 24M292 140l2 22M320 150l-2 20', 9, xiaoju.stripes) +
  ellipse(236, 216, 34, 15, xiaoju.coat) +
  at(170, 164, 0.62, xiaoju.head('shut'), -8);

/**
 * Eight holes at intervals of 38 fill the width of 304 exactly. Each is 18 wide with 10 free on
 * both sides, so the spacing stays even up to the edges. Another width needs another interval or
 * count.
 */
const posterDefault =
  rect(0, 0, 304, 236, '#E3E8EF') +
  rect(0, 0, 304, 30, '#C7D0DB') +
  rect(0, 206, 304, 30, '#C7D0DB') +
  Array.from({ length: 8 }, (_, index) => index * 38 + 10)
    .map((x) => rect(x, 8, 18, 14, '#F4F6F9', 4) + rect(x, 214, 18, 14, '#F4F6F9', 4))
    .join('') +
  at(152, 104, 0.6, bowl(kibbles));

/**
 * The second head is painted over the first where they meet.
 */
const heads = (one: string, other: string) => at(-44, 4, 0.52, one) + at(48, 8, 0.5, other);

/** A plaster, for what has healed. */
const plaster =
  rect(-26, -10, 52, 20, '#F7CBA4', 10) +
  rect(-9, -10, 18, 20, '#EDB98F') +
  both((side) => ellipse(side * 3, -3, 1.6, 1.6, '#FFFFFF') + ellipse(side * 3, 4, 1.6, 1.6, '#FFFFFF'));

/** A cat and a dog at the right, the sign at the left; words lie over the middle, a check mark in the corner. */
const sexCard = (colour: string, sign: 'mars' | 'venus', isNeutered: boolean) =>
  svg(
    584,
    200,
    rect(0, 0, 584, 200, colour, 24) +
      ellipse(96, 100, 54, 54, '#FFFFFF66') +
      iconAt(96, 100, 3, sign, DARK) +
      (isNeutered ? at(134, 138, 1.3, plaster, -28) : '') +
      `<clipPath id="c"><rect width="584" height="200" rx="24"/></clipPath><g clip-path="url(#c)">` +
      ellipse(424, 210, 170, 150, '#FFFFFF55') +
      at(420, 128, 1.35, heads(xiaoju.head(), doudou.head())) +
      `</g>`,
  );

/**
 * The circle behind the head reaches down to y 346 while the card ends at 200; the clip path cuts
 * it, and the head, along the rounded corners.
 */
const typeCard = (colour: string, head: string) =>
  svg(
    584,
    200,
    rect(0, 0, 584, 200, colour, 24) +
      `<clipPath id="c"><rect width="584" height="200" rx="24"/></clipPath><g clip-path="url(#c)">` +
      ellipse(300, 206, 150, 140, '#FFFFFF22') +
      at(300, 124, 0.98, head) +
      `</g>`,
  );

/**
 * The drawing uses the coordinates of the 108 square, with its middle at 54, 54, and is cut to the
 * circle. It must not bring a clip path of its own called "c", since an id has to be unique within
 * one picture.
 */
const round = (background: string, drawing: string) =>
  svg(
    108,
    108,
    ellipse(54, 54, 54, 54, background) +
      `<clipPath id="c"><circle cx="54" cy="54" r="54"/></clipPath><g clip-path="url(#c)">${drawing}</g>`,
  );

/**
 * The keys become file names, so renaming one leaves the old file behind and breaks whoever loads
 * it. In 'pet-all' the three heads overlap, and their order decides which lies in front.
 */
export const records: Record<string, string> = {
  'empty-videos': svg(480, 480, emptyVideos),
  'poster-default': svg(304, 236, posterDefault),
  'pet-all': round(
    '#FFF1C6',
    at(54, 34, 0.27, nuomi.head()) + at(32, 70, 0.3, xiaoju.head()) + at(77, 72, 0.29, wangcai.head()),
  ),
  'pet-unknown': round(
    '#EEF1F5',
    shape('M24 96L26 26Q28 22 32 26L46 38H62L76 26Q80 22 82 26L84 96Q54 116 24 96Z', '#C4CAD2') +
      line('M45 58q0-10 9-10t9 9q0 6-9 10v5', 6, '#FFFFFF') +
      ellipse(54, 82, 4, 4, '#FFFFFF'),
  ),
  'sex-male': sexCard(YELLOW, 'mars', false),
  'sex-male-neutered': sexCard('#8FB8E8', 'mars', true),
  'sex-female': sexCard('#FF9F5A', 'venus', false),
  'sex-female-spayed': sexCard('#F7A6B8', 'venus', true),
  'type-cat': typeCard('#A65E22', xiaoju.head()),
  'type-dog': typeCard('#3F77B8', dogHead({ coat: '#E0B07A', ears: '#B98A5E', tongue: true })),
};
