/*
 * Exercises a simulated pet feeder whose time moves on when it is told a moment, and the reading
 * of feeding configurations that clients send. Small builders make a plan and a feeder that starts
 * at a chosen clock; a case then lets it live to a later moment and looks at the happenings
 * returned and the state left behind. The model changes the feeder in place, so within a case the
 * order of calls counts. Exact expectations are possible because hunger and appetite come from a
 * hash of the feeder's id, its visits and a word, not from random numbers.
 */
import { type BuffetData, chinaTime, momentOf, type TimerEntry } from '#/records';

import { newFeedConfig, readFeedConfig } from './feedConfig';
import {
  dispense,
  type Feeder,
  type FeedingSettings,
  gramsToday,
  instruct,
  isOnline,
  live,
  newFeeder,
  nextFeeding,
  scaleOf,
  startUpdate,
  statusOf,
  trim,
} from './model';

/** 2027-03-05 is a Friday. */
const at = (text: string) => momentOf(`${text}:00.000`);
const everyDay = [1, 2, 3, 4, 5, 6, 7];
const entry = (time: string, more: Partial<TimerEntry> = {}): TimerEntry => ({
  time,
  weight: 15,
  week: everyDay,
  isOpen: true,
  ...more,
});

/**
 * `more` is spread last, so it can replace the mode, the paused day or the whole config. The
 * callers below write into the config that comes back, so cases must not share one where they do.
 */
function settings(entries: TimerEntry[], more: Partial<FeedingSettings> = {}): FeedingSettings {
  const config = newFeedConfig();
  config.timerMode.data = entries;
  return { mode: 'timer', pausedDay: '', config, ...more };
}

function withPause(entries: TimerEntry[], [startTime, endTime, week]: [string, string, number[]]) {
  const plan = settings(entries);
  plan.config.catFoodMode = { isOpen: true, data: [{ startTime, endTime, week }] };
  return plan;
}

/**
 * A new feeder has no network, so it counts as offline unless `more` names one. Feeding by plan or
 * buffet doesn't depend on that.
 */
const feeder = (clock: string, plan: FeedingSettings, more: Partial<Feeder> = {}): Feeder => ({
  ...newFeeder('KSO01A0001', at(clock), plan),
  ...more,
});

/**
 * Keeps the feedings as "minute grams" and drops the meals, which would otherwise mix in between
 * them. A feeding that failed would still show, with 0 grams.
 */
const feedings = (happenings: ReturnType<typeof live>) =>
  happenings.flatMap((it) => (it.kind === 'feeding' ? [`${chinaTime(it.at).slice(0, 16)} ${it.grams}`] : []));

describe('the plan by the clock', () => {
  test.each<[string, FeedingSettings, string[]]>([
    [
      'each entry once a day, over midnight',
      settings([entry('00:00'), entry('18:30', { weight: 12 })]),
      ['2027-03-05T18:30 12', '2027-03-06T00:00 15', '2027-03-06T18:30 12', '2027-03-07T00:00 15'],
    ],
    [
      'on its weekdays',
      settings([entry('08:00', { week: [6] }), entry('09:00', { week: [5, 7] })]),
      ['2027-03-06T08:00 15'],
    ],
    [
      'not an entry that is off, in either form',
      settings([
        entry('08:00', { isOpen: 2 }),
        entry('09:00', { isOpen: false }),
        entry('10:00', { isOpen: 1 }),
      ]),
      ['2027-03-06T10:00 15'],
    ],
    [
      'not on a paused day, but again from midnight',
      settings([entry('00:00'), entry('18:30')], {
        pausedDay: '2027-03-05',
      }),
      ['2027-03-06T00:00 15', '2027-03-06T18:30 15', '2027-03-07T00:00 15'],
    ],
    ['not in another mode', settings([entry('18:30')], { mode: 'manual' }), []],
    [
      'not within a pause, which may reach into the next day',
      withPause([entry('18:30'), entry('21:59'), entry('22:00'), entry('00:00')], ['22:00', '06:00', [5]]),
      [
        '2027-03-05T18:30 15',
        '2027-03-05T21:59 15',
        '2027-03-06T18:30 15',
        '2027-03-06T21:59 15',
        '2027-03-06T22:00 15',
        '2027-03-07T00:00 15',
      ],
    ],
    [
      'on through a pause of no length',
      withPause([entry('18:30')], ['08:00', '08:00', everyDay]),
      ['2027-03-05T18:30 15', '2027-03-06T18:30 15'],
    ],
  ])('feeds %s', (_, plan, expected) => {
    // Friday noon to half past midnight on Sunday: Friday's early entries are already past, while
    // Sunday's 00:00 still falls. That is why 09:00 on days 5 and 7 gives nothing, and why the
    // pause of Friday 22:00 swallows Saturday's 00:00 but not Sunday's.
    const one = feeder('2027-03-05T12:00', plan);
    expect(feedings(live(one, at('2027-03-07T00:30')))).toEqual(expected);
  });

  it('lives the same in one go and second by second', () => {
    const plan = settings([entry('08:30'), entry('08:31'), entry('09:30')]);
    // Starting half a second before the minute keeps the one-second steps off the full minute:
    // they go from 08:29:59.500 to 08:30:00.500. The entry still has to fall at 08:30:00.000, so
    // `live` must stop at the minute by itself.
    const [start, end] = [at('2027-03-05T08:30') - 500, at('2027-03-05T12:00')];
    const [one, other] = [feeder('2027-03-05T08:00', plan), feeder('2027-03-05T08:00', plan)];
    const steps = [...live(one, start)];
    for (let now = start; now < end; now += 1000) steps.push(...live(one, now));
    expect([...steps, ...live(one, end)]).toEqual(live(other, end));
    expect(feedings(steps)).toEqual(['2027-03-05T08:30 15', '2027-03-05T08:31 15', '2027-03-05T09:30 15']);
    // The state must agree as well as the happenings: a different visit count or next visit would
    // make the two drift apart later.
    expect(one).toEqual(other);
  });

  it('feeds nothing twice when the clock of the machine is put right', () => {
    const one = feeder('2027-03-05T08:29', settings([entry('08:30')]));
    // Going back from 08:31 to 08:29 is less than an hour, so `live` does nothing and the feeder's
    // clock stays at 08:31. The call for 08:32 goes on from there and doesn't pass 08:30 again.
    // From an hour on, the clock would really be set back.
    const lived = ['08:31', '08:29', '08:32'].flatMap((time) => live(one, at(`2027-03-05T${time}`)));
    expect(feedings(lived)).toEqual(['2027-03-05T08:30 15']);
  });

  it('tells the next feeding', () => {
    const plan = settings([entry('08:00', { week: [1] }), entry('12:30', { week: [5] })]);
    expect(nextFeeding(plan, at('2027-03-05T12:00'))).toBe(at('2027-03-05T12:30'));
    // The moment asked about doesn't count itself: at 12:30 sharp the answer is already Monday's
    // 08:00.
    expect(nextFeeding(plan, at('2027-03-05T12:30'))).toBe(at('2027-03-08T08:00'));
    expect(nextFeeding({ ...plan, pausedDay: '2027-03-05' }, at('2027-03-05T12:00'))).toBe(
      at('2027-03-08T08:00'),
    );
    expect(nextFeeding(settings([]), at('2027-03-05T12:00'))).toBeNull();
  });
});

describe('the buffet', () => {
  const buffet = (more: Partial<BuffetData> = {}) => {
    const plan = settings([], { mode: 'buffet' });
    const data = { autoOutWeight: 10, minWeight: 8, maxWeight: 60, securityBypass: false, ...more };
    plan.config.buffetMode = { isOpen: 1, data };
    return plan;
  };
  // Counts from the feeder's own clock, so calls in a row continue where the last one ended. The
  // starting minute isn't served again: from 12:00 the first chance is 12:01.
  const portions = (one: Feeder, minutes: number) => feedings(live(one, one.clock + minutes * 60_000));

  it('serves when the scale is low, one portion a minute, and no more than the day may have', () => {
    const one = feeder('2027-03-05T12:00', buffet());
    expect(portions(one, 5)).toEqual(['2027-03-05T12:01 10']);
    const day = feeder('2027-03-05T00:00', buffet());
    // Stops at 23:59, still within the day, because `gramsToday` gives 0 as soon as the clock
    // shows another date. The two minutes after it cross midnight, where the full 60 g are free
    // again.
    portions(day, 24 * 60 - 1);
    expect(gramsToday(day)).toBe(60);
    expect(portions(day, 2)).toEqual(['2027-03-06T00:00 10']);
    // The last portion is cut to what the day has left: 25, 25, then 60 - 50 = 10.
    const large = feeder('2027-03-05T00:00', buffet({ autoOutWeight: 25 }));
    portions(large, 24 * 60 - 1);
    expect(gramsToday(large)).toBe(60);
  });

  it('believes its scale until that is set to 0', () => {
    const one = feeder('2027-03-05T12:00', buffet(), { scaleError: 20 });
    // The bowl is empty but the scale shows 0 + 20, above the minimum of 8, so nothing is served.
    // After `trim` it shows 0, and the next minute brings 10 g. The portions must stand before
    // `scaleOf` in the array, as they change what it reads.
    expect([portions(one, 5), scaleOf(one)]).toEqual([[], 20]);
    trim(one);
    expect([portions(one, 1), scaleOf(one)]).toEqual([['2027-03-05T12:06 10'], 10]);
  });

  it('serves after six hours without a portion, if it is told to, also with a faulty bowl', () => {
    // A faulty bowl still lets food fall, unlike one taken out, but its scale can't report it
    // empty. That leaves the six-hour rule as the one reason to serve.
    const faulty = { bowl: 'faulty' } as const;
    expect(portions(feeder('2027-03-05T06:00', buffet(), faulty), 12 * 60)).toEqual([]);
    expect(portions(feeder('2027-03-05T06:00', buffet({ securityBypass: true }), faulty), 12 * 60)).toEqual([
      '2027-03-05T12:00 10',
      '2027-03-05T18:00 10',
    ]);
    const late = feeder('2027-03-05T06:00', settings([]), faulty);
    live(late, at('2027-03-05T13:00'));
    // Changing to the buffet starts its six hours anew at 13:00, hence 19:00. Counted from the
    // feeder's start at 06:00, a portion would be overdue at once and fall at 13:01.
    instruct(late, buffet({ securityBypass: true }));
    expect(portions(late, 7 * 60)).toEqual(['2027-03-05T19:00 10']);
  });
});

describe('an update', () => {
  // The network is needed here, since without one `isOnline` would be false in every case. The
  // update is settled at the end of `live`, after the clock has reached its new moment.
  const updated = (more: Partial<Feeder>, seconds: number) => {
    const one = feeder('2027-03-05T12:00', settings([]), {
      version: 'V1.9.0|V2.0.0',
      network: 'home',
      ...more,
    });
    startUpdate(one, { part: 'mcu', version: 'V2.0.1', toldAs: 'process' });
    live(one, one.clock + seconds * 1000);
    return [one.version, one.update !== null, isOnline(one)];
  };

  // Loading takes 45 seconds and the restart 6. At 40 the progress is 80 percent, past the 60
  // where a failing update gives up; at 48 the feeder is restarting and offline; from 51 the new
  // version stands behind the "|", with the main part untouched.
  test.each<[string, Partial<Feeder>, number, unknown]>([
    ['loads while the feeder is online', {}, 40, ['V1.9.0|V2.0.0', true, true]],
    ['restarts it', {}, 48, ['V1.9.0|V2.0.0', true, false]],
    ['leaves it with the new part', {}, 60, ['V1.9.0|V2.0.1', false, true]],
    ['fails when it is told to', { failsUpdate: true }, 40, ['V1.9.0|V2.0.0', false, true]],
    ['fails without power', { hasPower: false }, 5, ['V1.9.0|V2.0.0', false, false]],
  ])('%s', (_, state, seconds, expected) => expect(updated(state, seconds)).toEqual(expected));
});

describe('food', () => {
  const plan = settings([]);

  test.each<[string, Partial<Feeder>, number, number]>([
    ['whole grams', {}, 12.6, 13],
    ['at least one', {}, 0.2, 1],
    ['no more than the store holds', { storeGrams: 6 }, 15, 6],
    ['nothing from an empty store', { storeGrams: 0 }, 15, 0],
    ['nothing while jammed', { jammed: true }, 15, 0],
    ['nothing beside the bowl', { bowl: 'out' }, 15, 0],
  ])('falls: %s', (_, state, asked, fallen) => {
    const one = feeder('2027-03-05T12:00', plan, state);
    // Read beforehand, because `dispense` takes the grams out of the same object. What leaves the
    // store must arrive in the bowl, also when that is nothing.
    const store = one.storeGrams;
    expect(dispense(one, '1', asked)).toMatchObject({ type: '1', grams: fallen });
    expect([store - one.storeGrams, one.bowlGrams]).toEqual([fallen, fallen]);
  });

  it('is eaten in a few visits that end with an empty bowl, never more than fell', () => {
    const one = feeder('2027-03-05T07:00', settings([entry('07:30')]));
    const meals = live(one, at('2027-03-06T07:00')).filter((it) => it.kind === 'meal');
    expect(meals.reduce((sum, meal) => sum + meal.grams, 0)).toBe(15);
    // One visit can't finish 15 g: an appetite is at most 12, which leaves 3, and only a rest
    // below 3 is eaten up along with it.
    expect(meals.length).toBeGreaterThan(1);
    expect(one).toMatchObject({ bowlGrams: 0, nextVisit: null });
    expect(meals.every((meal) => meal.at > at('2027-03-05T07:30') && meal.end > meal.at)).toBe(true);
  });

  // The pairs sit on the edges: 150 g in the store is still enough, 149 is low, 0 is empty. A bowl
  // taken out weighs 0 although its 23 g are still on record.
  test.each<[Partial<Feeder>, Partial<ReturnType<typeof statusOf>>]>([
    [
      { storeGrams: 150, bowlGrams: 23 },
      { remainFoodStatus: 1, plateFoodWeight: 23, plateStatus: 1, motorStatus: 1 },
    ],
    [{ storeGrams: 149 }, { remainFoodStatus: 2 }],
    [
      { storeGrams: 0, jammed: true },
      { remainFoodStatus: 3, motorStatus: 2 },
    ],
    [
      { bowl: 'out', bowlGrams: 23, privacy: true },
      { plateStatus: 3, plateFoodWeight: 0, privacyMode: 1 },
    ],
  ])('shows in the status %#', (state, status) => {
    expect(statusOf(feeder('2027-03-05T12:00', plan, state))).toMatchObject(status);
  });
});

describe('a configuration from a client', () => {
  // `more` can overwrite a part or, with undefined, take it away.
  const whole = (timer: unknown, more: object = {}) => ({
    timerMode: { isOpen: 1, data: timer },
    buffetMode: { isOpen: 2, data: { autoOutWeight: 0, minWeight: 7, maxWeight: 0, securityBypass: true } },
    catFoodMode: { isOpen: 1, data: [{ startTime: '22:00', endTime: '06:00', week: everyDay }] },
    ...more,
  });

  it('is put in order, the later of two equal times standing', () => {
    const read = readFeedConfig(
      whole([
        { ...entry('12:30', { audioName: '系统默认' }), is_select: true },
        entry('08:00', { weight: 10 }),
        entry('08:00', { weight: 20, isOpen: 2, week: [3, 1, 3] }),
      ]),
    );
    // The 20 g entry replaces the 10 g one of the same time, its weekdays are sorted without the
    // double 3, and the unknown `is_select` is gone. An entry's switch keeps the form it came in,
    // 2 or true.
    expect(read?.timerMode.data).toEqual([
      { time: '08:00', weight: 20, isOpen: 2, week: [1, 3] },
      { time: '12:30', weight: 15, isOpen: true, week: everyDay, audioName: '系统默认' },
    ]);
    // The zeros for portion and maximum give way to 10 and 500, while the minimum of 7 stays as
    // sent.
    expect(read?.buffetMode.data).toEqual({
      autoOutWeight: 10,
      minWeight: 7,
      maxWeight: 500,
      securityBypass: true,
    });
    expect(read?.catFoodMode).toEqual({
      isOpen: true,
      data: [{ startTime: '22:00', endTime: '06:00', week: everyDay }],
    });
  });

  // A single bad entry gives null for the entire configuration; it isn't dropped or mended while
  // the rest is kept.
  test.each([
    ['no record', null],
    ['a part missing', whole([], { catFoodMode: undefined })],
    ['no list', whole({})],
    ['an impossible time', whole([entry('24:00')])],
    ['no grams', whole([entry('08:00', { weight: 0 })])],
    ['grams as text', whole([{ ...entry('08:00'), weight: '15' }])],
    ['no weekday', whole([entry('08:00', { week: [] })])],
    ['an eighth weekday', whole([entry('08:00', { week: [8] })])],
    ['an unknown switch', whole([{ ...entry('08:00'), isOpen: 'yes' }])],
  ])('is refused whole with %s', (_, value) => {
    expect(readFeedConfig(value)).toBeNull();
  });
});
