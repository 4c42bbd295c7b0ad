/*
 * Checks the filters, ordering and paging of `listAnswer` on four records; `ids` reduces an answer
 * to its ids, in order. Where no order is named the newest come first, so the expected ids run
 * downwards.
 */
import { listAnswer, type ListArguments } from './list';

const item = (id: number, created: string, data: Record<string, unknown>) => ({
  id,
  uuid: `u${id}`,
  created,
  is_active: id !== 4,
  data,
});
/**
 * Items 3 and 4 share a creation time, which leaves their ids to decide. Item 3 has a text as its
 * weight and neither `order` nor `note`.
 */
const items = [
  item(1, '2027-01-01T08:00:00.000', { name: 'Alpha', weight: 9, order: '10', note: null }),
  item(2, '2027-01-02T08:00:00.000', { name: 'beta', weight: 10, order: '9', note: '' }),
  item(3, '2027-01-03T08:00:00.000', { name: '阿尔法', weight: '10' }),
  item(4, '2027-01-03T08:00:00.000', { name: 'ALPHABET', weight: 12, order: '2', note: 'x' }),
];
const filters = ['uuid', 'is_active', 'created', 'data__name', 'data__weight', 'data__note'];
const ids = (args: ListArguments) => listAnswer(items, args, { filters }).objects.map(({ id }) => id);

// Weight 10 misses item 3, which holds the text '10'. `JSON.parse` makes `__proto__` a key of its
// own; in a literal it would set the prototype and leave no filter to test.
test.each<[string, Record<string, unknown>, number[]]>([
  ['equal, kind included', { data__weight: 10 }, [2]],
  ['null counts as absent', { data__weight: null, uuid: 'u1' }, [1]],
  ['in', { data__weight__in: [9, 12] }, [4, 1]],
  [
    'range, both ends included',
    { created__range: ['2027-01-01T08:00:00.000', '2027-01-02T08:00:00.000'] },
    [2, 1],
  ],
  ['from and to', { data__weight__gte: 9, data__weight__lt: 12 }, [2, 1]],
  ['null or absent', { data__note__isnull: true }, [3, 1]],
  ['the empty text is neither', { data__note__isnull: false }, [4, 2]],
  ['contained, in any case', { data__name__icontains: 'alpha' }, [4, 1]],
  ['the empty text is in all', { data__name__icontains: '' }, [4, 3, 2, 1]],
  ['a flag', { is_active: false }, [4]],
  ['an unknown field finds nothing', { data__secret__isnull: true }, []],
  ['an unknown suffix', { data__name__regex: '.' }, []],
  ['a name of every object', { data__constructor__isnull: false }, []],
  ['__proto__', JSON.parse('{"__proto__": {}}') as Record<string, unknown>, []],
])('filter: %s', (_, wanted, found) => {
  expect(ids({ filters: wanted })).toEqual(found);
});

// As text, '10' comes before '2' and '9'; as numbers, 2, 9, 10. Item 3 has no `order` and stays
// last in both directions.
test.each<[string[], number[]]>([
  [[], [4, 3, 2, 1]],
  [['data__created'], [1, 2, 4, 3]],
  [['-id'], [4, 3, 2, 1]],
  [['data__order__float'], [4, 2, 1, 3]],
  [['-data__order__float'], [1, 2, 4, 3]],
  [['data__order'], [1, 4, 2, 3]],
])('order %j', (order_by, found) => {
  expect(ids({ order_by })).toEqual(found);
});

test('pages, with the count of all; 0 is no limit', () => {
  expect(listAnswer(items, { limit: 2, offset: 1 }, { filters })).toMatchObject({
    objects: [{ id: 3 }, { id: 2 }],
    meta: { offset: 1, limit: 2, total_count: 4 },
  });
  expect(ids({ limit: 0, offset: 1 })).toEqual([3, 2, 1]);
});
