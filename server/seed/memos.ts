/*
 * Writes the owner's demo memos on days counted from now, so they stay spread around the present
 * whenever seeding runs. Kinds and pets are found by name, so both must exist before.
 */
import { type MemoData } from '#/records';

import { finish, writeMemo } from '../functions/memoClock';
import { categories, chinaDay, chinaTime, DAY, pets } from '../records';
import { type People } from './accounts';

/** The owner's memos: some past, some near, some far, more than one page of them. */
export function seedMemos({ owner }: People): void {
  // A kind that is missing from the catalogue throws here, whereas a pet name without a match is
  // silently left out below.
  const uuidOf = (kind: string) => categories.find(({ data }) => data.name === kind)!.uuid;
  const write = (
    kind: string,
    day: string,
    time: string,
    names: readonly string[],
    more: Partial<Pick<MemoData, 'cycle' | 'notify' | 'remark'>> = {},
  ) =>
    writeMemo(day, time, {
      member_uuid: owner.uuid,
      category_uuid: uuidOf(kind),
      cycle: 'none',
      notify: '0',
      remark: '',
      pet_uuids: pets.all(({ data }) => names.includes(data.name)).map(({ uuid }) => uuid),
      ...more,
    });
  const dayIn = (days: number) => chinaDay(Date.now() + days * DAY);

  // The one memo that is finished at once; the next is past too, but stays open.
  finish(write('剪指甲', dayIn(-1), '20:00', ['小橘']));
  // An eighth of a day is three hours. Date and time are cut from the same moment, so at 01:00 the
  // memo correctly falls on yesterday at 22:00.
  const overdue = chinaTime(Date.now() - DAY / 8);
  write('换猫砂', overdue.slice(0, 10), overdue.slice(11, 16), [], { remark: '豆腐砂在阳台' });
  write('喂药', dayIn(0), '23:30', ['糯米'], { remark: '半片，拌在罐头里' });
  write('驱虫', dayIn(1), '09:00', ['小橘', '糯米'], { notify: '1' });
  write('遛弯', dayIn(1), '19:00', ['旺财'], { cycle: 'day' });
  write('洗澡', dayIn(3), '10:00', ['旺财'], { cycle: 'week' });
  write('买粮', dayIn(5), '12:00', ['小橘', '糯米'], { cycle: 'month', notify: '3', remark: '鸡肉味，两袋' });
  write('体检', dayIn(12), '14:30', ['小橘'], { notify: '7' });
  write('驱虫', dayIn(20), '09:00', ['旺财'], { cycle: 'three_month' });
  write('疫苗', dayIn(33), '10:30', ['糯米'], { notify: '7', remark: '带上免疫本' });
  write('剪指甲', dayIn(40), '20:00', ['小橘', '糯米']);
  write('生日', dayIn(366), '18:00', ['小橘'], { remark: '做一个金枪鱼蛋糕' });
}
