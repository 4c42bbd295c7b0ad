import { element } from '#/platform/element';
import { decisions, type PermissionGroup, permissionGroups } from '#/platform/permissionGroups';

import { type PhoneSettings } from '../deeds';
import { type InboxEntry } from '../index';
import { wechatUsers } from '../wechatUsers';
import { card, choice, toggle } from './controls';
import { feederCard } from './feederCard';
import { drawKeys, type Phone } from './phone';
import { notice, tried } from './server';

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
  const link = field('点开的页面，如 app_kestrino-dcenter', '', false);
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
function permissionCard(phone: Phone) {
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
            phone.set({ permissions: { [group]: isOn ? 'granted' : 'denied' } }),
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
        onclick: tried(async () => {
          await navigator.clipboard.writeText(code);
          notice('验证码已复制');
        }),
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

/** Everything around the phone that a hand can reach. */
export function createPanel(place: HTMLElement, phone: Phone) {
  const inbox = inboxCard();
  const settings = phoneCards(phone);
  const feeder = feederCard();
  const permissions = permissionCard(phone);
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
