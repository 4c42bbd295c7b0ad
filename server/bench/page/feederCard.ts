/*
 * Shows one feeder at a time and sends changes for it to the bench server. Lists of feeders come
 * in through `show`, and a single feeder comes back as the answer to a control; either way
 * `feeders` is updated and `draw` writes the chosen one into elements that were made once. A
 * control does not edit the feeder it shows: it sends its change through `lay` and waits for the
 * state that the server answers with. Which feeder is chosen is kept in the select alone, so `lay`
 * and `current` read its value when they run.
 */
import { element } from '#/platform/element';

import { type FeederSwitches, type FeederView } from '../../feeder/controls';
import { button, card, choice, toggle } from './controls';
import { call, tried } from './server';
import { t } from './texts';

const modes: Record<FeederView['mode'], string> = {
  unset: '未设置模式',
  timer: '定时喂食',
  buffet: '自助喂食',
  manual: '手动喂食',
};
/**
 * Positions 11 to 15 of an ISO text are its hours and minutes: 'YYYY-MM-DDT07:30:00' gives
 * '07:30'. No Date is made of it, so the browser's time zone can't shift the hour.
 */
const timeOf = (chinaTime: string) => chinaTime.slice(11, 16);

/** One feeder at a time, with the hands that can be laid on it. */
export function feederCard() {
  // The states as the server last told them. The array is replaced as a whole, by `show` and by
  // `lay`.
  let feeders: FeederView[] = [];
  const select = element('select', { ariaLabel: t('喂食器'), onchange: () => draw() });
  // Undefined while the list is empty, as it is before the first `show`; `draw` then leaves the
  // card as it was.
  const current = () => feeders.find(({ deviceId }) => deviceId === select.value);

  // Sends one control for the chosen feeder and puts the answer in place of that feeder's old
  // state. The place is found by the id in the answer, not by the select, so choosing another
  // feeder during the call can't mix the two up. If the call fails, `feeders` stays as it was and
  // the error goes to the caller.
  async function lay(control: string, fields?: object): Promise<void> {
    const changed = await call<FeederView>(`feeders/${select.value}/${control}`, fields);
    feeders = feeders.map((feeder) => (feeder.deviceId === changed.deviceId ? changed : feeder));
    draw();
  }

  const state = element('p', { className: 'hint' });
  // `draw` fills these by index, so their order has to match that of `texts` there.
  const values = ['粮仓', '食碗', '今日出粮', '今日进食'].map((label) => ({ label, value: element('dd') }));
  const set = (changes: Partial<FeederSwitches>) => lay('set', changes);
  const power = toggle('通电', (hasPower) => set({ hasPower }));
  const online = toggle('联网', (isConnected) => set({ isConnected }));
  const bowl = choice(
    '食碗',
    [
      ['in', '碗已放好'],
      ['out', '取出'],
      ['faulty', '故障'],
    ],
    (value: FeederSwitches['bowl']) => tried(() => set({ bowl: value }))(),
  );
  const jam = toggle('卡粮', (jammed) => set({ jammed }));
  const pile = toggle('出粮口堆积', (piled) => set({ piled }));
  const failure = toggle('下次升级失败', (failsUpdate) => set({ failsUpdate }));
  const heard = element('span');
  // A sound that has its own `url` is played from there, any other from the server by feeder and
  // time. The `!` on `last` counts on `draw`, which disables the button for a feeder without a
  // sound.
  const hear = button('听', () => {
    const { deviceId, heard: last } = current()!;
    return new Audio(last!.url ?? `/bench/feeders/${deviceId}/voice.wav?at=${last!.at}`).play();
  });
  const scale = element('span');
  // Sends the new total, not the step: with an error of 20 in the last state, the −20 button sends
  // 0.
  const shift = (by: number) => set({ scaleError: current()!.scaleError + by });
  const radio = choice(
    '配网时的蓝牙',
    [
      ['fine', '蓝牙正常'],
      ['away', '搜不到'],
      ['refusing', '拒绝'],
      ['silent', '不应答'],
    ],
    (value: FeederSwitches['radio']) => tried(() => set({ radio: value }))(),
  );
  const clock = element('span');
  const realTime = button('恢复', () => lay('reset-clock'));

  function draw(): void {
    const feeder = current();
    if (!feeder) return;
    const { today, nextFeeding, clockAhead } = feeder;
    // Parts that don't apply are false, null or undefined and get filtered out, so that dots stand
    // only between words. A feeder on a timer that is paused today gives its id, 定时喂食 and 今日暂停.
    state.textContent = [
      feeder.deviceId,
      t(modes[feeder.mode]),
      feeder.pausedToday && t('今日暂停'),
      nextFeeding && t('下次 ${t1}', timeOf(nextFeeding)),
      feeder.privacy && t('摄像头已关闭'),
      feeder.network === null && t('等待配网'),
      feeder.isUpdating && t('升级中'),
    ]
      .filter(Boolean)
      .join(' · ');
    const texts = [
      t('${t1} 克', feeder.storeGrams),
      t('${t1} 克', feeder.bowlGrams),
      t('${t1} 次 ${t2} 克', today.dispensings, today.dispensedGrams),
      t('${t1} 次 ${t2} 克', today.eatings, today.eatenGrams),
    ];
    values.forEach(({ value }, index) => {
      value.textContent = texts[index]!;
    });
    power.show(feeder.hasPower);
    online.show(feeder.isConnected);
    bowl.show(feeder.bowl);
    jam.show(feeder.jammed);
    pile.show(feeder.piled);
    failure.show(feeder.failsUpdate);
    radio.show(feeder.radio);
    scale.textContent = t('秤偏差 ${t1} 克', feeder.scaleError);
    heard.textContent = feeder.heard
      ? t('喇叭：${t1} ${t2}', t(feeder.heard.what), feeder.heard.at.slice(11, 19))
      : t('喇叭没有响过');
    hear.disabled = !feeder.heard;
    clock.textContent = t('时钟 ${t1}', feeder.clock.slice(11, 19));
    // Without an offset there is nothing to reset.
    realTime.disabled = clockAhead === 0;
  }

  return {
    card: card('喂食器', [
      select,
      state,
      element(
        'dl',
        { className: 'pair' },
        values.map(({ label, value }) =>
          element('div', {}, [element('dt', { textContent: t(label) }), value]),
        ),
      ),
      element('div', { className: 'pair' }, [
        button('按出粮键', () => lay('button')),
        button('宠物吃 10 克', () => lay('eat', { grams: 10 })),
        button('加满粮仓', () => lay('fill')),
        button('倒空粮仓', () => lay('store', { grams: 0 })),
      ]),
      power.box,
      online.box,
      bowl.group,
      element('details', {}, [
        element('summary', { textContent: t('故障与配网') }),
        jam.box,
        pile.box,
        element('div', { className: 'row' }, [
          scale,
          button('−20 克', () => shift(-20)),
          button('+20 克', () => shift(20)),
        ]),
        failure.box,
        radio.group,
        element('div', { className: 'row' }, [
          element('span', { textContent: t('重新配网') }),
          button('按重置键', () => lay('reset')),
        ]),
      ]),
      element('div', { className: 'row' }, [heard, hear]),
      element('div', { className: 'row' }, [
        clock,
        button('+10 分钟', () => lay('forward', { minutes: 10 })),
        button('+1 小时', () => lay('forward', { minutes: 60 })),
        realTime,
      ]),
    ]),
    show(next: FeederView[]) {
      // Those in their boxes are told apart by what is printed on them.
      const nameOf = ({ hasOwner, name, deviceId }: FeederView) => (hasOwner ? name || deviceId : deviceId);
      // Ids and shown names in one text, so that the options are rebuilt only when one of them or
      // their order has changed. The choice is carried over by id; if that feeder is gone, the
      // browser selects the first option.
      const names = (list: FeederView[]) => list.map((it) => `${it.deviceId} ${nameOf(it)}`).join();
      if (names(next) !== names(feeders)) {
        const chosen = select.value;
        select.replaceChildren(
          ...next.map((it) =>
            element('option', {
              value: it.deviceId,
              textContent: nameOf(it),
              selected: it.deviceId === chosen,
            }),
          ),
        );
      }
      // Replaced after the comparison, which needs the old list, and before `draw`, which reads
      // the new one.
      feeders = next;
      draw();
    },
  };
}
