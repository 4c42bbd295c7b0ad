/** What a feeder's camera sees at a moment: its own state, drawn. */
import sharp from 'sharp';

import { svg } from '../../media/drawing';
import { type Animal, doudou, nuomi, wangcai, xiaoju } from '../../media/pets';
import {
  type Guest,
  isDark,
  roomOf,
  SCENE_HEIGHT,
  SCENE_WIDTH,
  sceneView,
  WIDE_MARGIN,
} from '../../media/scene';
import {
  chinaTime,
  type Device,
  eatings,
  type Eating,
  foodReports,
  type FoodReport,
  momentOf,
  type Pet,
} from '../../records';
import { feederOf } from '../feeders';
import { guestsOf } from '../reports';
import { isSounding } from '../speaker';
import { todayOf } from '../views';
import { captions } from './captions';

export const QUALITIES = { '720p': 360, '1080p': 540, '2560p': 720 } as const;
export type Quality = keyof typeof QUALITIES;

const SECOND = 1000;
const FULL_BOWL = 50;
/** A meal's first and last seconds: the pet comes, and looks up again. */
export const COMES = 3 * SECOND;
export const LEAVES = 3 * SECOND;

const clamp = (value: number) => Math.min(1, Math.max(0, value));
const mix = (from: number, to: number, share: number) => from + (to - from) * share;
const smooth = (share: number) => share * share * (3 - 2 * share);

const ANIMALS: Record<string, Animal> = {
  'pet-xiaoju.webp': xiaoju,
  'pet-nuomi.webp': nuomi,
  'pet-wangcai.webp': wangcai,
  'pet-doudou.webp': doudou,
};
/** The demo pets play themselves, every other one is played by one of its kind. */
const animalOf = ({ data }: Pet): Animal => ANIMALS[data.image] ?? (data.type === 'dog' ? wangcai : xiaoju);

/** How far a span has come, 0 before it and 1 after it. */
const shareOf = (at: number, from: number, to: number) => clamp((at - from) / Math.max(1, to - from));
export const spanOf = ({ data }: FoodReport | Eating) =>
  [momentOf(data.start_time), momentOf(data.end_time)] as const;

interface Recent {
  /** The day, the owner, whose records go with them, and the newest ones. */
  asOf: string;
  falling: FoodReport[];
  eating: Eating[];
  /** What fell last today. */
  last?: FoodReport;
}
const recent = new WeakMap<Device, Recent>();

/** What the picture shows of a feeder's records. All of them are looked through only when there are new ones. */
function recentOf(device: Device, at: number): Recent {
  const time = chinaTime(at);
  const asOf = [time.slice(0, 10), device.data.device_member_uuid, foodReports.lastId, eatings.lastId].join();
  let known = recent.get(device);
  if (known?.asOf !== asOf) {
    const isOpen = ({ data }: FoodReport | Eating) =>
      data.device_uuid === device.uuid && data.end_time > time;
    known = {
      asOf,
      falling: foodReports.all(isOpen),
      eating: eatings.all(isOpen),
      last: todayOf(device).reports.at(-1),
    };
    recent.set(device, known);
  }
  return known;
}

/** What falls or is eaten at this moment. */
export function goingOn(device: Device, at: number): Pick<Recent, 'falling' | 'eating'> {
  const time = chinaTime(at);
  const isNow = ({ data }: FoodReport | Eating) => data.end_time > time;
  const { falling, eating } = recentOf(device, at);
  return { falling: falling.filter(isNow), eating: eating.filter(isNow) };
}

/** Between its meals a pet sits here and there, and walks from one place to the next. */
function idle(animal: Animal, index: number, count: number, at: number): Guest {
  const STAY = 40 * SECOND;
  const WALK = 3 * SECOND;
  const stay = Math.floor(at / STAY) + index * 7;
  const width = 670 / count;
  const place = (turn: number) => 210 + index * width + ((turn * 0.618) % 1) * (width - 130);
  const since = at % STAY;
  const [from, to] = [place(stay - 1), place(stay)];
  const isWalking = since < WALK;
  return {
    animal,
    x: mix(from, to, smooth(shareOf(since, 0, WALK))),
    near: 0.12 + 0.1 * index,
    turn: isWalking ? Math.sign(to - from) * Math.min(1, since / 300, (WALK - since) / 300) : 0,
    steps: isWalking ? since / 700 : 0,
    wag: at / 2600 + index / 3,
    eyes: (at + index * 1700) % 4300 < 160 ? 'shut' : 'open',
  };
}

/** On its way to the bowl, eating, and on its way back. */
function atBowl(guest: Guest, [from, to]: readonly [number, number], at: number): Guest {
  const here = smooth(
    Math.min(shareOf(at, from, from + COMES * 0.8), 1 - shareOf(at, to - LEAVES * 0.6, to)),
  );
  const down = Math.min(
    shareOf(at, from + COMES * 0.8, from + COMES),
    1 - shareOf(at, to - LEAVES, to - LEAVES * 0.7),
  );
  return {
    ...guest,
    x: mix(guest.x, 480, here),
    near: mix(guest.near, 1, here),
    bow: down * (0.9 + 0.1 * Math.sin(at / 170)),
    turn: (guest.turn ?? 0) * (1 - here),
  };
}

function viewAt(device: Device, at: number, quality: Quality): string {
  const feeder = feederOf(device)?.data;
  const { falling, eating } = goingOn(device, at);
  const clock = chinaTime(at + (feeder?.clockAhead ?? 0));

  // The feeder counts a portion at once and a meal too; the picture lets both take their time.
  const later = [
    ...falling.map((it) => -it.data.weight * (1 - shareOf(at, ...spanOf(it)))),
    ...eating.map((it) => {
      const [from, to] = spanOf(it);
      return it.data.weight * (1 - shareOf(at, from + COMES, to - LEAVES));
    }),
  ];
  const grams = later.reduce((sum, part) => sum + part, feeder?.bowlGrams ?? 0);

  const pets = guestsOf(device);
  const guests = pets.map((pet, index) => {
    const guest = idle(animalOf(pet), index, pets.length, at);
    const meal = eating.find(({ data }) => data.pet_uuid === pet.uuid);
    return meal ? atBowl(guest, spanOf(meal), at) : guest;
  });
  const strays = eating
    .filter(({ data }) => !data.pet_uuid)
    .map((meal) => atBowl({ animal: xiaoju, x: 1300, near: 0.3 }, spanOf(meal), at));

  const { last } = recentOf(device, at);
  const scene = sceneView({
    room: roomOf(device.data.device_id),
    bowl: feeder?.bowl === 'out' ? undefined : clamp(grams / FULL_BOWL),
    guests: [...guests, ...strays],
    falling: falling[0] && ((at - spanOf(falling[0])[0]) % (2 * SECOND)) / (2 * SECOND),
    isNight: isDark(clock),
  });
  return svg(
    SCENE_WIDTH + 2 * WIDE_MARGIN,
    SCENE_HEIGHT,
    scene +
      captions([clock.slice(11, 19)], 24, 24, 34) +
      captions(
        [
          quality.toUpperCase(),
          ...(last ? [`${last.created.slice(11, 16)} +${last.data.weight}g`] : []),
          ...(isSounding(device, at) ? ['♪'] : []),
        ],
        24,
        96,
        20,
      ),
    [-WIDE_MARGIN, 0],
  );
}

/** The picture at a moment, as a lossy WebP. */
export function pictureAt(device: Device, at: number, quality: Quality): Promise<Buffer> {
  const density = (72 * QUALITIES[quality]) / SCENE_HEIGHT;
  return sharp(Buffer.from(viewAt(device, at, quality)), { density })
    .flatten({ background: '#181818' })
    .webp({ quality: 72, effort: 0 })
    .toBuffer();
}
