// Draws the pictures that the demo records point to: `node --import tsx server/media/drawPictures.ts`. They are committed.
import { mkdirSync } from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';

import { at, CREAM, DARK, ellipse, feeder, line, rect, shape, svg, YELLOW } from './drawing';
import { doudou, nuomi, wangcai, xiaoju } from './pets';
import { SCENE_HEIGHT, SCENE_WIDTH, type Scene, sceneView } from './scene';

const folder = path.join(__dirname, 'pictures');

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

interface Person {
  background: string;
  hair: string;
  top: string;
  isLongHaired?: boolean;
  hasGlasses?: boolean;
}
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

const silhouette = svg(
  300,
  300,
  rect(0, 0, 300, 300, '#F0F0F0') +
    ellipse(150, 118, 50, 54, '#CCCCCC') +
    shape('M44 300Q50 196 150 196T256 300Z', '#CCCCCC'),
);

const model = (tower: string, shade: string) => svg(558, 693, at(80, 44, 2, feeder(tower, shade)));

/** What a feeder's camera saw last. */
const view = (scene: Scene) => svg(SCENE_WIDTH, SCENE_HEIGHT, sceneView(scene));

const pictures: Record<string, string> = {
  'blank.png': silhouette,
  'member-xiaoman.webp': person({ background: CREAM, hair: '#4A3428', top: YELLOW, isLongHaired: true }),
  'member-zhou.webp': person({ background: '#DCE9F7', hair: '#2B2B2B', top: '#4A5A73', hasGlasses: true }),
  'member-xiaolin.webp': person({ background: '#FBE1E6', hair: '#6B4630', top: '#7DBB8A' }),
  'pet-xiaoju.webp': pet(CREAM, xiaoju),
  'pet-nuomi.webp': pet('#DCE9F7', nuomi),
  'pet-wangcai.webp': pet('#E4F1E6', wangcai),
  'pet-doudou.webp': pet('#FBE1E6', doudou),
  'model-kso01.webp': model('#FFFFFF', '#E8E8E8'),
  'model-kso02.webp': model('#E3EDF9', '#B9CFE9'),
  'model-kso03.webp': model('#FDE6EA', '#F3BFCB'),
  'camera-living.webp': view({ room: 'living', bowl: 0.5, guests: [{ animal: xiaoju, x: 480, near: 1 }] }),
  'camera-study.webp': view({ room: 'study', bowl: 0.3, guests: [{ animal: nuomi, x: 500, near: 0.8 }] }),
  'camera-grandma.webp': view({ room: 'grandma', bowl: 0.4, guests: [{ animal: doudou, x: 480, near: 1 }] }),
};

async function main() {
  mkdirSync(folder, { recursive: true });
  for (const [name, drawing] of Object.entries(pictures)) {
    const bitmap = sharp(Buffer.from(drawing));
    const size = name.startsWith('camera-') ? bitmap.resize(640, 480) : bitmap;
    await (name.endsWith('.png') ? size.png({ palette: true }) : size.webp({ quality: 85 })).toFile(
      path.join(folder, name),
    );
  }
}
void main();
