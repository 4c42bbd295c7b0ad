import { type DeviceMember } from './device';
import { wholeFeedConfig } from './feedConfig';

type Fields = Record<string, unknown>;

/**
 * Fills in, at any depth, what the types promise of every reply, so that a gap reads as empty: a list has its items, a record
 * a time and data, a membership all settings of its feeder.
 */
export function fillGaps<Result>(result: Result): Result {
  if (!isFields(result) || result.status === 'error') return result;
  Object.assign(result, { objects: result.objects ?? [], meta: result.meta ?? {} });
  fill(result);
  return result;
}

const isFields = (value: unknown): value is Fields => typeof value === 'object' && value !== null;

function fill(value: unknown, name?: string): void {
  if (!isFields(value)) return;
  if ('id' in value || 'uuid' in value || name === 'object') {
    value.created ??= '';
    const data = (value.data ??= {}) as Fields & Partial<DeviceMember['data']>;
    // Every membership tells what its member may do.
    if ('auth' in data || name === 'device_member') data.feed_config = wholeFeedConfig(data.feed_config);
  }
  for (const [key, inner] of Object.entries(value)) fill(inner, key);
}
