import { type Eating, type FeedingLogEntry } from '../eating';
import { type Listed } from './reply';

/** `pet_uuid` is a pet, "all", or "null" for eating without a pet. */
export interface StatisticsFunctions {
  'eat.today_agg': {
    /** The day's sums, and beside them the number of meals on every day that has any, by its date. */
    aggs: { sum__weight: number; count: number } & Record<string, number>;
    /** Grams a day, over the seven days that end with the one asked for. */
    weekAvg: number;
  };
  'eat.feed_eat_list': Listed<FeedingLogEntry>;
  'eat.list': Listed<Eating>;
  /** Grams eaten in each week of a month, and a day. */
  'eat.month_agg': { group: { label: string; weight: number }[]; avg: number };
}
