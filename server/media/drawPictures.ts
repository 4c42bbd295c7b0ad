// Draws the pictures that the demo records point to: `node --import tsx server/media/drawPictures.ts`. They are committed.
import { mkdirSync } from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';

import { catBreeds, dogBreeds } from './catalogue/breeds';
import { foods } from './catalogue/foods';
import { deviceKinds, memoKinds } from './catalogue/kinds';
import {
  at,
  catHead,
  CREAM,
  DARK,
  dogHead,
  ellipse,
  feeder,
  line,
  rect,
  shape,
  svg,
  YELLOW,
} from './drawing';
import { iconAt } from './icon';
import { eventPictures } from './events';
import { bowl, gift, kibbles, party, paw, rays } from './parts';
import { doudou, nuomi, sitting, wangcai, xiaoju } from './pets';
import { SCENE_HEIGHT, SCENE_WIDTH, type Scene, sceneView } from './scene';

/**
 * `__dirname` makes this independent of the directory the script is started from.
 */
const folder = path.join(__dirname, 'pictures');

/**
 * `svg` counts in pixels, so the drawing, laid out in units of 300, is doubled to fill 600. The
 * body is centred at 290 and thus cut off by the lower edge; the head is painted last, over the
 * neck.
 */
const pet = (background: string, { coat, head }: typeof xiaoju) =>
  svg(
    600,
    600,
    at(
      0,
      0,
      2,
      rect(0, 0, 300, 300, background) +
        ellipse(150, 290, 100, 90, coat) +
        ellipse(150, 262, 44, 40, '#FFF', 'opacity=".6"') +
        at(150, 150, 0.95, head()),
    ),
  );

/**
 * The colours must be given; the two flags may be left out and then mean short hair and no
 * glasses.
 */
interface Person {
  background: string;
  hair: string;
  top: string;
  isLongHaired?: boolean;
  hasGlasses?: boolean;
}
/**
 * Painted from back to front. Long hair needs two pieces, one behind the shoulders and one over
 * the forehead, so `isLongHaired` is asked twice. The glasses share their centres, 130 and 170 at
 * height 144, with the eyes: whoever moves one must move the other.
 */
const person = ({ background, hair, top, isLongHaired, hasGlasses }: Person) =>
  svg(
    300,
    300,
    rect(0, 0, 300, 300, background) +
      (isLongHaired ? shape('M78 140Q74 52 150 52T222 140L230 236H70Z', hair) : '') +
      shape('M46 300Q50 222 118 214H182Q250 222 254 300Z', top) +
      shape('M130 180h40v36q-20 18-40 0Z', '#EDB98F') +
      ellipse(150, 138, 56, 62, '#F7CBA4') +
      shape(
        isLongHaired
          ? 'M92 136Q88 66 150 64T208 136Q196 96 160 92Q132 116 92 136Z'
          : 'M92 128Q84 60 150 60T208 128Q200 98 182 92Q140 104 108 94Q98 104 92 128Z',
        hair,
      ) +
      ellipse(130, 144, 5, 6, DARK) +
      ellipse(170, 144, 5, 6, DARK) +
      (hasGlasses
        ? `<g fill="none" stroke="${DARK}" stroke-width="4"><circle cx="130" cy="144" r="17"/><circle cx="170" cy="144" r="17"/><path d="M147 144h6"/></g>`
        : '') +
      line('M136 172q14 11 28 0', 4, '#B8664A'),
  );

/**
 * Has no transparent parts: the light grey covers the whole square.
 */
const silhouette = svg(
  300,
  300,
  rect(0, 0, 300, 300, '#F0F0F0') +
    ellipse(150, 118, 50, 54, '#CCCCCC') +
    shape('M44 300Q50 196 150 196T256 300Z', '#CCCCCC'),
);

/**
 * The feeder is 200 by 300, so doubled it takes 400 by 600 and stands from 80 to 480 across and
 * from 44 to 644 down, within 558 by 693.
 */
const model = (tower: string, shade: string) => svg(558, 693, at(80, 44, 2, feeder(tower, shade)));

/**
 * Heads are drawn around 0, 0. The centre lies at 162 rather than 150 to leave room for the ears:
 * the corner of an upright cat's ear at -112 lands near 66.
 */
const breed = (background: string, head: string) =>
  svg(300, 300, rect(0, 0, 300, 300, background) + at(150, 162, 0.86, head));

/**
 * One drawing for each kind of pack, in a square of 300. Each paints its shadow first and the
 * white disc with the icon last, so that the taste stays readable on top.
 */
const packs: Record<(typeof foods)[number]['pack'], (colour: string, taste: string) => string> = {
  // Colours of eight digits end in the opacity: `18` is 24 of 255, about 9 percent. Such a black
  // darkens whatever colour lies below, so a package needs no second shade of its own.
  bag: (colour, taste) =>
    ellipse(150, 270, 92, 10, '#00000018') +
    shape('M76 52H224L232 252Q232 268 216 268H84Q68 268 68 252Z', colour) +
    rect(70, 34, 160, 26, '#00000022', 6) +
    rect(70, 34, 160, 26, colour, 6) +
    shape('M76 60H224L225 82H75Z', '#00000014') +
    ellipse(150, 168, 58, 58, '#FFFFFF') +
    iconAt(150, 168, 3.2, taste, colour),
  // The body has a straight upper edge at 110; the wide grey ellipse around 108 has to come after
  // it to hide that edge and make it a round lid. The two smaller ellipses sit 2 higher each.
  can: (colour, taste) =>
    ellipse(150, 244, 108, 12, '#00000018') +
    shape('M50 110V216Q50 246 150 246T250 216V110Z', colour) +
    shape('M50 206V216Q50 246 150 246T250 216V206Q250 236 150 236T50 206Z', '#D5DAE1') +
    ellipse(150, 108, 100, 30, '#D5DAE1') +
    ellipse(150, 106, 84, 22, '#EEF1F5') +
    ellipse(150, 104, 26, 8, '#C3C9D2') +
    ellipse(150, 186, 42, 42, '#FFFFFF') +
    iconAt(150, 186, 2.3, taste, colour),
  // The sides bend inwards, so the band at the top and the darker one at the bottom are placed at
  // the widest parts.
  pouch: (colour, taste) =>
    ellipse(150, 268, 80, 10, '#00000018') +
    shape('M82 40H218Q214 120 230 262H70Q86 120 82 40Z', colour) +
    rect(82, 34, 136, 20, '#FFFFFF66', 4) +
    shape('M72 240H228L230 262H70Z', '#00000014') +
    ellipse(150, 156, 50, 50, '#FFFFFF') +
    iconAt(150, 156, 2.8, taste, colour),
};
/**
 * For `oat` this looks up `bag` and calls it with brown and `wheat`. The background is the same as
 * that of `food-default.webp`, so keep the two alike.
 */
const food = ({ pack, colour, taste }: (typeof foods)[number]) =>
  svg(300, 300, rect(0, 0, 300, 300, '#F8F3E8') + packs[pack](colour, taste));

/**
 * The circle touches the edges of the picture, and nothing is painted in the corners: they stay
 * transparent, which WebP can store.
 */
const disc = (colour: string, icon: string) =>
  svg(300, 300, ellipse(150, 150, 150, 150, colour) + iconAt(150, 150, 6.4, icon, '#FFFFFF'));

/** Video that a cloud keeps. */
const cloud = (background: string, colour: string) =>
  svg(
    300,
    300,
    rect(0, 0, 300, 300, background) +
      iconAt(150, 144, 9, 'cloud', colour, '#FFFFFF') +
      shape('M134 132L176 156L134 180Z', colour),
  );

/**
 * Pieces without a background or an `svg` around them, which `pictures` adds. The keys come from
 * the constant list of kinds, so a kind without a drawing here doesn't compile. The feeder at 0.88
 * is 264 high and ends at 294, just within the 300.
 */
const products: Record<(typeof deviceKinds)[number]['key'], string> = {
  feeder: at(60, 30, 0.88, feeder()),
  fountain:
    ellipse(150, 246, 92, 10, '#00000018') +
    rect(66, 128, 168, 118, '#FFFFFF', 34) +
    ellipse(150, 134, 84, 26, '#DCE9F7') +
    ellipse(150, 134, 66, 18, '#8FC4EA') +
    shape('M150 60Q176 96 150 112Q124 96 150 60Z', '#8FC4EA') +
    ellipse(150, 204, 12, 12, '#8FB8E8'),
  'litter-box':
    ellipse(150, 252, 104, 10, '#00000018') +
    ellipse(150, 150, 100, 96, '#FFFFFF') +
    ellipse(150, 146, 62, 60, '#4A5A73') +
    shape('M92 168Q150 142 208 168Q196 206 150 206T92 168Z', '#E3C79E') +
    rect(62, 222, 176, 30, '#D5DAE1', 14),
  camera:
    ellipse(150, 250, 78, 10, '#00000018') +
    shape('M106 204H194L214 248H86Z', '#D5DAE1') +
    ellipse(150, 140, 84, 84, '#FFFFFF') +
    ellipse(150, 134, 44, 44, DARK) +
    ellipse(150, 134, 20, 20, '#3B4A5A') +
    ellipse(138, 122, 8, 8, '#FFFFFF'),
  collar:
    `<ellipse cx="150" cy="130" rx="92" ry="70" fill="none" stroke="#F08A5D" stroke-width="26"/>` +
    rect(112, 178, 76, 70, DARK, 18) +
    ellipse(150, 213, 20, 20, YELLOW) +
    iconAt(150, 213, 1.1, 'map-pin', DARK),
  toy:
    ellipse(150, 248, 80, 10, '#00000018') +
    ellipse(150, 178, 72, 70, '#F7A6B8') +
    line(
      'M92 150Q150 190 212 154M84 188Q150 226 216 188M118 118Q150 170 126 240M182 118Q160 170 184 238',
      8,
      '#E58598',
    ) +
    line('M206 116Q246 70 226 40', 6, DARK) +
    shape('M226 44Q196 20 214 4Q244 14 226 44Z', YELLOW),
};

/** Banners of news, 2.25 : 1. */
const banner = (background: string, drawing: string) =>
  svg(1465, 650, rect(0, 0, 1465, 650, background) + drawing);

/**
 * The keys become file names, with `.webp` added later. In the plan banner the clip path keeps the
 * scene inside a screen with round corners: it starts 18 within the dark frame on each side, so a
 * border stays visible. Its id must not occur elsewhere in the same picture. The candles of the
 * birthday banner end at 332, 2 below the top of the cake, so no gap shows between them.
 */
const banners = {
  'activity-new-member': banner(
    '#FFD355',
    rays(732, 620, '#FFDC7C') +
      ellipse(732, 660, 900, 130, '#F2B93A') +
      at(440, 330, 1.2, sitting(xiaoju)) +
      at(1015, 330, 1.2, sitting(nuomi)) +
      at(726, 450, 1.35, gift('#FF9F5A', '#FFFFFF')),
  ),
  'activity-plan': banner(
    '#CFE0F5',
    ellipse(1100, 120, 420, 300, '#DDEAF9') +
      ellipse(240, 620, 420, 160, '#BFD4EE') +
      at(330, 170, 1.45, feeder()) +
      rect(690, 130, 540, 380, DARK, 30) +
      `<clipPath id="c"><rect x="708" y="148" width="504" height="344" rx="16"/></clipPath>` +
      `<g clip-path="url(#c)">${at(712, 136, 0.52, sceneView({ room: 'living', bowl: 0.7, guests: [{ animal: xiaoju, x: 480, near: 1 }] }))}</g>` +
      ellipse(960, 320, 54, 54, '#FFFFFFCC') +
      shape('M942 292L990 320L942 348Z', DARK),
  ),
  'activity-birthday': banner(
    '#FBDDE3',
    party +
      ellipse(732, 650, 820, 110, '#F5C3CE') +
      at(370, 330, 1.15, sitting(doudou)) +
      at(1100, 330, 1.15, sitting(wangcai)) +
      rect(560, 440, 350, 140, '#FFFFFF', 20) +
      shape(
        'M560 470Q590 520 620 470T680 470T740 470T800 470T860 470T910 470V460Q910 440 890 440H580Q560 440 560 460Z',
        '#F08A8A',
      ) +
      rect(620, 330, 230, 120, '#FFF1C6', 20) +
      [680, 735, 790]
        .map(
          (x) =>
            rect(x - 7, 262, 14, 70, '#8FB8E8', 5) +
            shape(`M${x} 214Q${x + 22} 246 ${x} 260Q${x - 22} 246 ${x} 214Z`, '#FF9F5A'),
        )
        .join(''),
  ),
};

/** What a feeder's camera saw last. */
const view = (scene: Scene) => svg(SCENE_WIDTH, SCENE_HEIGHT, sceneView(scene));

/**
 * Given out in turn by `index % 4`, so a fifth colour is used only if that number changes as well.
 */
const pale = [CREAM, '#DCE9F7', '#E4F1E6', '#FBE1E6'];

/**
 * File names and their SVG, put together in memory before anything is written. A name given twice
 * keeps its last drawing, both within the spread lists and where a later line here repeats a name
 * from them. The beginning and the ending of a name count too: `camera-` has the picture resized,
 * `.png` chooses the format. The cast is needed because the lists mix pairs from several sources,
 * whose common type the compiler sees more loosely.
 */
const pictures: Record<string, string> = {
  'blank.png': silhouette,
  'member-xiaoman.webp': person({ background: CREAM, hair: '#4A3428', top: YELLOW, isLongHaired: true }),
  'member-zhou.webp': person({ background: '#DCE9F7', hair: '#2B2B2B', top: '#4A5A73', hasGlasses: true }),
  'member-xiaolin.webp': person({ background: '#FBE1E6', hair: '#6B4630', top: '#7DBB8A' }),
  'member-chen.webp': person({ background: '#E4F1E6', hair: '#2B2B2B', top: '#D9772B', isLongHaired: true }),
  'member-he.webp': person({ background: CREAM, hair: '#4A3428', top: '#4A90D9', hasGlasses: true }),
  'pet-xiaoju.webp': pet(CREAM, xiaoju),
  'pet-nuomi.webp': pet('#DCE9F7', nuomi),
  'pet-wangcai.webp': pet('#E4F1E6', wangcai),
  'pet-doudou.webp': pet('#FBE1E6', doudou),
  'pet-default.webp': svg(600, 600, rect(0, 0, 600, 600, CREAM) + at(300, 300, 3.6, paw('#F2D27A'))),
  ...(Object.fromEntries([
    ...catBreeds.map(({ key, looks }, index) => [
      `breed-${key}.webp`,
      breed(pale[index % 4]!, catHead(looks)),
    ]),
    ...dogBreeds.map(({ key, looks }, index) => [
      `breed-${key}.webp`,
      breed(pale[index % 4]!, dogHead(looks)),
    ]),
    ...foods.map((it) => [`food-${it.key}.webp`, food(it)]),
    ...memoKinds.map(({ key, icon, colour }) => [`memo-${key}.webp`, disc(colour, icon)]),
    ...deviceKinds.map(({ key }) => [
      `category-${key}.webp`,
      svg(300, 300, rect(0, 0, 300, 300, '#EAF1F9') + products[key]),
    ]),
    ...eventPictures,
    ...Object.entries(banners).map(([key, drawing]) => [`${key}.webp`, drawing]),
  ]) as Record<string, string>),
  'food-default.webp': svg(300, 300, rect(0, 0, 300, 300, '#F8F3E8') + at(150, 128, 0.86, bowl(kibbles))),
  'plan-24.webp': cloud(CREAM, '#F2B93A'),
  'plan-48.webp': cloud('#DCE9F7', '#4A5A73'),
  'sound-clip-can.webp': disc('#F2A65A', 'can'),
  'sound-clip-bag.webp': disc('#7DBB8A', 'paper-bag'),
  'sound-clip-bell.webp': disc('#F2C03D', 'bell'),
  'sound-clip-own.webp': disc('#2196F3', 'mic'),
  'pay-wechat.webp': disc('#3CB371', 'message-circle'),
  'pay-alipay.webp': disc('#1677FF', 'smartphone'),
  'pay-bank.webp': disc('#7A8CA8', 'landmark'),
  'pay-balance.webp': disc('#F2C03D', 'coins'),
  'pay-delivery.webp': disc('#FF9F5A', 'truck'),
  'model-kso00.webp': model('#EDEDED', '#BDBDBD'),
  'model-kso01.webp': model('#F1F3F6', '#D5DAE1'),
  'model-kso02.webp': model('#E3EDF9', '#B9CFE9'),
  'model-kso03.webp': model('#FDE6EA', '#F3BFCB'),
  'camera-living.webp': view({ room: 'living', bowl: 0.5, guests: [{ animal: xiaoju, x: 480, near: 1 }] }),
  'camera-study.webp': view({ room: 'study', bowl: 0.3, guests: [{ animal: nuomi, x: 500, near: 0.8 }] }),
  'camera-grandma.webp': view({ room: 'grandma', bowl: 0.4, guests: [{ animal: doudou, x: 480, near: 1 }] }),
};

/**
 * A function of its own because `__dirname` belongs to CommonJS, where `await` isn't allowed at
 * the top level.
 */
async function main() {
  // Must precede the writing, which doesn't create folders itself; with `recursive` an existing
  // folder is no error.
  mkdirSync(folder, { recursive: true });
  // One picture at a time. A failure ends the loop and leaves the files written so far, so a run
  // that broke off may mix new pictures with old ones.
  for (const [name, drawing] of Object.entries(pictures)) {
    // As a buffer, since sharp takes a plain string for the path of a file.
    const bitmap = sharp(Buffer.from(drawing));
    // Scenes are drawn at their own size and brought to 640 by 480 here. With both sides given
    // sharp fills that size and crops what sticks out, rather than distorting the picture.
    const size = name.startsWith('camera-') ? bitmap.resize(640, 480) : bitmap;
    await (name.endsWith('.png') ? size.png({ palette: true }) : size.webp({ quality: 85 })).toFile(
      path.join(folder, name),
    );
  }
}
// Nobody waits for the promise, and `void` says so; nothing catches a failure here either, so it
// is left to Node to report it.
void main();
