// Makes the sounds that are heard beside the phone and in the clips: `node --import tsx server/media/makeSounds.ts`. They
// are committed.
import { mkdirSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { RATE, wav } from './wav';

/**
 * Gives the value at a second. Some sounds carry noise or filter state from call to call, so they
 * must be asked in order of time.
 */
type Sound = (seconds: number) => number;

/** The same noise in every run. */
let seed = 1;
/**
 * A number from about -1 to 1; the first is about 0.028. All sounds draw from the one seed, so
 * adding or moving a sound changes the noise of those after it.
 */
const noise = () => {
  seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
  return seed / 0x3fffffff - 1;
};
const tone = (hertz: number, seconds: number) => Math.sin(2 * Math.PI * hertz * seconds);
/** Begins at once and fades within so many seconds. */
const fading = (since: number, length: number) => (since < 0 ? 0 : Math.exp((-5 * since) / length));

/** Noise around a pitch. */
function hiss(hertz: number, width: number): () => number {
  // A resonating filter: the angle sets the pitch, and a radius closer to 1 makes the band
  // narrower. Every call moves it on by one step.
  const turn = (2 * Math.PI * hertz) / RATE;
  const radius = 1 - (Math.PI * width) / RATE;
  let [last, before] = [0, 0];
  return () => {
    const next = (1 - radius) * 4 * noise() + 2 * radius * Math.cos(turn) * last - radius * radius * before;
    [before, last] = [last, next];
    return next;
  };
}

/** Short knocks at these moments, each `[second, loudness, hertz]`. */
const knocks =
  (hits: readonly (readonly [at: number, loudness: number, hertz: number])[], length: number): Sound =>
  (now) =>
    hits.reduce((sum, [at, loudness, hertz]) => {
      // By the end of its length a knock has faded to under one percent, so it can be dropped
      // without a click.
      const since = now - at;
      if (since < 0 || since > length) return sum;
      return sum + loudness * fading(since, length) * (0.6 * tone(hertz, since) + 0.4 * noise());
    }, 0);

function can(): Sound {
  const [air, metal] = [hiss(5200, 2400), hiss(2600, 300)];
  // A knock at 0.05, escaping air from 0.18, then a falling tone at 0.75 and a last ring.
  return (now) =>
    0.7 * metal() * fading(now - 0.05, 0.06) +
    0.5 * air() * fading(now - 0.18, 0.55) +
    (now > 0.75 ? 0.7 * tone(420 - 900 * (now - 0.75), now - 0.75) * fading(now - 0.75, 0.12) : 0) +
    0.5 * metal() * fading(now - 0.78, 0.3);
}

function bag(): Sound {
  const foil = hiss(4800, 3200);
  // Moments fall between 0 and 1.9, inside the two seconds of the sound; the 0.02 below keeps a
  // faint rustle between them.
  const crackles = Array.from({ length: 90 }, () => [(noise() + 1) * 0.95, (noise() + 1) * 0.5] as const);
  return (now) =>
    foil() * crackles.reduce((sum, [at, loudness]) => sum + loudness * fading(now - at, 0.03), 0.02) * 0.7;
}

/**
 * Two strokes; the second has faded by 1.95, just before the end.
 */
const bell: Sound = (now) =>
  [0, 0.45].reduce(
    (sum, at) =>
      sum +
      fading(now - at, 1.5) *
        (0.3 * tone(2093, now - at) + 0.16 * tone(4186 * 1.01, now - at) + 0.1 * tone(5800, now - at)),
    0,
  );

/**
 * Beeps start at 0, 0.33 and 0.66. The limit of 0.9 keeps out a fourth at 0.99.
 */
const beeps: Sound = (now) => (now < 0.9 && now % 0.33 < 0.16 ? 0.45 * tone(1760, now) : 0);

/** Kibbles that fall into the bowl, fewer and fewer. */
const dispense = () =>
  knocks(
    Array.from({ length: 60 }, (_, index) => [
      0.1 + 1.5 * (index / 60) ** 1.2 + noise() * 0.03,
      0.35 + noise() * 0.15,
      1300 + noise() * 500,
    ]),
    0.05,
  );

/** Crunching and a purr, without a seam when it repeats. */
function eating(): Sound {
  // Every seventh crunch is left out as a pause, and the last ends well before 6 seconds, so none
  // is cut at the seam.
  const crunches = Array.from({ length: 19 }, (_, index) => index * 0.3 + 0.12 + noise() * 0.03).flatMap(
    (at, index) =>
      index % 7 === 6
        ? []
        : [0, 0.035, 0.08].map((later) => [at + later, 0.3 + noise() * 0.1, 900 + noise() * 350] as const),
  );
  const teeth = knocks(crunches, 0.045);
  const breath = hiss(140, 120);
  // Both swells complete whole cycles in 6 seconds, 150 and 2, and so meet at the seam.
  return (now) =>
    teeth(now) + 0.01 * breath() * (0.6 + 0.4 * tone(25, now)) * (0.75 + 0.25 * tone(1 / 3, now));
}

const sounds: Record<string, readonly [seconds: number, sound: Sound]> = {
  'system-can': [1.5, can()],
  'system-bag': [2, bag()],
  'system-bell': [2, bell],
  'reset-beeps': [1, beeps],
  dispense: [2, dispense()],
  eating: [6, eating()],
};

const folder = path.join(__dirname, 'sounds');
mkdirSync(folder, { recursive: true });
for (const [name, [seconds, sound]] of Object.entries(sounds)) {
  const values = Float64Array.from({ length: seconds * RATE }, (_, index) => sound(index / RATE));
  // A reduce, because spreading this many values into one call could exceed the limit on
  // arguments.
  const loudest = values.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  // Scales every sound to the same peak, about 22937, so the factors above only balance parts
  // within one sound.
  const samples = Int16Array.from(values, (value) => Math.round((value / loudest) * 0.7 * 32_767));
  writeFileSync(path.join(folder, `${name}.wav`), wav(samples));
}
