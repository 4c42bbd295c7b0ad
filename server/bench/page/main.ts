/*
 * Starts the bench page: it settles which phone this tab is, builds the phone and the panel around
 * it, and connects both to the server's events. Name and language from the address are stored
 * first, since the lines after them read them back. Events with lists go to the panel and those of
 * the radio to the phone, while an order is carried out by `obey` and its outcome sent back under
 * the order's id.
 */
import { MMKV_KEYS_APP } from '#/config/storageKeys';
import { phoneOfTab } from '#/platform/localStore';
import { syncStore } from '#/platform/syncStore.web';

import { type FeederView } from '../../feeder/controls';
import { type Order, type OrderAnswer } from '../actions';
import { type InboxEntry } from '../index';
import { type Letter } from '../../maker/desk';
import { type RadioView } from '../radio';
import { icon } from './icons';
import { createPanel } from './panel';
import { createPhone, type Phone } from './phone';
import { call, tried } from './server';
import { t } from './texts';

/** Put in when the page is bundled. */
declare const RELOADS_APP: boolean;

/**
 * Carries out one order and answers with the phone as it is afterwards. An error, such as one for
 * a button that isn't on the screen, becomes a refusal with its message, so that the order is
 * answered in that case too.
 */
async function obey(phone: Phone, order: Order): Promise<OrderAnswer> {
  try {
    switch (order.action) {
      case 'press':
        phone.press(order.fields.key);
        break;
      case 'set':
        phone.set(order.fields);
        break;
      case 'hold':
        // Awaited, so that a failure reaches the catch below and the view is taken after the code
        // is held.
        await phone.hold(order.fields.code);
        break;
      case 'notify':
        phone.notify(order.fields);
        break;
      case 'notification':
        phone.touchNotification(order.fields.action);
        break;
      case 'answer':
        await phone.answer(order.fields.button);
    }
    return { view: phone.view() };
  } catch (error) {
    return { refusal: (error as Error).message };
  }
}

const address = new URLSearchParams(location.search);
const namedByAddress = address.get('phone');
// Compared with null, so that an empty `phone=` is stored too, while an address without it leaves
// the tab's name alone.
if (namedByAddress !== null) phoneOfTab.set(namedByAddress);
const language = address.get('lang');
if (language) syncStore.set(MMKV_KEYS_APP.lang, language);
document.documentElement.lang = syncStore.getString(MMKV_KEYS_APP.lang) ?? 'zh-cn';
/** By which calls reach this phone. */
const name = phoneOfTab.get() || 'phone';
if (phoneOfTab.get()) document.title = `Drowsel · ${name}`;

const handle = document.getElementById('handle')!;
const panelPlace = document.getElementById('panel')!;
panelPlace.ariaLabel = t('控制面板');

/**
 * `createPhone` draws before it returns, and so calls back when there is no panel yet. The
 * callback looks this variable up each time, and finds an empty function until the panel's own is
 * put in.
 */
let showPhone = () => {};
const phone = createPhone(name, document.getElementById('stage')!, () => showPhone());
const panel = createPanel(panelPlace, phone);
({ showPhone } = panel);

// In a window as narrow as a phone the panel lies over the app, and the handle opens it.
handle.append(icon('panel'));
function openPanel(isOpen: boolean): void {
  document.body.classList.toggle('is-panel-open', isOpen);
  handle.ariaExpanded = String(isOpen);
  handle.ariaLabel = t(isOpen ? '关闭控制面板' : '打开控制面板');
  if (isOpen) handle.classList.remove('has-message');
}
openPanel(false);
// `ariaExpanded` is a text and serves as the record of whether the panel is open, here and for the
// message mark.
handle.onclick = () => openPanel(handle.ariaExpanded !== 'true');
document.getElementById('stage')!.onclick = () => openPanel(false);
panelPlace.onkeydown = ({ key }) => {
  if (key !== 'Escape') return;
  openPanel(false);
  handle.focus();
};

const events = new EventSource(`/bench/events?phone=${encodeURIComponent(name)}`);
// An open page would not ask for its texts again.
if (RELOADS_APP) events.onerror = () => (events.onopen = () => window.frames[0]?.location.reload());
events.addEventListener('inbox', ({ data }: MessageEvent<string>) => {
  const entries = JSON.parse(data) as InboxEntry[];
  panel.showInbox(entries);
  // A closed panel shows that a text message waits in it.
  handle.classList.toggle('has-message', entries.length > 0 && handle.ariaExpanded !== 'true');
});
events.addEventListener('feeders', ({ data }: MessageEvent<string>) =>
  panel.showFeeders(JSON.parse(data) as FeederView[]),
);
events.addEventListener('letters', ({ data }: MessageEvent<string>) =>
  panel.showLetters(JSON.parse(data) as Letter[]),
);
events.addEventListener('radio', ({ data }: MessageEvent<string>) =>
  phone.hearRadio(JSON.parse(data) as RadioView),
);
events.addEventListener('order', ({ data }: MessageEvent<string>) => {
  const order = JSON.parse(data) as Order;
  // The phone's answer is awaited before the call is made. As `obey` turns errors into refusals,
  // what can still fail here is the call.
  void tried(async () => call(`orders/${order.id}`, await obey(phone, order)))();
});
