/** The clock of memos: it announces them, and lets repeating ones come again. */
import { randomUUID } from 'node:crypto';

import { type MemoData } from '#/records';

import { escapeHtml } from '../base/escapeHtml';
import { categories, chinaTime, DAY, type Memo, memos, messages, momentOf, pets, store } from '../records';

const LOOK_AGAIN_MS = 5000;

const steps: Record<MemoData['cycle'], { days?: number; months?: number }> = {
  none: {},
  day: { days: 1 },
  week: { days: 7 },
  month: { months: 1 },
  three_month: { months: 3 },
};

/** The nth occurrence after the first; in a month without its day, the last day. */
function occurrence(first: string, cycle: MemoData['cycle'], count: number): string {
  const { days = 0, months = 0 } = steps[cycle];
  const [year, month, day] = first.slice(0, 10).split('-').map(Number) as [number, number, number];
  const monthIndex = month - 1 + months * count;
  const lastDay = new Date(Date.UTC(year, monthIndex + 1, 0)).getUTCDate();
  const date = new Date(Date.UTC(year, monthIndex, Math.min(day, lastDay) + days * count));
  return date.toISOString().slice(0, 10) + first.slice(10);
}

const isRepeating = ({ data }: Memo) => data.cycle !== 'none';
const newNote = () => randomUUID().replaceAll('-', '');

/**
 * Writes the next occurrence after this one and after now. That one alone goes on repeating, and is a note of its own, so
 * that this one can be cleared away. Of those before, only this one stays in the list.
 */
function repeat(memo: Memo): void {
  const { data, hidden } = memo;
  const { first_time, former } = hidden;
  const now = chinaTime();
  let next = first_time;
  for (let count = 1; next <= data.start_time || next <= now; count++) {
    next = occurrence(first_time, data.cycle, count);
    // From the year 10000 on, dates begin with a sign.
    if (next.startsWith('+')) return;
  }
  memos.create(
    {
      ...data,
      note_uuid: newNote(),
      start_time: next,
      start_date: `${next.slice(0, 10)}T00:00:00.000`,
      is_finish: false,
    },
    { hidden: { first_time, announced: false, former: memo.uuid } },
  );
  const older = memos.get(former);
  if (older) memos.update(older, { is_active: false });
  memos.update(memo, { data: { cycle: 'none' } });
}

type Content = Pick<
  Memo['data'],
  'member_uuid' | 'category_uuid' | 'cycle' | 'notify' | 'remark' | 'pet_uuids'
>;

/** A new memo for this day and time of day. */
export function writeMemo(day: string, time: string, content: Content): Memo {
  const start_time = `${day}T${time}:00.000`;
  return memos.create(
    {
      note_uuid: newNote(),
      start_date: `${day}T00:00:00.000`,
      start_time,
      is_finish: false,
      ...content,
    },
    // Nobody has to be reminded of what was past when it was written.
    { hidden: { first_time: start_time, announced: start_time <= chinaTime(), former: '' } },
  );
}

export function finish(memo: Memo): void {
  if (memo.data.is_finish) return;
  memos.update(memo, { data: { is_finish: true } });
  if (isRepeating(memo)) repeat(memo);
}

function announce(memo: Memo): void {
  const { category_uuid, member_uuid, pet_uuids, start_time, remark } = memo.data;
  const names = pet_uuids.map((uuid) => pets.get(uuid)?.data.name).join(' ');
  const lines = [
    categories.get(category_uuid)?.data.name,
    names,
    start_time.slice(0, 16).replace('T', ' '),
    remark,
  ].filter((line) => !!line) as string[];
  memos.update(memo, { hidden: { announced: true } });
  messages.create({
    type: '1',
    member_uuid,
    name: '备忘录提醒',
    summary: lines.join(' · '),
    description: lines.map((line) => `<p>${escapeHtml(line)}</p>`).join(''),
    image: '',
    is_read: false,
    device_uuid: '',
  });
}

/** Does what is due by now. */
function look(): void {
  const now = chinaTime();
  const open = memos.all((memo) => memo.is_active && !memo.data.is_finish);
  for (const memo of open) {
    const { notify, start_time } = memo.data;
    const isDue = chinaTime(momentOf(start_time) - Number(notify) * DAY) <= now;
    const hasCome = start_time <= now && isRepeating(memo);
    if ((!isDue || memo.hidden.announced) && !hasCome) continue;
    store.transaction(() => {
      if (isDue && !memo.hidden.announced) announce(memo);
      if (hasCome) repeat(memo);
    });
  }
}

/** Returns how to stop. */
export function startMemos(): () => void {
  const tick = () => {
    try {
      look();
    } catch (error) {
      // On a full disk, for example: the next look may find room.
      console.error('The memos could not be looked after', error);
    }
  };
  tick();
  const clock = setInterval(tick, LOOK_AGAIN_MS);
  return () => clearInterval(clock);
}
