/** Recordings that members make on the live page: the stream itself, as it was sent. */
import { randomBytes } from 'node:crypto';
import { closeSync, mkdirSync, openSync, writeSync } from 'node:fs';
import path from 'node:path';

import sharp from 'sharp';

import { keepFile, placeOf } from '../../base/files';
import { type Device, type DeviceMember, storedFiles } from '../../records';
import { keepRecording } from '../../videos';
import { askForStream, isPushing, type Viewer, watch } from './live';
import { middleOf } from './stills';
import { QUALITIES } from './view';
import { cluster, type Frame, head, index, ORIGIN, webpOf } from './webm';

const LONGEST = 2700 * 1000;
/** Milliseconds that the player can jump between. */
const STEP = 1000;
/** A thumbnail sheet has ten by ten tiles, of which the first 21 stand for twentieths of the recording. */
const TILE = { width: 184, height: 138 };
const TILES = 21;

/** A file that grows, and is a whole recording once it is finished. */
function openFile(deviceId: string, height: number) {
  const key = `u/${randomBytes(16).toString('hex')}/${deviceId}.webm`;
  mkdirSync(path.dirname(placeOf(key)), { recursive: true });
  const file = openSync(placeOf(key), 'w');
  const headOf = (size: number, milliseconds: number, indexAt: number) =>
    head((height * 16) / 9, height, { size, milliseconds, indexAt });
  let size = writeSync(file, headOf(ORIGIN, 0, ORIGIN));
  const clusters: { at: number; place: number }[] = [];
  return {
    key,
    add(frames: readonly Frame[], since: number) {
      clusters.push({ at: frames[0]!.at - since, place: size });
      size += writeSync(file, cluster(frames, since));
    },
    finish(milliseconds: number) {
      const indexAt = size;
      size += writeSync(file, index(clusters));
      const finished = headOf(size, milliseconds, indexAt);
      writeSync(file, finished, 0, finished.length, 0);
      closeSync(file);
      storedFiles.create({ key, name: path.basename(key), mimeType: 'video/webm', size });
    },
  };
}

async function drawSheet(pictures: readonly Frame[]): Promise<Buffer> {
  const tiles = Array.from({ length: TILES }, async (_, tile) => ({
    input: await middleOf(webpOf(pictures[Math.round((tile / (TILES - 1)) * (pictures.length - 1))]!.data))
      .resize(TILE)
      .toBuffer(),
    left: (tile % 10) * TILE.width,
    top: Math.floor(tile / 10) * TILE.height,
  }));
  const size = { width: 10 * TILE.width, height: 10 * TILE.height };
  return sharp({ create: { ...size, channels: 3, background: '#000000' } })
    .composite(await Promise.all(tiles))
    .webp({ quality: 70 })
    .toBuffer();
}

/** Files what was recorded, with the pictures that stand for it. */
async function file(membership: DeviceMember, url: string, pictures: readonly Frame[], end: number) {
  const keep = (picture: Buffer) =>
    keepFile(`u/${randomBytes(16).toString('hex')}.webp`, 'picture.webp', 'image/webp', picture).data.key;
  const start = pictures[0]!.at;
  keepRecording(membership, start, end, {
    duration: Math.max(1, Math.round((end - start) / 1000)),
    url,
    poster: keep(await middleOf(webpOf(pictures[0]!.data)).webp().toBuffer()),
    sprite: keep(await drawSheet(pictures)),
  });
}

/** How to end the recordings that run, by membership. */
const running = new Map<string, () => Promise<void>>();

/** Ends the member's recording; there may be none any more. */
export const stopRecording = async (membership: DeviceMember): Promise<void> =>
  running.get(membership.uuid)?.();

export async function startRecording(device: Device, membership: DeviceMember): Promise<void> {
  if (!isPushing(device)) await askForStream(device, device.data.current_stream);
  // Nothing may wait from here on until the new one is noted: another phone of the member may begin one, too.
  void stopRecording(membership);

  let film: ReturnType<typeof openFile> | undefined;
  let waiting: Frame[] = [];
  /** One picture a step, and fewer of a long recording. */
  let pictures: Frame[] = [];
  let apart = STEP;
  let shown = 0;
  let end = 0;

  const write = () => {
    if (waiting.length) film?.add(waiting, pictures[0]!.at);
    waiting = [];
  };
  const viewer: Viewer = {
    mayTalk: false,
    show(frames, quality) {
      const picture = frames.at(-1)!;
      film ??= openFile(device.data.device_id, QUALITIES[quality]);
      end = picture.at;
      // Every second picture will do.
      const isKept = shown % 2 === 0;
      // It begins with a picture.
      waiting.push(...(shown ? frames.slice(0, -1) : []), ...(isKept ? [picture] : []));
      shown += 1;
      if (!pictures.length || picture.at - pictures.at(-1)!.at >= apart) pictures.push(picture);
      if (pictures.length > 4 * TILES) {
        pictures = pictures.filter((_, place) => place % 2 === 0);
        apart *= 2;
      }
      if (end - waiting[0]!.at >= STEP) write();
    },
    end: () => void finish(),
  };
  const leave = watch(device, viewer);
  const limit = setTimeout(() => void finish(), LONGEST);
  const finish = async () => {
    running.delete(membership.uuid);
    clearTimeout(limit);
    leave();
    if (!film) return;
    write();
    film.finish(end - pictures[0]!.at);
    await file(membership, film.key, pictures, end).catch((error) => console.error('[recording]', error));
  };
  running.set(membership.uuid, finish);
}
