import { element } from '#/platform/element';
import { decisions, type PermissionGroup, permissionGroups } from '#/platform/permissionGroups';

import { type FeederView } from '../../feeder';
import { type PhoneSettings } from '../deeds';
import { type InboxEntry } from '../index';
import { wechatUsers } from '../wechatUsers';
import { drawKeys, type Phone } from './phone';
import { call, tried } from './server';

type Child = Parameters<typeof element>[2];

const card = (title: string, children: Child, id = '') =>
  element('section', { className: 'card', id }, [element('h2', { textContent: title }), ...children!]);

const button = (text: string, press: () => unknown) =>
  element('button', { type: 'button', textContent: text, onclick: tried(press) });

/** A switch with its words; `show` sets it without a press. */
function toggle(text: string, change: (isOn: boolean) => unknown) {
  const box = element('input', { type: 'checkbox', role: 'switch' });
  box.onchange = tried(() => change(box.checked));
  return {
    box: element('label', { className: 'switch' }, [text, box]),
    show: (isOn: boolean) => {
      box.checked = isOn;
    },
  };
}

/** One of a few choices that exclude each other. */
function choice<Value extends string>(
  label: string,
  options: readonly (readonly [Value, string])[],
  choose: (value: Value) => void,
) {
  const boxes = new Map(
    options.map(([value]) => [
      value,
      element('input', { type: 'radio', name: label, value, onchange: () => choose(value) }),
    ]),
  );
  const group = element(
    'fieldset',
    { className: 'choice', ariaLabel: label },
    options.map(([value, text]) =>
      element('label', {}, [boxes.get(value), element('span', { textContent: text })]),
    ),
  );
  return {
    group,
    show(value: Value) {
      const box = boxes.get(value);
      if (box) box.checked = true;
    },
  };
}

function phoneCards(phone: Phone) {
  const network = choice(
    '网络',
    [
      ['wifi', 'Wi-Fi'],
      ['cellular', '移动网络'],
      ['none', '无网络'],
    ],
    (value: PhoneSettings['network']) => phone.set({ network: value }),
  );
  const wechat = toggle('已安装微信', (isOn) => phone.set({ wechat: isOn }));
  const user = choice(
    '微信账号',
    wechatUsers.map(({ openid, nickname }) => [openid, nickname] as const),
    (wechatUser) => phone.set({ wechatUser }),
  );
  const alipay = toggle('已安装支付宝', (isOn) => phone.set({ alipay: isOn }));
  return {
    network: card('网络', [network.group]),
    apps: card('其他应用', [wechat.box, user.group, alipay.box]),
    show() {
      const settings = phone.settings();
      network.show(settings.network);
      wechat.show(settings.wechat);
      user.show(settings.wechatUser);
      user.group.disabled = !settings.wechat;
      alipay.show(settings.alipay);
    },
  };
}

function pushCard(phone: Phone) {
  const field = (label: string, value: string, isNeeded = true) =>
    element('input', { value, placeholder: label, ariaLabel: label, required: isNeeded });
  const title = field('标题', '喂食提醒');
  const content = field('内容', '小橘刚刚吃了一餐');
  const link = field('点开后的页面，如 app_kestrino-mwssage_center', '', false);
  const send = tried(() =>
    phone.notify({ title: title.value, content: content.value, link: link.value.trim() || undefined }),
  );
  return card('推送通知', [
    element(
      'form',
      {
        onsubmit(event) {
          event.preventDefault();
          void send();
        },
      },
      [title, content, link, element('button', { textContent: '发送' })],
    ),
  ]);
}

/** What the user has allowed the app, as the phone's settings list it. */
function permissionCard() {
  const list = element('div');
  let shown = '';
  return {
    card: card('应用权限', [list], 'permissions'),
    show() {
      const known = (Object.keys(permissionGroups) as PermissionGroup[]).filter((group) =>
        decisions.get(group),
      );
      const next = known.map((group) => group + decisions.get(group)).join();
      if (next === shown && list.childNodes.length) return;
      shown = next;
      list.replaceChildren(
        ...known.map((group) => {
          const { box, show } = toggle(permissionGroups[group].label, (isOn) =>
            decisions.set(group, isOn ? 'granted' : 'denied'),
          );
          show(decisions.get(group) === 'granted');
          return box;
        }),
      );
      if (!known.length)
        list.append(element('p', { className: 'hint', textContent: '应用还没有申请过权限' }));
    },
  };
}

function inboxCard() {
  const list = element('ul', { className: 'inbox' });
  const drawEntry = ({ mobile, code, sent }: InboxEntry) =>
    element('li', {}, [
      element('span', {}, [
        mobile,
        element('time', {
          textContent: new Date(sent).toLocaleTimeString('zh-CN', { timeZone: 'Asia/Shanghai' }),
        }),
      ]),
      element('button', {
        type: 'button',
        title: '复制验证码',
        textContent: code,
        onclick: tried(() => navigator.clipboard.writeText(code)),
      }),
    ]);
  return {
    card: card('短信验证码', [list]),
    show(entries: InboxEntry[]) {
      list.replaceChildren(...entries.map(drawEntry));
      if (!entries.length) {
        list.append(
          element('li', { className: 'hint', textContent: '在应用里点“获取验证码”，短信会出现在这里' }),
        );
      }
    },
  };
}

const modes: Record<FeederView['mode'], string> = {
  unset: '未设置模式',
  timer: '定时喂食',
  buffet: '自助喂食',
  manual: '手动喂食',
};
const timeOf = (chinaTime: string) => chinaTime.slice(11, 16);

function feederCard() {
  let feeders: FeederView[] = [];
  const select = element('select', { ariaLabel: '喂食器', onchange: () => draw() });
  const current = () => feeders.find(({ deviceId }) => deviceId === select.value);

  const control =
    (name: string, fields: () => object = () => ({})) =>
    async () => {
      const changed = await call<FeederView>(`feeders/${select.value}/${name}`, fields());
      feeders = feeders.map((feeder) => (feeder.deviceId === changed.deviceId ? changed : feeder));
      draw();
    };

  const state = element('p', { className: 'hint' });
  const values = ['粮仓', '食碗', '今日出粮', '今日进食'].map((label) => ({ label, value: element('dd') }));
  const online = toggle('联网', (isOn) => control('online', () => ({ online: isOn }))());
  const bowl = toggle('食碗放好', (isOn) => control('bowl', () => ({ out: !isOn }))());
  const jam = toggle('卡粮', (isOn) => control('jam', () => ({ jammed: isOn }))());
  const clock = element('span');
  const realTime = button('恢复', control('reset-clock'));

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
        button('按出粮键', control('button')),
        button(
          '宠物吃 10 克',
          control('eat', () => ({ grams: 10 })),
        ),
        button('加满粮仓', control('fill')),
        button(
          '倒空粮仓',
          control('store', () => ({ grams: 0 })),
        ),
      ]),
      online.box,
      bowl.box,
      jam.box,
      element('div', { className: 'row' }, [
        clock,
        button(
          '+10 分钟',
          control('forward', () => ({ minutes: 10 })),
        ),
        button(
          '+1 小时',
          control('forward', () => ({ minutes: 60 })),
        ),
        realTime,
      ]),
    ]),
    show(next: FeederView[]) {
      if (
        next.map(({ deviceId, name }) => deviceId + name).join() !==
        feeders.map(({ deviceId, name }) => deviceId + name).join()
      ) {
        const chosen = select.value;
        select.replaceChildren(
          ...next.map(({ deviceId, name }) =>
            element('option', { value: deviceId, textContent: name || deviceId }),
          ),
        );
        if (next.some(({ deviceId }) => deviceId === chosen)) select.value = chosen;
      }
      feeders = next;
      draw();
    },
  };
}

/** Everything around the phone that a hand can reach. */
export function createPanel(place: HTMLElement, phone: Phone) {
  const inbox = inboxCard();
  const settings = phoneCards(phone);
  const feeder = feederCard();
  const permissions = permissionCard();
  place.append(
    drawKeys(phone.press),
    element('div', { className: 'column' }, [inbox.card, settings.network, settings.apps, permissions.card]),
    element('div', { className: 'column' }, [feeder.card, pushCard(phone)]),
  );

  function showPhone(): void {
    settings.show();
    permissions.show();
  }
  // The app decides about permissions in its own window.
  window.addEventListener('storage', permissions.show);
  showPhone();

  return { showPhone, showInbox: inbox.show, showFeeders: feeder.show };
}
