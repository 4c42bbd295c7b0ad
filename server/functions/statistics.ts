import { guestsOf } from '../feeder/reports';
import {
  day,
  forMembers,
  type Functions,
  listArguments,
  Refusal,
  refusals,
  type SignedIn,
  text,
} from '../base/registry';
import { publicFace } from '../records/faces';
import {
  chinaDay,
  DAY,
  type Device,
  type Eating,
  eatings,
  face,
  foodReports,
  type ListArguments,
  listAnswer,
  momentOf,
  pets,
  type Row,
  type Video,
  videos,
} from '../records';
import { deviceOfMembership, ownMembership } from '../feeder/memberships';
import { gramsOf } from '../feeder/views';
import { isReady, maySee, videoView } from '../videos';

/** The device whose numbers are asked for. Who only watches it may not read them. */
function readable({ member }: SignedIn, membershipUuid: unknown): Device | undefined {
  const device = deviceOfMembership(membershipUuid as string);
  const role = device && ownMembership(member, device)?.data.auth;
  if (device && role !== '1' && role !== '2') throw new Refusal(refusals.forbidden);
  return device;
}

const rowsOf =
  (device: Device | undefined) =>
  ({ data }: Row<{ device_uuid: string }>) =>
    data.device_uuid === device?.uuid;

interface Asked {
  device_member_uuid: string;
  pet_uuid: string;
}

function mealsOf(caller: SignedIn, { device_member_uuid, pet_uuid }: Asked): Eating[] {
  const device = readable(caller, device_member_uuid);
  const guests = new Set(device && guestsOf(device).map(({ uuid }) => uuid));
  // Those of a pet that has left the feeder since are nobody's.
  const petOf = ({ data }: Eating) => (guests.has(data.pet_uuid) ? data.pet_uuid : 'null');
  return eatings.all(rowsOf(device)).filter((meal) => pet_uuid === 'all' || petOf(meal) === pet_uuid);
}

const dayOf = ({ data }: Eating) => data.start_time.slice(0, 10);
const gramsBetween = (meals: Eating[], from: string, to: string) =>
  gramsOf(meals.filter((meal) => dayOf(meal) >= from && dayOf(meal) <= to));

/** The film of a meal, for those who may see it. */
function highlightOf({ data }: Eating, { member }: SignedIn): Video | undefined {
  const video = videos.get(data.video_uuid);
  return video && isReady(video) && maySee(member, video) ? video : undefined;
}

/** Every meal, and every time that food fell, as the log's filters see them and as it shows them. */
function logOf(device: Device | undefined, caller: SignedIn) {
  // An event belongs to the day on which it began.
  const entry = <Shown>(
    { data, ...row }: Row<Pick<Eating['data'], 'start_time' | 'weight'>>,
    shown: Shown,
  ) => ({
    ...row,
    data: { start_time: data.start_time, end_time: data.start_time, weight: data.weight },
    shown: { created: row.created, weight: data.weight, ...shown },
  });
  return [
    ...foodReports.all(rowsOf(device)).map((report) => entry(report, { type: report.data.type })),
    ...eatings.all(rowsOf(device)).map((meal) => {
      const video = highlightOf(meal, caller);
      const { poster, duration } = video?.data ?? {};
      return entry(meal, {
        type: 'eat' as const,
        ...(video && { video_uuid: video.uuid, poster, duration }),
      });
    }),
  ];
}

/** The device stands among the filters; what is left of them narrows its list. */
function narrowed({ filters = {}, ...args }: ListArguments) {
  const { data__device_member_uuid: membership, ...rest } = filters;
  return { membership, args: { ...args, filters: rest } };
}

export const statisticsFunctions = {
  'eat.today_agg': forMembers({ date: day, pet_uuid: text, device_member_uuid: text }, (args, caller) => {
    const meals = mealsOf(caller, args);
    const days: Record<string, number> = {};
    for (const meal of meals) days[dayOf(meal)] = (days[dayOf(meal)] ?? 0) + 1;
    const weekStart = chinaDay(momentOf(args.date) - 6 * DAY);
    return {
      aggs: {
        ...days,
        sum__weight: gramsBetween(meals, args.date, args.date),
        count: days[args.date] ?? 0,
      },
      weekAvg: Math.round(gramsBetween(meals, weekStart, args.date) / 7),
    };
  }),

  'eat.feed_eat_list': forMembers(listArguments, (asked, caller) => {
    const { membership, args } = narrowed(asked);
    const { objects, meta } = listAnswer(logOf(readable(caller, membership), caller), args, {
      filters: ['data__start_time', 'data__end_time', 'data__weight'],
    });
    return { objects: objects.map(({ shown }) => shown), meta };
  }),

  'eat.list': forMembers(listArguments, (asked, caller) => {
    const { membership, args } = narrowed(asked);
    const meals = eatings.all(rowsOf(readable(caller, membership))).map((meal) => {
      const video = highlightOf(meal, caller);
      return face(meal, {
        pet_uuid__toone: publicFace(pets.get(meal.data.pet_uuid), ['name', 'image']),
        video_uuid: video?.uuid ?? '',
        video_uuid__toone: video ? videoView(video, caller.origin, false) : null,
      });
    });
    return listAnswer(meals, args, { filters: [] });
  }),

  'eat.month_agg': forMembers({ month: text, pet_uuid: text, device_member_uuid: text }, (args, caller) => {
    const meals = mealsOf(caller, args);
    const today = chinaDay();
    const first = day(`${args.month}-01`);
    const [year, number] = args.month.split('-').map(Number) as [number, number];
    const length = new Date(Date.UTC(year, number, 0)).getUTCDate();
    // Up to today, in the month that runs.
    const days = first > today ? 0 : today.startsWith(args.month) ? Number(today.slice(8)) : length;
    const dayIn = (date: number) => `${args.month}-${String(date).padStart(2, '0')}`;
    const group = [];
    for (let from = 1; from <= days; from += 7) {
      const to = Math.min(from + 6, days);
      const label = to === 1 ? '1日' : `${from === 1 ? '1' : ''}至${to}日`;
      group.push({ label, weight: gramsBetween(meals, dayIn(from), dayIn(to)) });
    }
    return { group, avg: days && Math.round(gramsBetween(meals, first, dayIn(days)) / days) };
  }),
} satisfies Functions;
