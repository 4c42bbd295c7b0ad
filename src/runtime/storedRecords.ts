import { asyncStore } from '#/platform/asyncStore';

/**
 * Records that pages leave for one another under keys of their own, also beyond a restart. (What a page keeps for itself
 * goes through `getStorage` and `setStorage`.)
 */
export const leaveRecord = (key: string, record: unknown) => asyncStore.setItem(key, JSON.stringify(record));

/** Nothing when none was left there, or none that can be read. */
export async function findRecord<T>(key: string): Promise<T | null> {
  try {
    return JSON.parse((await asyncStore.getItem(key)) ?? 'null') as T | null;
  } catch {
    return null;
  }
}
