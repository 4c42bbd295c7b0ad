/** What a feeder's loudspeaker gives: sounds that it was told to play, and voices. */
import { readFileSync } from 'node:fs';
import path from 'node:path';

import OpusScript from 'opusscript';

import { uploadFolder } from '../base/files';
import { RATE, readWav, samplesIn, wav } from '../media/wav';
import { chinaTime, type Device } from '../records';
import { packetsOf } from './camera/webm';

/** The samples of a sound that comes with the server. */
export const soundFile = (name: string): Int16Array =>
  readWav(readFileSync(path.join(__dirname, '../media/sounds', name)));

/**
 * The samples of what a browser has recorded, as far as a feeder would say it; none of a phone's own format, which
 * nothing here can read.
 */
export function recording(key: string): Int16Array {
  const file = readFileSync(path.join(uploadFolder(), key));
  const mostBytes = (MOST_AHEAD / 1000) * RATE * 2;
  if (file.toString('latin1', 0, 4) === 'RIFF') return readWav(file.subarray(0, mostBytes));
  const opus = new OpusScript(RATE, 1);
  try {
    const pieces: Buffer[] = [];
    let length = 0;
    for (const packet of packetsOf(file)) {
      const piece = Buffer.from(opus.decode(packet));
      pieces.push(piece);
      length += piece.length;
      if (length >= mostBytes) break;
    }
    return samplesIn(Buffer.concat(pieces));
  } catch {
    return new Int16Array();
  } finally {
    opus.delete();
  }
}

interface Sounding {
  from: number;
  samples: Int16Array;
}
const soundings = new Map<string, Sounding[]>();
const endOf = ({ from, samples }: Sounding) => from + (samples.length / RATE) * 1000;

/** Bytes of a voice that sound as one: phones may send it in any pieces, also in thousands of tiny ones. */
const BLOCK = RATE / 10;
/** Nobody speaks faster than a feeder can say it. */
const MOST_AHEAD = 30_000;

/** Lets it sound, after whatever it still has to say; false when that is too much already. */
function sound(device: Device, samples: Int16Array): boolean {
  const now = Date.now();
  const open = (soundings.get(device.uuid) ?? []).filter((it) => endOf(it) > now - 1000);
  const from = Math.max(now, ...open.map(endOf));
  if (from - now > MOST_AHEAD) return false;
  soundings.set(device.uuid, [...open, { from, samples }]);
  return true;
}

export const isSounding = (device: Device, at: number): boolean =>
  (soundings.get(device.uuid) ?? []).some((it) => it.from <= at && at < endOf(it));

/** Adds what it gives from a moment on to `samples`. */
export function addSpeaker(device: Device, at: number, samples: Int16Array): void {
  for (const sounding of soundings.get(device.uuid) ?? []) {
    mix(samples, sounding.samples, Math.round(((at - sounding.from) * RATE) / 1000));
  }
}

/** Adds a sound to `target`, from this sample of the sound on. */
export function mix(target: Int16Array, samples: Int16Array, start: number, loudness = 1): void {
  for (let index = Math.max(0, -start); index < target.length && start + index < samples.length; index += 1) {
    const sum = target[index]! + samples[start + index]! * loudness;
    target[index] = Math.max(-32_768, Math.min(32_767, sum));
  }
}

/** The last thing that people beside a feeder heard from it. */
export interface Heard {
  what: string;
  /** China time. */
  at: string;
  /** Where a browser finds it; a voice is asked of the bench. */
  url: string | null;
}
const heard = new Map<string, Heard>();
const voices = new Map<string, Buffer>();

export const heardFrom = (device: Device): Heard | null => heard.get(device.uuid) ?? null;
/** The last voice, as a sound file. */
export const voiceFrom = (device: Device): Buffer | undefined => voices.get(device.uuid);

/** Plays a sound that comes with the server, or one that a member has recorded: those lie in a folder. */
export function play(device: Device, what: string, key: string): void {
  sound(device, key.includes('/') ? recording(key) : soundFile(key));
  heard.set(device.uuid, { what, at: chinaTime(), url: `/cdn/${key}` });
}

/** Takes a voice piece by piece. */
export function speak(device: Device): { say(piece: Buffer): void; finish(): void } {
  const said: Buffer[] = [];
  let waiting: Buffer[] = [];
  let length = 0;
  function flush(): void {
    const block = Buffer.concat(waiting);
    if (sound(device, samplesIn(block))) said.push(block);
    waiting = [];
    length = 0;
  }
  return {
    say(piece) {
      waiting.push(piece);
      length += piece.length;
      if (length >= BLOCK) flush();
    },
    finish() {
      if (length) flush();
      if (!said.length) return;
      voices.set(device.uuid, wav(samplesIn(Buffer.concat(said))));
      heard.set(device.uuid, { what: '语音', at: chinaTime(), url: null });
    },
  };
}
