// Makes the sample clips with their posters and thumbnails: `node --import tsx server/media/makeClips.ts [name…]`. They are
// committed: only whoever changes them needs ffmpeg.
import { execFileSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdirSync } from 'node:fs';
import path from 'node:path';
import sharp from 'sharp';

import { svg } from './drawing';
import { demo, type Film, highlights, loops } from './films';
import { SCENE_HEIGHT, SCENE_WIDTH, sceneView, WIDE_MARGIN } from './scene';

const clips = path.join(__dirname, 'clips');
const pictures = path.join(__dirname, 'pictures');
const sound = (name: string) => path.join(__dirname, 'sounds', `${name}.wav`);

/**
 * The margin widens the picture on both sides while the origin moves along, so scene coordinates
 * stay the same. Nothing is rendered until a caller asks for output.
 */
const frame = (film: Film, second: number, margin = 0) =>
  sharp(
    Buffer.from(svg(SCENE_WIDTH + 2 * margin, SCENE_HEIGHT, sceneView(film.scene(second)), [-margin, 0])),
  );

async function makeClip(name: string, film: Film, margin = 0): Promise<void> {
  const { seconds, rate, eating, falling } = film;
  // Each term is 1 during its bite and 0 otherwise. A film without bites needs the '0', as the
  // volume expression would otherwise lack an operand.
  const bites = eating.map(([from, to]) => `between(t,${from},${to})`).join('+') || '0';
  // The filter takes milliseconds, so 0.8 becomes 800. Films in which nothing falls mute the same
  // input, which keeps the filter graph in one shape.
  const food = falling === undefined ? 'volume=0' : `adelay=${falling * 1000}`;
  // Raw video has no header, so size, pixel format and rate given here must match the frames
  // written below. The looped chewing and the padded food sound have no end of their own; `-t`
  // cuts them to the film.
  const encoder = spawn(
    'ffmpeg',
    [
      ...['-v', 'error', '-y'],
      ...['-f', 'rawvideo', '-pix_fmt', 'rgb24', '-s', `${SCENE_WIDTH + 2 * margin}x${SCENE_HEIGHT}`],
      ...['-r', `${rate}`, '-i', '-', '-stream_loop', '-1', '-i', sound('eating'), '-i', sound('dispense')],
      '-filter_complex',
      `[1]volume='0.6*min(1,${bites})':eval=frame[eating];[2]${food},apad[food];[eating][food]amix=normalize=0[sound]`,
      ...['-map', '0:v', '-map', '[sound]', '-t', `${seconds}`],
      ...[
        '-c:v',
        'libx264',
        '-preset',
        'veryslow',
        '-tune',
        'animation',
        '-crf',
        '27',
        '-pix_fmt',
        'yuv420p',
      ],
      ...['-g', '120', '-c:a', 'aac', '-b:a', '32k', '-ar', '16000', '-movflags', '+faststart'],
      ...['-fflags', '+bitexact', '-map_metadata', '-1', path.join(clips, `${name}.mp4`)],
    ],
    { stdio: ['pipe', 'inherit', 'inherit'] },
  );
  const frames = seconds * rate;
  const AT_ONCE = 8;
  for (let first = 0; first < frames; first += AT_ONCE) {
    // Renders up to eight frames at once, which bounds the memory. A loop has 1500 frames, so its
    // last batch holds 4. Alpha is removed because rgb24 expects three bytes a pixel.
    const some = Array.from({ length: Math.min(AT_ONCE, frames - first) }, (_, index) =>
      frame(film, (first + index) / rate, margin)
        .removeAlpha()
        .raw()
        .toBuffer(),
    );
    // Waits for the whole batch and writes it in order, since ffmpeg tells frames apart only by
    // their position in the stream.
    for (const picture of await Promise.all(some)) {
      // A false result means that the pipe is full; going on without the wait would pile up frames
      // in memory.
      if (!encoder.stdin.write(picture)) await once(encoder.stdin, 'drain');
    }
  }
  // The end of input lets ffmpeg finish the file, and the wait keeps the next clip from starting
  // before that.
  encoder.stdin.end();
  await once(encoder, 'close');
}

/** Ten by ten tiles, of which the first 21 stand for twentieths of the clip and the others stay black. */
async function makeThumbnails(name: string, film: Film): Promise<void> {
  const [width, height] = [184, 138];
  // The last tile would fall on the very end, where there is no frame, so it takes the last one:
  // 11.96 for 12 seconds at 24. Tile 20 starts the third row, at 0, 276.
  const tiles = Array.from({ length: 21 }, async (_, index) => ({
    input: await frame(film, Math.min((film.seconds * index) / 20, film.seconds - 1 / film.rate))
      .resize(width, height)
      .png()
      .toBuffer(),
    left: (index % 10) * width,
    top: Math.floor(index / 10) * height,
  }));
  await sharp({ create: { width: width * 10, height: height * 10, channels: 3, background: '#000000' } })
    .composite(await Promise.all(tiles))
    .webp({ quality: 80 })
    .toFile(path.join(pictures, `sheet-${name}.webp`));
}

async function main() {
  mkdirSync(clips, { recursive: true });
  const wanted = process.argv.slice(2);
  // Without names on the command line everything is made.
  const isWanted = ([name]: [string, unknown]) => !wanted.length || wanted.includes(name);
  for (const [name, film] of Object.entries({ ...highlights, ...loops }).filter(isWanted)) {
    await makeClip(name, film);
    await frame(film, film.poster)
      .resize(1060, 795)
      .webp({ quality: 82 })
      .toFile(path.join(pictures, `poster-${name}.webp`));
    if (name in highlights) await makeThumbnails(name, film);
  }
  // The demo is wider than the others and gets neither poster nor thumbnails.
  if (isWanted(['demo', demo])) await makeClip('demo', demo, WIDE_MARGIN);
  execFileSync('du', ['-sh', clips], { stdio: 'inherit' });
}
void main();
