// Draws the pictures that ship with the app: `node --import tsx scripts/pictures`. They are committed.
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';

import { at, DARK, rect, svg, YELLOW } from '../../server/media/drawing';
import { iconFile } from '../../server/media/icon';
import { bowls } from './bowls';
import { devices } from './devices';
import { feeding } from './feeding';
import { loading } from './loading';
import { records } from './records';
import { shop } from './shop';
import { logo, start } from './start';
import { stockIn } from './stockIn';

/**
 * It is resolved from the folder of this script, so the pictures land in the same place whatever
 * the working directory is.
 */
const images = path.resolve(__dirname, '../../assets/images');

/**
 * Each key is a path below the images folder without its ending, and each value is what iconFile
 * needs to draw it.
 */
const iconFiles: Record<string, [icon: string, colour: string]> = {
  'system_share_svgs/wechat': ['message-circle', '#FFFFFF'],
  'system_share_svgs/moments': ['aperture', '#FFFFFF'],
  'system_share_svgs/favorites': ['bookmark', '#FFFFFF'],
  'system_share_svgs/copy-link': ['link', DARK],
  'system_share_svgs/browser': ['globe', DARK],
  'system_share_svgs/album': ['image-down', DARK],
  'system_share_svgs/more': ['ellipsis', DARK],
  'system_share_svgs/close': ['x', DARK],
  'video_player_img/pause': ['pause', '#FFFFFF'],
  'video_player_img/play-one': ['play', '#FFFFFF'],
  'video_player_img/volume-mute': ['volume-x', '#FFFFFF'],
  'video_player_img/volume-notice': ['volume-2', '#FFFFFF'],
  'video_player_img/speed': ['gauge', '#FFFFFF'],
  'video_player_img/off-screen': ['minimize', '#FFFFFF'],
  'video_player_img/full-screen': ['maximize', '#FFFFFF'],
  'video_player_img/replay-music': ['rotate-cw', '#FFFFFF'],
};

/**
 * A name may contain folders, as 'video_player_img/pause' does. They are made first, because
 * writeFileSync fails where a folder is absent; with recursive set, one that exists is no error.
 */
function write(name: string, drawing: string) {
  const file = path.join(images, `${name}.svg`);
  mkdirSync(path.dirname(file), { recursive: true });
  writeFileSync(file, drawing);
}

/**
 * Unlike write, this makes no folder: the one that a name points into has to exist, or sharp
 * rejects.
 */
const bitmap = (name: string, drawing: string) =>
  sharp(Buffer.from(drawing))
    .png()
    .toFile(path.join(images, `${name}.png`));

/** Frames of 80 milliseconds each. */
async function animation(name: string, frames: readonly string[], isEndless: boolean) {
  // Every frame becomes bare pixels of four bytes, and the buffers are joined into one tall strip
  // that pageHeight cuts into frames again. Promise.all keeps their order.
  const bitmaps = frames.map((frame) => sharp(Buffer.from(frame)).ensureAlpha().raw().toBuffer());
  // This has to match the size that loading.ts gives its frames, since raw pixels carry no size:
  // 480 × 60 × 4 is 115,200 bytes a frame.
  const [width, height] = [480, 60];
  await sharp(Buffer.concat(await Promise.all(bitmaps)), {
    raw: { width, height: height * frames.length, channels: 4, pageHeight: height },
  })
    .webp({ quality: 85, loop: isEndless ? 0 : 1, delay: frames.map(() => 80) })
    .toFile(path.join(images, `${name}.webp`));
}

async function main() {
  // All sets share one space of names: where two use the same key, the later one replaces the
  // drawing without an error.
  const drawings = { ...start, ...devices, ...bowls, ...feeding, ...records, ...shop, ...stockIn };
  for (const [name, drawing] of Object.entries(drawings)) write(name, drawing);
  for (const [name, [icon, colour]] of Object.entries(iconFiles)) write(name, iconFile(icon, { colour }));

  // Walking repeats for as long as the wait lasts; arriving plays once.
  await animation('loading-walk', loading.walk, true);
  await animation('loading-arrive', loading.arrive, false);

  // Launchers cut their icons to many shapes, but never into the middle circle, 66 of 108 parts wide.
  await bitmap('launcher', svg(1024, 1024, rect(0, 0, 1024, 1024, '#FFFFFF') + at(512, 378, 2.2, logo)));
  await bitmap('splash', svg(480, 480, at(240, 116, 1.8, logo)));
  // This is the splash at a tenth of its size: 480 becomes 48, 1.8 becomes 0.18, and 116 becomes
  // 11.6, rounded to 12.
  await bitmap('favicon', svg(48, 48, at(24, 12, 0.18, logo)));
  // The file names carry the position, not the icon: 'house' gives icon-0 and icon-selected-0.
  // Reordering the list swaps the pictures of the tabs.
  for (const [index, name] of ['house', 'clapperboard', 'user-round'].entries()) {
    await bitmap(`tabs/icon-${index}`, iconFile(name, { colour: '#616161', size: 75 }));
    await bitmap(
      `tabs/icon-selected-${index}`,
      iconFile(name, { colour: '#2B2B2B', fill: YELLOW, size: 75 }),
    );
  }
}
void main();
