/*
 * Plays the phone that the app runs on: the app is in an iframe, and the status bar, sheets,
 * notification and home screen are drawn around it. Messages from the app arrive in `hear`, which
 * changes the state and mostly ends in `draw`; `tell` sends answers, events and the phone's state
 * back. Questions wait in `sheets` and are answered from the first on, by their id. Keys, panel
 * and orders from the server use the same functions, so a change has the same effect wherever it
 * comes from.
 */
import {
  type Ask,
  BENCH_CHANNEL,
  type FromApp,
  type FromBench,
  type Notification,
  type PhoneState,
  type Request,
  windowNameOf,
} from '#/platform/bench.protocol';
import { element } from '#/platform/element';
import { localStore } from '#/platform/localStore';
import { decisions } from '#/platform/permissionGroups';

import { wechatUsers } from '../../api/wechatUsers';
import { type PhoneActions, type PhoneSettings, type PhoneView, type PushMessage } from '../actions';
import { type RadioView } from '../radio';
import { createCamera } from './camera';
import { cutNetwork } from './cut';
import { icon, type IconName } from './icons';
import { fillsWindow, layOut } from './layout';
import { drawNotification, drawSheet } from './overlays';
import { createRadio } from './radio';
import { notice, tried } from './server';
import { type Sheet, type SheetButton, sheetOf } from './sheets';
import { t } from './texts';

const STATUS_BAR_HEIGHT = 28;
/** Where the phone is: Shenzhen. */
const POSITION = { latitude: 22.5431, longitude: 114.0579 };
/** Longest time that the app may take until it shows itself. */
const SPLASH_MS = 10_000;
const HEAR_MS = 100;
const settingsStore = localStore('bench:');

const initialSettings: PhoneSettings = {
  network: 'wifi',
  ssid: '',
  bluetooth: true,
  wechat: true,
  alipay: true,
  wechatUser: wechatUsers[0]!.openid,
};

type Key = PhoneActions['press']['key'];
/**
 * The order of these entries is also the order of the buttons.
 */
const keyLabels: Record<Key, string> = { back: '返回', home: '回到桌面', return: '回到应用' };

export const drawKeys = (press: (key: Key) => void) =>
  element(
    'nav',
    { className: 'keys', ariaLabel: t('手机按键') },
    (Object.keys(keyLabels) as Key[]).map((key) =>
      element(
        'button',
        { type: 'button', ariaLabel: t(keyLabels[key]), title: t(keyLabels[key]), onclick: () => press(key) },
        [icon(key)],
      ),
    ),
  );

/** The phone that the app runs in: its screen, its keys, and everything on the screen that isn't the app. */
export function createPhone(name: string, stage: HTMLElement, onChange: () => void) {
  // Stored settings lie over the initial ones, so one that the stored text lacks keeps its initial
  // value. `set` changes this object in place, because `createRadio` and the returned `settings`
  // hand out this very one.
  const settings: PhoneSettings = {
    ...initialSettings,
    ...(JSON.parse(settingsStore.get('settings') ?? '{}') as Partial<PhoneSettings>),
  };
  const camera = createCamera();
  // The radio changes the Wi-Fi through `set`, so that its change is stored, told to the app and
  // drawn like one from the panel.
  const radio = createRadio(settings, (ssid) => set({ ssid }));
  const statusBar: PhoneView['statusBar'] = { content: 'dark', color: 'transparent', hidden: false };
  let app: PhoneView['app'] = 'closed';
  let orientation: PhoneView['orientation'] = 'portrait';
  /** In a window of a phone's size the app has it all. One that runs keeps what it began with. */
  let hasStatusBar = true;
  // Kept while the app is in the background; undefined once it is closed.
  let frame: HTMLIFrameElement | undefined;
  /** Whether the app in the frame has begun to run. */
  let isHeard = false;
  // Replaced at each 'hello' by the function that belongs to the app's new window.
  let disconnect = () => {};
  /** The first is the one on the screen. */
  let sheets: { id: number; question: Ask; sheet: Sheet }[] = [];
  let notification: Notification | undefined;
  /** A notification that the app was started by, until it can hear of it. */
  let openedBy: Notification | undefined;

  const clock = element('time');
  const signal = element('span');
  const bar = element('div', { className: 'status-bar', ariaHidden: 'true' }, [
    clock,
    element('span', {}, [signal, icon('battery')]),
  ]);
  const splash = element('div', { className: 'splash' }, [
    element('img', { src: '/bench/splash.png', alt: 'Drowsel' }),
  ]);
  const appIcon = element(
    'button',
    { type: 'button', className: 'app-icon', onclick: () => press('return') },
    [element('img', { src: '/bench/launcher.png', alt: '' }), 'Drowsel'],
  );
  const bigClock = element('time');
  const home = element('div', { className: 'home' }, [bigClock, appIcon]);
  const sheetPlace = element('div', { className: 'sheet-place' });
  const notificationPlace = element('div', { className: 'notification-place' });
  const appPlace = element('div', { className: 'app' });
  const screen = element('div', { className: 'screen' }, [
    appPlace,
    splash,
    sheetPlace,
    home,
    bar,
    notificationPlace,
  ]);
  const keys = drawKeys(press);
  const body = element('section', { className: 'phone', ariaLabel: t('手机') }, [screen, keys]);
  stage.append(body);

  const state = (): PhoneState => ({
    network: settings.network,
    ssid: settings.ssid,
    bluetooth: settings.bluetooth,
    wechat: settings.wechat,
    alipay: settings.alipay,
    insets: { top: hasStatusBar ? STATUS_BAR_HEIGHT : 0, bottom: 0 },
    position: POSITION,
  });

  function tell(message: FromBench): void {
    // Without a frame the message is dropped. The origin keeps it from a page of another origin,
    // should the frame hold one.
    frame?.contentWindow?.postMessage({ channel: BENCH_CHANNEL, ...message }, location.origin);
  }

  // The state goes into the frame's name as well, where a page can read it from the start, before
  // a message has reached it.
  function tellState(): void {
    if (frame) frame.name = windowNameOf(state());
    tell({ type: 'state', state: state() });
  }

  // Runs the app afresh in a new frame, after clearing what the last run had set. `hasStatusBar`
  // has to be settled before `state()` is called for the frame's name, as the top inset follows
  // from it: 28 with a bar, 0 without. `openedBy` is not cleared, because `touchNotification` sets
  // it right before this call.
  function start(): void {
    frame?.remove();
    sheets = [];
    orientation = 'portrait';
    hasStatusBar = !fillsWindow();
    Object.assign(statusBar, { content: 'dark', color: 'transparent', hidden: false });
    app = 'active';
    isHeard = false;
    splash.hidden = false;
    frame = element('iframe', {
      title: 'Drowsel',
      name: windowNameOf(state()),
      src: '/app/',
      allow: 'autoplay; camera; clipboard-read; clipboard-write; fullscreen; microphone; screen-wake-lock',
      onload() {
        // An app that failed to start must not hide behind it. The first word of one that runs may still be on its way.
        setTimeout(() => isHeard || hideSplash(), HEAR_MS);
        setTimeout(hideSplash, SPLASH_MS);
      },
    });
    appPlace.append(frame);
    draw();
  }

  function hideSplash(): void {
    splash.hidden = true;
  }

  /** The app shows itself, so it can hear what it was opened by. */
  function tellOpenedBy(): void {
    if (openedBy) tell({ type: 'push', event: 'opened', payload: openedBy });
    // Cleared, so that the app hears of one touch once, even if it shows and hides its splash
    // again.
    openedBy = undefined;
  }

  // Moves a running app to the screen or off it. Nothing is told when it is there already, and a
  // closed one has to go through `start`. The focus moves after `draw`, since the frame is inert,
  // or the home screen hidden, until then.
  function show(next: 'active' | 'background'): void {
    if (app === next || app === 'closed') return;
    app = next;
    tell({ type: 'app-state', value: next });
    draw();
    if (next === 'active') frame?.focus();
    else appIcon.focus();
  }

  function exit(): void {
    frame?.remove();
    frame = undefined;
    sheets = [];
    app = 'closed';
    draw();
    appIcon.focus();
  }

  // 'return' starts a closed app and brings back one in the background. 'back' works only with the
  // app on the screen: it dismisses the first sheet, or goes to the app if there is none. With a
  // sheet open the app doesn't hear of it.
  function press(key: Key): void {
    if (key === 'home') show('background');
    else if (key === 'return') {
      if (app === 'closed') start();
      else show('active');
    } else if (app === 'active') {
      if (sheets.length) settle(undefined);
      else tell({ type: 'back' });
    }
  }

  /** Closes the sheet on the screen with this answer. */
  function settle(answer: unknown): void {
    // Taken out before `draw`, which then shows the next question in the queue. A dismissed sheet
    // is answered too, with undefined.
    const open = sheets.shift();
    if (!open) return;
    tell({ type: 'answer', id: open.id, answer });
    draw();
    // After `draw` the frame is no longer inert and can take the focus. If another sheet waits,
    // `draw` has already focused that one.
    if (!sheets.length) frame?.focus();
  }

  async function choose(button: SheetButton): Promise<void> {
    const open = sheets[0];
    const answer = await button.answer?.();
    // The button's answer may take time, in which the sheet can be dismissed or the app restarted.
    // Without this check a late answer would close whichever question came next.
    if (sheets[0] === open) settle(answer);
  }

  // A stored user who is no longer among `wechatUsers` is replaced by the first one.
  const sheetFor = (question: Ask) =>
    sheetOf(question, wechatUsers.find(({ openid }) => openid === settings.wechatUser) ?? wechatUsers[0]!);

  // Asked anew at each request by the functions that `cutNetwork` puts in, so a change of settings
  // needs no new patch.
  const isOffline = () => settings.network === 'none' || radio.isWithoutServer();

  // Replies with either an answer or a failure under the request's id, so requests may overlap and
  // end in any order.
  async function serve(id: number, request: Request): Promise<void> {
    try {
      tell({ type: 'answer', id, answer: await radio.serve(request) });
    } catch (error) {
      tell({ type: 'failure', id, message: (error as Error).message });
    }
  }

  function hear(message: FromApp): void {
    switch (message.type) {
      case 'hello':
        // Taken as the first word of a freshly loaded page. Its window has its own fetch, sockets
        // and camera functions, so the replacements are made again, and questions left from the
        // page before are dropped.
        isHeard = true;
        sheets = [];
        // On a Wi-Fi without the server, a request to another origin is led to the bench's address
        // for that hotspot. One to the page's own origin gets no detour, and fails because
        // `isOffline` is true there.
        ({ disconnect } = cutNetwork(
          frame!.contentWindow as Window & typeof globalThis,
          isOffline,
          (address) =>
            radio.isWithoutServer() && new URL(address, location.href).origin !== location.origin
              ? `/bench/hotspots/${settings.ssid}`
              : undefined,
        ));
        camera.replace(frame!.contentWindow as Window & typeof globalThis);
        tellState();
        break;
      case 'status-bar':
        Object.assign(statusBar, { content: message.content, color: message.color });
        break;
      case 'status-bar-hidden':
        statusBar.hidden = message.hidden;
        break;
      case 'orientation':
        orientation = message.value === 'landscape' ? 'landscape' : 'portrait';
        break;
      case 'splash':
        splash.hidden = !message.shown;
        if (!message.shown) tellOpenedBy();
        break;
      case 'leave':
        // The cases that return skip the `draw` below: `show` and `exit` draw for themselves, and
        // the others change nothing that it shows.
        return show('background');
      case 'exit':
        return exit();
      case 'open-settings':
        document.getElementById('permissions')?.scrollIntoView();
        return notice('在控制面板的“应用权限”里修改');
      case 'request':
        return void serve(message.id, message);
      case 'ask':
        // Goes behind the questions that already wait. Its sheet is made for the present WeChat
        // user, and `set` makes it again if that user changes.
        sheets.push({ id: message.id, question: message, sheet: sheetFor(message) });
    }
    draw();
  }

  window.addEventListener('message', ({ data, source }: MessageEvent) => {
    // Compared by window, so that messages from other windows, or from a frame that has been
    // replaced, are ignored.
    if (!frame || source !== frame.contentWindow) return;
    if ((data as { channel?: string } | null)?.channel === BENCH_CHANNEL) hear(data as FromApp);
  });

  function set({ permissions = {}, ...changes }: PhoneActions['set']): void {
    // Comes before anything is changed, so that an error thrown here leaves settings and
    // permissions as they were.
    if (changes.ssid !== undefined) radio.checkReach(changes.ssid);
    for (const [group, decision] of Object.entries(permissions)) decisions.set(group, decision);
    Object.assign(settings, changes);
    if (changes.wechatUser) {
      // Ids and questions stay, so the app still gets its answers. The sheets are new objects, by
      // which `draw` notices that it has to draw again.
      sheets = sheets.map(({ id, question }) => ({ id, question, sheet: sheetFor(question) }));
    }
    settingsStore.set('settings', JSON.stringify(settings));
    // The patched functions refuse only what begins from now on; what is already open has to be
    // ended here. It must follow the assignment, as `isOffline` reads the new settings.
    if (isOffline()) disconnect();
    tellState();
    draw();
  }

  function notify({ title, content, link, video }: PushMessage): void {
    if (decisions.get('notifications') !== 'granted') throw new Error('应用还没有通知权限');
    // Takes the place of a notification that is still on the screen. Link and video are carried
    // twice: a link 'a' gives `extra` the text '{"link":"a"}' and `customData` the field
    // `lumhref`, which is left out when there is no link.
    notification = {
      title,
      content,
      extra: JSON.stringify({ link, video }),
      ...(link && { customData: { lumhref: link } }),
      ...(video && { info: { customMessage: video } }),
    };
    tell({ type: 'push', event: 'notification', payload: notification });
    draw();
  }

  // Either action takes the notification off the screen. A running app is told of the opening at
  // once; a closed one can't listen yet, so the notification waits in `openedBy` until the app
  // hides its splash.
  function touchNotification(action: PhoneActions['notification']['action']): void {
    const touched = notification;
    if (!touched) throw new Error('There is no notification on the screen.');
    notification = undefined;
    draw();
    if (action === 'clear') return;
    if (app === 'closed') {
      openedBy = touched;
      start();
    } else {
      show('active');
      tell({ type: 'push', event: 'opened', payload: touched });
    }
  }

  // What the two places show now. `draw` runs on many changes that don't concern them, and
  // rebuilding a sheet each time would take the focus from its buttons and load its page again.
  let drawnSheet: Sheet | undefined;
  let drawnNotification: Notification | undefined;

  function draw(): void {
    const isSeen = app === 'active';
    layOut(stage, body, screen, isSeen && orientation === 'landscape');
    home.hidden = isSeen;
    // With a sheet open or the home screen in front, the app can be neither clicked nor focused.
    if (frame) frame.inert = !isSeen || sheets.length > 0;
    sheetPlace.inert = !isSeen;

    bar.hidden = (isSeen && statusBar.hidden) || !hasStatusBar;
    bar.style.background = isSeen ? statusBar.color : 'transparent';
    bar.classList.toggle('light', !isSeen || statusBar.content === 'light');
    // The network settings double as icon names; `satisfies` makes the compiler check that each
    // has a drawing.
    signal.replaceChildren(icon(settings.network satisfies IconName));

    const sheet = sheets[0]?.sheet;
    // Inside `draw` this name means the sheet's buttons, not the phone's keys.
    const press = (button: SheetButton) => void tried(() => choose(button))();
    if (sheet !== drawnSheet) {
      sheetPlace.replaceChildren(...(sheet ? [drawSheet(sheet, press, () => settle(undefined))] : []));
      sheetPlace.querySelector<HTMLElement>('.sheet')?.focus();
      drawnSheet = sheet;
    }
    if (notification !== drawnNotification) {
      notificationPlace.replaceChildren(
        ...(notification ? [drawNotification(notification, touchNotification)] : []),
      );
      drawnNotification = notification;
    }
    // Called when state and elements agree. A callback that called `set` would lead back here
    // without end.
    onChange();
  }

  function tick(): void {
    clock.textContent = new Date().toLocaleTimeString('zh-CN', {
      timeZone: 'Asia/Shanghai',
      hour: '2-digit',
      minute: '2-digit',
    });
    bigClock.textContent = clock.textContent;
  }

  tick();
  setInterval(tick, 1000);
  window.addEventListener('resize', () => {
    draw();
    tellState();
  });
  // Has to come after the `let` lines above: it draws, and `drawnSheet` can't be read before its
  // declaration has run.
  start();

  return {
    settings: (): Readonly<PhoneSettings> => settings,
    around: radio.around,
    ssids: radio.ssids,
    hearRadio(around: RadioView) {
      radio.hear(around);
      draw();
    },
    press,
    set,
    held: camera.held,
    async hold(code: string): Promise<void> {
      await camera.hold(code);
      // Nothing on the screen has changed, but `draw` also calls `onChange`, by which the panel's
      // cards are brought up to date.
      draw();
    },
    notify,
    touchNotification,
    async answer(text: string): Promise<void> {
      // Looks at the first sheet only and wants the exact text, as `view` lists it.
      const button = sheets[0]?.sheet.buttons.find((candidate) => candidate.text === text);
      if (!button) throw new Error(`There is no button "${text}" on the screen.`);
      await choose(button);
    },
    // Describes the phone as plain data. Sheets are cut down to their texts, since a button's
    // `answer` is a function, and of those waiting only the first is told.
    view(): PhoneView {
      const sheet = sheets[0]?.sheet;
      return {
        phone: name,
        app,
        orientation,
        ...settings,
        permissions: Object.fromEntries(decisions.keys().map((group) => [group, decisions.get(group)])),
        statusBar,
        sheet: sheet
          ? { title: sheet.title, text: sheet.text, buttons: sheet.buttons.map(({ text }) => text) }
          : null,
        notification: notification ? { title: notification.title, content: notification.content } : null,
      };
    },
  };
}
export type Phone = ReturnType<typeof createPhone>;
