import { pinyinInitials } from './pinyinInitials';

/** The letter under which a name is found: a Chinese one by its pinyin, any other by its own first character. */
export function initialOf(name: string): string {
  const [first = '#'] = name;
  return pinyinInitials[first.charCodeAt(0) - 0x4e00] ?? first.toUpperCase();
}

export interface InitialGroup<Item> {
  /** The letter, or the name of a group that a page puts before the others. */
  groupId: string;
  items: Item[];
}

/** Records in groups, from A to Z by their names as the user reads them; within a group they keep their order. */
export function groupByInitial<Item extends { data: { name: string } }>(
  items: readonly Item[],
  t: (name: string) => string,
): InitialGroup<Item>[] {
  const groups = new Map<string, Item[]>();
  for (const item of items) {
    const initial = initialOf(t(item.data.name));
    groups.set(initial, [...(groups.get(initial) ?? []), item]);
  }
  return [...groups.keys()].sort().map((groupId) => ({ groupId, items: groups.get(groupId)! }));
}
