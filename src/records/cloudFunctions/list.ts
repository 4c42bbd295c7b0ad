import { type ServerRecord } from '../record';
import { type Call } from './call';

/** One page of a list. */
export interface Listed<Item> {
  objects: Item[];
  meta: { offset?: number; total_count?: number };
}

/** A list of records, which can be filtered and sorted by these fields of their `data`. */
export type List<Item extends ServerRecord<object>, Fields = Item['data']> = Call<
  ListArguments<Fields>,
  Listed<Item>
>;

export interface ListArguments<Fields> {
  /** 0 for all that there are. */
  limit: number;
  offset: number;
  /** All must hold. */
  filters?: Filters<Columns<Fields>>;
  /** `-data__order__float`: from the highest on, as numbers. */
  order_by?: `${'' | '-'}${keyof Columns<Fields> & string}${'' | '__float'}`[];
  /** `pet_uuid__pet` brings the pet itself, under `pet_uuid__toone`. */
  select_related?: { toone: Record<`${string}_uuid__${string}`, object> };
  /** Always empty. */
  aggs?: object;
}

type Columns<Fields> = { id: number; uuid: string; created: string; is_active: boolean } & {
  [Name in keyof Fields & string as `data__${Name}`]: Fields[Name];
};

/** Null filters nothing. */
type Filters<Values> = { [Name in keyof Values]?: Values[Name] | null } & {
  [Name in keyof Values & string as `${Name}__${'gt' | 'gte' | 'lt' | 'lte'}`]?: Values[Name];
} & {
  [Name in keyof Values & string as `${Name}__range`]?: [first: Values[Name], last: Values[Name]];
} & {
  [Name in keyof Values & string as `${Name}__in`]?: Values[Name][];
} & {
  [Name in keyof Values & string as `${Name}__icontains`]?: string;
} & {
  [Name in keyof Values & string as `${Name}__isnull`]?: boolean;
};
