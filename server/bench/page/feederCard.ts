import { element } from '#/platform/element';

import { type FeederView } from '../../feeder';
import { button, card, toggle } from './controls';
import { call } from './server';

const modes: Record<FeederView['mode'], string> = {
  unset: '未设置模式',
  timer: '定时喂食',
  buffet: '自助喂食',
  manual: '手动喂食',
};
const timeOf = (chinaTime: string) => chinaTime.slice(11, 16);

/** One feeder at a time, with the hands that can be laid on it. */
export function feederCard() {
  let feeders: FeederView[] = [];
  const select = element('select', { ariaLabel: '喂食器', onchange: () => draw() });
  const current = () => feeders.find(({ deviceId }) => deviceId === select.value);

  async function lay(control: string, fields?: object): Promise<void> {
    const changed = await call<FeederView>(`feeders/${select.value}/${control}`, fields);
    feeders = feeders.map((feeder) => (feeder.deviceId === changed.deviceId ? changed : feeder));
    draw();
  }

  const state = element('p', { className: 'hint' });
  const values = ['粮仓', '食碗', '今日出粮', '今日进食'].map((label) => ({ label, value: element('dd') }));
  const online = toggle('联网', (isOn) => lay('online', { online: isOn }));
  const bowl = toggle('食碗放好', (isOn) => lay('bowl', { out: !isOn }));
  const jam = toggle('卡粮', (isOn) => lay('jam', { jammed: isOn }));
  const clock = element('span');
  const realTime = button('恢复', () => lay('reset-clock'));

  function draw(): void {
    const feeder = current();
    if (!feeder) return;
    const { today, nextFeeding, clockAhead } = feeder;
    state.textContent = [
      feeder.deviceId,
      modes[feeder.mode],
      feeder.pausedToday && '今日暂停',
      nextFeeding && `下次 ${timeOf(nextFeeding)}`,
      feeder.privacy && '摄像头已关闭',
    ]
      .filter(Boolean)
      .join(' · ');
    const texts = [
      `${feeder.storeGrams} 克`,
      feeder.bowlOut ? '已取出' : `${feeder.bowlGrams} 克`,
      `${today.dispensings} 次 ${today.dispensedGrams} 克`,
      `${today.eatings} 次 ${today.eatenGrams} 克`,
    ];
    values.forEach(({ value }, index) => {
      value.textContent = texts[index]!;
    });
    online.show(feeder.online);
    bowl.show(!feeder.bowlOut);
    jam.show(feeder.jammed);
    clock.textContent = `时钟 ${feeder.clock.slice(11, 19)}`;
    realTime.disabled = clockAhead === 0;
  }

  return {
    card: card('喂食器', [
      select,
      state,
      element(
        'dl',
        { className: 'pair' },
        values.map(({ label, value }) => element('div', {}, [element('dt', { textContent: label }), value])),
      ),
      element('div', { className: 'pair' }, [
        button('按出粮键', () => lay('button')),
        button('宠物吃 10 克', () => lay('eat', { grams: 10 })),
        button('加满粮仓', () => lay('fill')),
        button('倒空粮仓', () => lay('store', { grams: 0 })),
      ]),
      online.box,
      bowl.box,
      jam.box,
      element('div', { className: 'row' }, [
        clock,
        button('+10 分钟', () => lay('forward', { minutes: 10 })),
        button('+1 小时', () => lay('forward', { minutes: 60 })),
        realTime,
      ]),
    ]),
    show(next: FeederView[]) {
      const names = (list: FeederView[]) => list.map(({ deviceId, name }) => `${deviceId} ${name}`).join();
      if (names(next) !== names(feeders)) {
        const chosen = select.value;
        select.replaceChildren(
          ...next.map(({ deviceId, name }) =>
            element('option', {
              value: deviceId,
              textContent: name || deviceId,
              selected: deviceId === chosen,
            }),
          ),
        );
      }
      feeders = next;
      draw();
    },
  };
}
