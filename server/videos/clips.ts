/** Which sample clip stands for what a camera filmed. */
import { highlights } from '../media/films';
import { isDark, roomOf } from '../media/scene';
import { type Device, type Pet } from '../records';

interface Casting {
  day: readonly string[];
  night: readonly string[];
}

const CASTS = {
  xiaoju: { day: ['cat-eats', 'comes-running', 'two-cats'], night: ['night'] },
  nuomi: { day: ['close-up', 'two-cats'], night: ['close-up-night'] },
  doudou: { day: ['dog-eats'], night: ['dog-eats-night'] },
} as const satisfies Record<string, Casting>;

/** The demo pets play themselves, every other one is played by one of its kind. */
function castOf(pet: Pet | undefined, turn: number): Casting {
  const self = Object.entries(CASTS).find(([name]) => pet?.data.image === `pet-${name}.webp`);
  if (self) return self[1];
  if (pet?.data.type === 'dog') return CASTS.doudou;
  return turn % 2 ? CASTS.xiaoju : CASTS.nuomi;
}

export interface Clip {
  duration: number;
  poster: string;
  url: string;
  sprite: string;
}

const clip = (name: string): Clip => ({
  duration: highlights[name]!.seconds,
  poster: `poster-${name}.webp`,
  url: `${name}.mp4`,
  sprite: `sheet-${name}.webp`,
});

/** The clip of a pet at the bowl at this time; `turn` varies it. */
export function clipOf(pet: Pet | undefined, time: string, turn: number): Clip {
  const names = castOf(pet, turn)[isDark(time) ? 'night' : 'day'];
  return clip(names[turn % names.length]!);
}

/** The clip whose length comes closest. */
export function clipOfLength(seconds: number): Clip {
  const distance = (name: string) => Math.abs(highlights[name]!.seconds - seconds);
  const [closest] = Object.keys(highlights).sort((one, other) => distance(one) - distance(other));
  return clip(closest!);
}

/** A quiet room; many recordings share it. */
export function loopClip(device: Device, time: string): Pick<Clip, 'poster' | 'url'> {
  const home = roomOf(device.data.device_id) === 'grandma' ? 'grandma' : 'living';
  const name = `loop-${home}-${isDark(time) ? 'night' : 'day'}`;
  return { poster: `poster-${name}.webp`, url: `${name}.mp4` };
}
