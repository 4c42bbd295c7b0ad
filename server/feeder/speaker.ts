/** What a feeder's loudspeaker gives: sounds that it was told to play, and voices. */
import { readFileSync } from 'node:fs';
import path from 'node:path';

import { type Device } from '../records';

/** Samples a second of all sounds here: one channel of 16 bits. */
export const RATE = 16_000;

/** A sound file that comes with the server. */
export const soundFile = (name: string): Int16Array => {
  const wav = readFileSync(path.join(__dirname, '../media/sounds', name));
  return new Int16Array(wav.buffer.slice(wav.byteOffset + 44, wav.byteOffset + wav.length));
};

interface Sounding {
  from: number;
  samples: Int16Array;
}
const soundings = new Map<string, Sounding[]>();

const endOf = ({ from, samples }: Sounding) => from + (samples.length / RATE) * 1000;

/** Lets it sound, after whatever it still has to say. */
export function play(device: Device, samples: Int16Array): void {
  const now = Date.now();
  const open = (soundings.get(device.uuid) ?? []).filter((it) => endOf(it) > now - 1000);
  const from = Math.max(now, ...open.map(endOf));
  soundings.set(device.uuid, [...open, { from, samples }]);
}

/** What it gives from a moment on, added to `samples`. */
export function addSpeaker(device: Device, at: number, samples: Int16Array): void {
  for (const sounding of soundings.get(device.uuid) ?? []) {
    mix(samples, sounding.samples, Math.round(((at - sounding.from) * RATE) / 1000));
  }
}

/** Adds a sound to `target`, from this sample of the sound on. */
export function mix(target: Int16Array, sound: Int16Array, start: number, loudness = 1): void {
  for (let index = Math.max(0, -start); index < target.length && start + index < sound.length; index += 1) {
    const sum = target[index]! + sound[start + index]! * loudness;
    target[index] = Math.max(-32_768, Math.min(32_767, sum));
  }
}
