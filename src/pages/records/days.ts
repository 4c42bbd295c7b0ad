/** Records of one day. */
interface Day<Item> {
  /** `2027-03-07` */
  day: string;
  items: Item[];
}

/** The records by the day of their time, latest day first; those of a day stay in their order, those without a time are left out. */
export function byDay<Item>(items: readonly Item[], timeOf: (item: Item) => string | undefined): Day<Item>[] {
  const days = new Map<string, Item[]>();
  for (const item of items) {
    const day = timeOf(item)?.slice(0, 10);
    if (!day) continue;
    const others = days.get(day);
    if (others) others.push(item);
    else days.set(day, [item]);
  }
  return [...days]
    .map(([day, found]) => ({ day, items: found }))
    .sort((one, other) => (one.day < other.day ? 1 : -1));
}
