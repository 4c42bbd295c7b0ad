/** Recordings that members make on the live page: the stream itself, as it was sent. */
import { randomBytes } from 'node:crypto';
import { closeSync, openSync, rmSync, writeFileSync, writeSync } from 'node:fs';

import sharp from 'sharp';

import { keepFile, keepWritten, newFile } from '../../base/files';
import { type Device, type DeviceMember, type Installation, store } from '../../records';
import { keepRecording } from '../../videos';
import { askForStream, isPushing, type Viewer, watch } from './live';
import { middleOf } from './stills';
import { QUALITIES } from './view';
import { cluster, type Frame, head, index, ORIGIN, webpOf } from './webm';

const LONGEST = 2700 * 1000;
/** Milliseconds that the player can jump between. */
const STEP = 1000;
/** A recording whose last picture is older has ended before its phone asked. */
const LATELY = 10_000;
/** A thumbnail sheet has ten by ten tiles, of which the first 21 stand for twentieths of the recording. */
const TILE = { width: 184, height: 138 };
const TILES = 21;

/** A file that grows, and is a whole recording once it is finished. */
function openFilm(height: number) {
  const place = newFile();
  const file = openSync(place, 'w');
  const headOf = (size: number, milliseconds: number, indexAt: number) =>
    head((height * 16) / 9, height, { size, milliseconds, indexAt });
  let size = 0;
  const put = (bytes: Buffer) => {
    writeFileSync(file, bytes);
    size += bytes.length;
  };
  const clusters: { at: number; place: number }[] = [];
  return {
    place,
    add(frames: readonly Frame[], since: number) {
      if (!size) put(headOf(ORIGIN, 0, ORIGIN));
      clusters.push({ at: frames[0]!.at - since, place: size });
      put(cluster(frames, since));
    },
    finish(milliseconds: number) {
      const indexAt = size;
      put(index(clusters));
      const finished = headOf(size, milliseconds, indexAt);
      writeSync(file, finished, 0, finished.length, 0);
    },
    close: () => closeSync(file),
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
async function keep(film: string, { device, membership }: Task, pictures: readonly Frame[], end: number) {
  const [first] = pictures as [Frame];
  const poster = await middleOf(webpOf(first.data)).webp().toBuffer();
  const sheet = await drawSheet(pictures);
  const keyFor = (extension: string) => `u/${randomBytes(16).toString('hex')}${extension}`;
  const keepPicture = (picture: Buffer) =>
    keepFile(keyFor('.webp'), 'picture.webp', 'image/webp', picture).data.key;
  store.transaction(() => {
    const name = `${device.data.device_id}.webm`;
    keepRecording(membership, first.at, end, {
      duration: Math.max(1, Math.round((end - first.at) / 1000)),
      url: keepWritten(film, keyFor(`/${name}`), name, 'video/webm').data.key,
      poster: keepPicture(poster),
      sprite: keepPicture(sheet),
    });
  });
}

/** What is recorded, for whom, and the phone that began it. */
interface Task {
  device: Device;
  membership: DeviceMember;
  installation: Installation;
}

/** When its last picture came; undefined when there is no film. */
type End = number | undefined;
/**
 * How to end the recordings, by phone and membership. One that has ended by itself stays until its phone asks: then that
 * hears whether there is a film.
 */
const recordings = new Map<string, () => Promise<End>>();
const keyOf = ({ membership, installation }: Task) => `${installation.uuid} ${membership.uuid}`;

/** Ends the phone's recording, and says when it isn't what the phone thinks. After a restart there is none any more. */
export async function stopRecording(task: Task): Promise<{ message?: string }> {
  const finish = recordings.get(keyOf(task));
  recordings.delete(keyOf(task));
  const asked = Date.now();
  const end = finish ? await finish() : 0;
  if (end === undefined) return { message: '录像未能保存' };
  return end < asked - LATELY ? { message: '录制先前已结束，已保存的部分可在录像下载页面查看' } : {};
}

/** Keeps what has been recorded until now, before the server ends. */
export const finishRecordings = () => Promise.allSettled([...recordings.values()].map((finish) => finish()));

export async function startRecording(task: Task): Promise<void> {
  const { device, membership, installation } = task;
  if (!isPushing(device)) await askForStream(device, device.data.current_stream);
  // Nothing may wait from here on until the new one is noted: the phone may begin another one, too.
  stopRecording(task).catch(() => {});

  const film = openFilm(QUALITIES[device.data.current_stream]);
  let waiting: Frame[] = [];
  /** One picture a step, and fewer of a long recording. */
  let pictures: Frame[] = [];
  let apart = STEP;
  let shown = 0;
  let end = 0;

  const write = () => {
    if (waiting.length) film.add(waiting, pictures[0]!.at);
    waiting = [];
  };
  /** Nobody films a home that is closed to them, or with a phone on which they have signed out. */
  const mayFilm = () =>
    membership.is_active &&
    membership.data.auth !== '3' &&
    installation.data.siteuser_id === membership.data.siteuser_id;

  const viewer: Viewer = {
    show(frames) {
      if (!mayFilm()) return finishByItself();
      const picture = frames.at(-1)!;
      if (waiting.length && picture.at - waiting[0]!.at >= STEP) write();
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
    },
    end: () => finishByItself(),
  };
  const leave = watch(device, viewer);

  async function complete(): Promise<End> {
    clearTimeout(limit);
    leave();
    try {
      if (!pictures.length) throw new Error('No picture has come');
      write();
      film.finish(end - pictures[0]!.at);
      await keep(film.place, task, pictures, end);
      return end;
    } catch (error) {
      console.error('[recording]', error);
      return undefined;
    } finally {
      film.close();
      rmSync(film.place, { force: true });
      pictures = [];
    }
  }
  let completed: Promise<End> | undefined;
  const finish = () => (completed ??= complete());
  const finishByItself = () => void finish().catch(() => {});
  const limit = setTimeout(finishByItself, LONGEST);
  recordings.set(keyOf(task), finish);
}
