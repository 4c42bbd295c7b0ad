/** What happens in the sample clips, each told as one function of the second: frames, poster and thumbnails come from it. */
import { type Animal, doudou, nuomi, xiaoju } from './pets';
import { type Guest, type Scene } from './scene';

export interface Film {
  /** Length. */
  seconds: number;
  /** Frames a second. */
  rate: number;
  /** The second that stands on the poster. */
  poster: number;
  /** From when to when somebody eats, for the sound. */
  eating: readonly (readonly [from: number, to: number])[];
  /** When food falls. */
  falling?: number;
  /**
   * Has to depend on the second alone: frames are drawn several at a time, and posters and
   * thumbnails ask for single moments out of order.
   */
  scene: (second: number) => Scene;
}

/**
 * Eases a share from 0 to 1 with no speed at either end: 0.25 becomes 0.156, 0.5 stays 0.5.
 */
const smooth = (share: number) => share * share * (3 - 2 * share);

/** A value that goes from one stop to the next, each `[second, value]`. */
function through(second: number, ...stops: (readonly [second: number, value: number])[]): number {
  // Stops must stand in ascending order. The search wants a strictly later stop, so the two that
  // are used below never share a second and the division has a span above zero.
  const next = stops.findIndex(([at]) => at > second);
  // Past the last stop its value holds, and before the first stop the first value does.
  if (next < 0) return stops.at(-1)![1];
  if (next === 0) return stops[0]![1];
  const [[from, start], [to, end]] = [stops[next - 1]!, stops[next]!];
  // Halfway from [1.4, 0] to [2.6, 1], at second 2, this gives 0.5.
  return start + (end - start) * smooth((second - from) / (to - from));
}

/**
 * As far from the bowl at 480 as the exit on the left at -460: 940 either way, so equal times mean
 * equal speed.
 */
const OUT_RIGHT = 1420;
/**
 * Distance covered by one unit of `steps`. Steps come from the position and not from the time, so
 * the legs stop when the animal does.
 */
const STRIDE = 230;

/**
 * The times must follow each other: coming in, bites, leaving. Entering holds until 0.4 seconds
 * after arrival and takes precedence, so a bite should not begin before that.
 */
interface Visit {
  animal: Animal;
  /** When it comes in; without one it is there from the start. */
  enters?: readonly [from: number, to: number, side: 'left' | 'right'];
  eats: readonly (readonly [from: number, to: number])[];
  leaves?: readonly [from: number, to: number, side: 'left' | 'right'];
  wags?: number;
}

/** A pet that comes to the bowl, eats, looks up between two bites, and goes. */
function visit(second: number, { animal, enters, eats, leaves, wags = 0.35 }: Visit): Guest[] {
  const wag = second * wags;
  // The extra 0.4 seconds let the animal finish turning to the front before the seated pose takes
  // over.
  if (enters && second < enters[1] + 0.4) {
    const [from, to, side] = enters;
    if (second < from) return [];
    const way = side === 'left' ? 1 : -1;
    const start = side === 'left' ? -180 : 1140;
    // Walks evenly and then waits at 480. The second cat, entering from 9.6 to 12, is at 810 at
    // second 10.8.
    const x = start + (480 - start) * Math.min(1, (second - from) / (to - from));
    // Faces the way it walks until 0.2 seconds before arrival.
    const turn = way * through(second, [to - 0.2, 1], [to + 0.4, 0]);
    return [{ animal, x, near: through(second, [from, 0.62], [to, 1]), turn, steps: x / STRIDE, wag }];
  }
  if (leaves && second > leaves[0]) {
    const [from, to, side] = leaves;
    if (second > to) return [];
    const way = side === 'right' ? 1 : -1;
    const end = side === 'right' ? OUT_RIGHT : -460;
    // Stands still for the first 0.3 seconds while it begins to turn, so leaving must take longer
    // than that. At night, from 71 to 74.5 towards the left, it has reached 10 at second 72.9.
    const x = 480 + (end - 480) * Math.max(0, (second - from - 0.3) / (to - from - 0.3));
    const turn = way * through(second, [from, 0], [from + 0.5, 1]);
    return [{ animal, x, near: through(second, [from, 1], [to, 0.7]), turn, steps: x / STRIDE, wag }];
  }
  const bite = eats.find(([from, to]) => second >= from && second <= to);
  const chew = Math.sin(second * 2 * Math.PI * 2.6) * 0.03;
  // Head down in 0.6 seconds and up again in the last 0.6, so a bite needs at least 1.2 seconds to
  // keep the stops in order. The 0.97 leaves room for the chewing of 0.03.
  const bow = bite
    ? through(second, [bite[0], 0], [bite[0] + 0.6, 0.97], [bite[1] - 0.6, 0.97], [bite[1], 0])
    : 0;
  // Shuts the eyes for the last 0.15 of every 3.1 seconds.
  const isBlinking = second % 3.1 > 2.95;
  // The body sways by up to 5 around the bowl. Chewing is added only when the head is nearly down,
  // so that it does not shake on the way.
  return [
    {
      animal,
      x: 480 + Math.sin(second * 0.9) * 5,
      near: 1,
      bow: Math.max(0, bow + (bow > 0.9 ? chew : 0)),
      wag,
      eyes: bow > 0.7 || isBlinking ? 'shut' : 'open',
    },
  ];
}

/** Grams fall while somebody eats, from `full` down to `rest`. */
function left(second: number, eats: Visit['eats'], full: number, rest: number): number {
  // Total eating time, the divisor below, so there must be at least one bite that lasts.
  const time = eats.reduce((sum, [from, to]) => sum + to - from, 0);
  // Each bite counts only as far as it has gone, so the level stands still in pauses. With bites
  // from 0.7 to 6 and 6.8 to 11.2, second 6.4 counts 5.3 of 9.7 seconds, and 0.7 has sunk to about
  // 0.32.
  const eaten = eats.reduce((sum, [from, to]) => sum + Math.max(0, Math.min(second, to) - from), 0);
  return full - ((full - rest) * eaten) / time;
}

/**
 * One visit drives the animal, the bowl and the eating sound, which keeps them in step. It needs
 * at least one bite, whose start is the poster unless the caller sets another.
 */
const meal = (room: Scene['room'], seconds: number, stay: Visit, full: number, rest = 0): Film => ({
  seconds,
  rate: 24,
  poster: stay.eats[0]![0],
  eating: stay.eats,
  scene: (second) => ({
    room,
    bowl: left(second, stay.eats, full, rest),
    guests: visit(second, stay),
  }),
});

const atNight = (film: Film): Film => ({
  ...film,
  // Wraps the day scene and returns copies, so the day film stays as it is. Shut eyes stay shut,
  // which keeps blinks and sleep; others shine.
  scene: (second) => {
    const scene = film.scene(second);
    const guests = scene.guests?.map((it) => ({
      ...it,
      eyes: it.eyes === 'shut' ? it.eyes : ('shining' as const),
    }));
    return { ...scene, guests, isNight: true };
  },
});

/**
 * Sets off while the first cat is still moving aside, and reaches the bowl at 12, after that cat
 * has settled at 11.2.
 */
const secondCat: Visit = { animal: nuomi, enters: [9.6, 12, 'right'], eats: [[12.5, 19.2]] };

/** The first cat makes room for the second one, and watches. */
function firstCat(second: number): Guest {
  // Without entering or leaving, a visit yields exactly one guest at any second, which the
  // assertion below relies on.
  const [guest] = visit(second, { animal: xiaoju, eats: [[0.4, 8.2]] });
  const x = through(second, [8.8, 480], [11.2, 165]);
  return {
    ...guest!,
    x,
    near: through(second, [8.8, 1], [11.2, 0.4]),
    turn: through(second, [8.5, 0], [9, -1], [10.9, -1], [11.4, 0]),
    steps: x / STRIDE,
  };
}

/**
 * Kept apart from the exported record so that its exact keys stay known to the compiler and single
 * films can be wrapped for night.
 */
const byDay = {
  'cat-eats': {
    ...meal(
      'living',
      12,
      {
        animal: xiaoju,
        eats: [
          [0.7, 6],
          [6.8, 11.2],
        ],
      },
      0.7,
    ),
    poster: 3,
  },
  'dog-eats': {
    ...meal(
      'grandma',
      15,
      {
        animal: doudou,
        enters: [0, 2.4, 'right'],
        eats: [
          [3, 8.4],
          [9.2, 14],
        ],
        wags: 1.6,
      },
      0.8,
    ),
    poster: 8.8,
  },
  'two-cats': {
    seconds: 20,
    rate: 24,
    poster: 12.6,
    eating: [
      [0.4, 8.2],
      [12.5, 19.2],
    ],
    // The bowl counts the meals of both cats together. These times also stand in `eating` and in
    // each cat's visit, and have to change together.
    scene: (second) => ({
      room: 'living',
      bowl: left(
        second,
        [
          [0.4, 8.2],
          [12.5, 19.2],
        ],
        1,
        0.1,
      ),
      guests: [firstCat(second), ...visit(second, secondCat)],
    }),
  },
  'close-up': {
    seconds: 10,
    rate: 24,
    poster: 5,
    eating: [[6.6, 9.8]],
    scene: (second) => {
      const [guest] = visit(second, {
        animal: nuomi,
        eats: [
          [0.2, 3],
          [6.6, 9.8],
        ],
      });
      // Between the two bites the cat comes up close, tilts its head while it is there, and is
      // back just as the second bite begins at 6.6.
      const near = through(second, [2.8, 1], [4.4, 1.75], [5.4, 1.75], [6.6, 1]);
      const tilt = through(second, [4.2, 0], [4.7, 13], [5.4, 13], [5.9, 0]);
      // One span over the whole clip makes the bowl sink evenly, whether the cat eats or not: 0.55
      // at second 5.
      return { room: 'living', bowl: left(second, [[0, 10]], 0.8, 0.3), guests: [{ ...guest!, near, tilt }] };
    },
  },
  'comes-running': {
    seconds: 30,
    rate: 24,
    poster: 5.2,
    falling: 0.8,
    eating: [
      [5.4, 15],
      [16, 28],
    ],
    // Filling ends at 2.6 and eating starts at 5.4, so both formulas give 1 at second 5 and the
    // switch does not show. The drop runs from 0 to 1 within two seconds, starting with the sound
    // at 0.8.
    scene: (second) => ({
      room: 'living',
      bowl: second < 5 ? through(second, [1.4, 0], [2.6, 1]) : left(second, [[5.4, 28]], 1, 0.05),
      falling: second > 0.8 && second < 2.8 ? (second - 0.8) / 2 : undefined,
      guests: visit(second, {
        animal: xiaoju,
        enters: [2.6, 4.6, 'left'],
        eats: [
          [5.4, 15],
          [16, 28],
        ],
      }),
    }),
  },
  night: {
    ...atNight(
      meal(
        'living',
        75,
        {
          animal: xiaoju,
          enters: [1, 4, 'right'],
          eats: [
            [5, 22],
            [25, 41],
            [43, 69],
          ],
          leaves: [71, 74.5, 'left'],
        },
        1,
      ),
    ),
    poster: 23.5,
  },
} satisfies Record<string, Film>;

/** Highlights, by name. */
export const highlights: Record<string, Film> = {
  ...byDay,
  'close-up-night': atNight(byDay['close-up']),
  'dog-eats-night': atNight(byDay['dog-eats']),
};

/** A pet that crosses the room far from the bowl, and may sit down on its way. */
function passes(second: number, animal: Animal, at: number, way: -1 | 1, rests = 0): Guest[] {
  // Seconds spent walking: the rest begins after four of them and is taken off. For a pet that
  // starts at 34 and rests 150, second 100 gives 66 - 62 = 4, so it sits at 440.
  const walked = second - at - (rests && Math.max(0, Math.min(second - at - 4, rests)));
  if (second < at || walked > 8.5) return [];
  const x = way > 0 ? -140 + walked * 165 : 1100 - walked * 165;
  // Turns to the front just before it sits down, and back to its way once the rest is over.
  const turn = rests
    ? way * through(second, [at + 3.6, 1], [at + 4, 0], [at + 4 + rests, 0], [at + 4.4 + rests, 1])
    : way;
  // Only rests above 20 seconds bring sleep. With a start at 34 and a rest of 150 it sleeps from
  // 46 to 182 and walks on at 188.
  const isAsleep = rests > 20 && second > at + 12 && second < at + rests - 2;
  return [
    { animal, x, near: 0.35, turn, steps: x / 150, wag: second * 0.3, eyes: isAsleep ? 'shut' : 'open' },
  ];
}

/**
 * An empty `eating` leaves the clip without chewing sounds, and the bowl keeps one level
 * throughout.
 */
const quietRoom = (room: Scene['room'], bowl: number, guests: (second: number) => Guest[]): Film => ({
  seconds: 300,
  rate: 5,
  poster: 40,
  eating: [],
  scene: (second) => ({ room, bowl, guests: guests(second) }),
});
/**
 * Each pass is over before the next one starts, and the room is empty at 0 and at 300, so the
 * repeat has no jump. A longer rest must keep both true.
 */
const living = quietRoom('living', 0.25, (second) => [
  ...passes(second, xiaoju, 16, 1),
  ...passes(second, nuomi, 34, -1, 150),
  ...passes(second, xiaoju, 236, -1, 20),
]);
const grandma = quietRoom('grandma', 0.2, (second) => [
  ...passes(second, doudou, 24, 1, 120),
  ...passes(second, doudou, 210, -1),
  ...passes(second, doudou, 262, 1, 12),
]);

/** Loop recordings; many share a file, so nothing in them tells the time. */
export const loops: Record<string, Film> = {
  'loop-living-day': living,
  'loop-living-night': atNight(living),
  'loop-grandma-day': grandma,
  'loop-grandma-night': atNight(grandma),
};

/** What the demo device shows: a meal, then a game. */
export const demo: Film = {
  seconds: 30,
  rate: 24,
  poster: 2,
  eating: [[0.6, 11]],
  scene: (second) => {
    const ball =
      second < 13 ? 700 : through(second, [13, 700], [17, 200], [18, 200], [23, 800], [24, 800], [28, 420]);
    // The cat sets off 0.2 seconds after the ball and stops short of it: at 330 when the ball lies
    // at 200.
    const chase = (at: number) =>
      second < 13
        ? 480
        : through(at, [13.2, 480], [17.6, 330], [18.4, 330], [23.8, 660], [24.6, 660], [28.6, 480]);
    // Movement over 0.2 seconds around this moment. Its sign says which way to face, and standing
    // still gives 0, the front.
    const speed = chase(second + 0.1) - chase(second - 0.1);
    const [guest] = visit(second, { animal: xiaoju, eats: [[0.6, 11]] });
    // A full turn is reached at 6 units in those 0.2 seconds; slower movement turns the cat only
    // partly.
    const turn = Math.max(-1, Math.min(1, speed / 6));
    return {
      room: 'living',
      bowl: left(second, [[0.6, 11]], 0.8, 0.3),
      ball,
      guests: [
        {
          ...guest!,
          x: chase(second),
          near: through(second, [12, 1], [13.4, 0.7], [28, 0.7], [29.5, 1]),
          turn,
          steps: chase(second) / 110,
          wag: second * 1.2,
        },
      ],
    };
  },
};
