/** Live streams: a feeder pushes its picture while somebody wants it. */
import { type Device, devices } from '../../records';
import { announce, announceChange } from '../events';
import { feederOf } from '../feeders';
import { microphone, PACKET } from './sound';
import { keepLastPicture } from './stills';
import { pictureAt, type Quality } from './view';
import { type Frame, frameOf } from './webm';

const FRAME = 100;
/** A feeder begins a moment after it was asked. */
const START = 800;
/** So long it goes on without a viewer. */
const PATIENCE = 60_000;
/** A machine that has slept was deaf meanwhile. */
const MEMORY = 1000;

export interface Viewer {
  /** Pictures and sound since the last time, ascending. */
  show(frames: readonly Frame[], quality: Quality): void;
  /** The stream is over. */
  end(): void;
}

interface Stream {
  quality: Quality;
  viewers: Set<Viewer>;
  /** When it was last asked for or looked at. */
  wantedAt: number;
}
const streams = new Map<string, Stream>();

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

export const isPushing = (device: Device) => streams.has(device.uuid);

/** What each feeder was asked last. */
const requests = new Map<string, Promise<unknown>>();
/** Whether there is a picture. One that is on its way is waited for. */
export async function hasStream(device: Device): Promise<boolean> {
  await requests.get(device.uuid);
  return isPushing(device);
}

/** Whether its camera shows anything to anybody. */
export function canSee(device: Device): boolean {
  const feeder = feederOf(device)?.data;
  return feeder?.offlineSince === null && !feeder.privacy;
}

/** Asks a feeder for its picture in this quality; resolves when it has taken that in. */
export async function askForStream(device: Device, quality: Quality): Promise<void> {
  // The first drawing takes far longer than the later ones, so it isn't left to the first viewer.
  const isReady = Promise.all([pause(START), isPushing(device) || pictureAt(device, Date.now(), quality)]);
  requests.set(device.uuid, isReady);
  await isReady;
  if (!canSee(device)) return;
  if (device.data.current_stream !== quality) devices.update(device, { data: { current_stream: quality } });
  const running = streams.get(device.uuid);
  if (running) {
    if (running.quality !== quality) announceChange(device);
    Object.assign(running, { quality, wantedAt: Date.now() });
    return;
  }
  const stream: Stream = { quality, viewers: new Set(), wantedAt: Date.now() };
  streams.set(device.uuid, stream);
  push(device, stream).catch((error) => console.error(`[camera ${device.data.device_id}]`, error));
  announce(device, { type: 'deviceMemberUpdate', action: 'update', stream: 'push' });
}

/** Looks at a running stream, until the returned function is called. */
export function watch(device: Device, viewer: Viewer): () => void {
  const stream = streams.get(device.uuid);
  stream?.viewers.add(viewer);
  return () => void stream?.viewers.delete(viewer);
}

async function push(device: Device, stream: Stream): Promise<void> {
  const ear = microphone(device);
  let heard = Date.now();
  let last: Buffer | undefined;
  try {
    while (canSee(device) && Date.now() - stream.wantedAt < PATIENCE) {
      const at = Date.now();
      if (stream.viewers.size) {
        stream.wantedAt = at;
        const { quality } = stream;
        const frames: Frame[] = [];
        heard = Math.max(heard, at - MEMORY);
        for (; heard < at; heard += PACKET)
          frames.push({ track: 'sound', at: heard, data: ear.packetAt(heard) });
        last = await pictureAt(device, at, quality);
        frames.push({ track: 'picture', at, data: frameOf(last) });
        for (const viewer of stream.viewers) {
          try {
            viewer.show(frames, quality);
          } catch (error) {
            // A full disk, for example, ends a recording, and nobody else's picture.
            console.error(`[camera ${device.data.device_id}]`, error);
            stream.viewers.delete(viewer);
            viewer.end();
          }
        }
      } else {
        heard = at;
      }
      await pause(at + FRAME - Date.now());
    }
  } finally {
    streams.delete(device.uuid);
    for (const viewer of stream.viewers) viewer.end();
    ear.close();
  }
  // Who gave the feeder up meanwhile leaves no picture of their home to its next owner.
  if (last && device.data.device_member_uuid) await keepLastPicture(device, last);
}
