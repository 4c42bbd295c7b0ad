import { useSyncExternalStore } from 'react';

/** Titles that web pages give themselves at run time, by page key. */
let titles: Record<string, string | null> = {};
const readers = new Set<() => void>();

/** Without a value the page has its own title again. */
export function setNavbarTitle({ key, value }: { key: string; value: string | null }): void {
  titles = { ...titles, [key]: value };
  readers.forEach((read) => read());
}

function subscribe(reader: () => void) {
  readers.add(reader);
  return () => void readers.delete(reader);
}

export const useNavbarTitles = () => useSyncExternalStore(subscribe, () => titles);
