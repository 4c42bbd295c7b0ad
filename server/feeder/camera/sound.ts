import OpusScript from 'opusscript';

import { type Device } from '../../records';
import { RATE } from '../../media/wav';
import { addSpeaker, mix, soundFile } from '../speaker';
import { COMES, goingOn, LEAVES, spanOf } from './view';

/** Milliseconds that one packet lasts. */
export const PACKET = 20;
const SAMPLES = (RATE / 1000) * PACKET;

let files: { dispense: Int16Array; eating: Int16Array } | undefined;

/** What a feeder's microphone hears from a moment on, for the length of a packet. */
function heardAt(device: Device, at: number): Int16Array {
  files ??= { dispense: soundFile('dispense.wav'), eating: soundFile('eating.wav') };
  const { dispense, eating } = files;
  const samples = new Int16Array(SAMPLES);
  const now = goingOn(device, at);
  const sampleOf = (since: number) => Math.round((since * RATE) / 1000);
  for (const portion of now.falling) mix(samples, dispense, sampleOf((at - spanOf(portion)[0]) % 2000), 0.8);
  for (const meal of now.eating) {
    const [from, to] = spanOf(meal);
    const since = at - from - COMES;
    if (since >= 0 && at < to - LEAVES) mix(samples, eating, sampleOf(since) % eating.length, 0.8);
  }
  addSpeaker(device, at, samples);
  return samples;
}

/** Packs what a microphone hears, packet by packet. */
export function microphone(device: Device) {
  const opus = new OpusScript(RATE, 1, OpusScript.Application.AUDIO);
  return {
    packetAt: (at: number) => Buffer.from(opus.encode(Buffer.from(heardAt(device, at).buffer), SAMPLES)),
    close: () => opus.delete(),
  };
}
