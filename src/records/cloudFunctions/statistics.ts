import { type Eating, type EatingData, type FeedingLogEntry } from '../eating';
import { type Call } from './call';
import { type List, type ListArguments, type Listed } from './list';

export interface StatisticsFunctions {
  'eat.today_agg': Call<
    Eaters & { date: string },
    {
      /** The day's sums, and beside them the number of meals on every day that has any, by its date. */
      aggs: { sum__weight: number; count: number } & Record<string, number>;
      /** Grams a day, over the seven days that end with the one asked for. */
      weekAvg: number;
    }
  >;
  'eat.feed_eat_list': Call<ListArguments<EatingFilters>, Listed<FeedingLogEntry>>;
  'eat.list': List<Eating, EatingFilters>;
  /** Grams eaten in each week of a month, `2027-03`, and a day. */
  'eat.month_agg': Call<
    Eaters & { month: string },
    { group: { label: string; weight: number }[]; avg: number }
  >;
}

/** Who ate, and where. */
interface Eaters {
  /** A pet, "all", or "null" for eating without a pet. */
  pet_uuid: string;
  device_member_uuid: string;
}

type EatingFilters = EatingData & { device_member_uuid: string };
