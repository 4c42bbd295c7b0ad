import { pageKeys } from '#/config/pages';
import { EVENT_TO_WEBVIEW, globalEvents } from '#/kit/events';
import { readWebMessage } from '#/kit/webMessage';
import { type Stop } from '#/platform/types';
import { loginByToken } from '#/runtime/accountChange';
import { shareToWechat } from '#/runtime/api/share';
import { textOf } from '#/runtime/appOperations';
import { type LinkOptions } from '#/runtime/navigation';
import { reLaunch } from '#/services/launch';
import { translateNow } from '#/services/translations';

import { setNavbarTitle } from './titles';
import { type GlobalLocals, setAllGlobalLocals } from './globalLocals';
import { wx } from './wx';

export interface PushMessage {
  action: string;
  /** Of the request that is answered. */
  uuid?: string;
  response?: unknown;
}

/** The screen that shows a web page. */
export interface WebPageHost {
  pageKey: string;
  /** Whether the user sees it: what it asks for later would happen to another page. */
  isInFront(): boolean;
  openScreen(name: string, params: object, options?: LinkOptions): void;
  navigateBack(): void;
  /** Hands the page its text anew, with what is true now. */
  forceRender(): void;
  pushMessage(message: PushMessage): void;
  /** To be called when the screen goes. */
  stops: Stop[];
}

interface Link {
  path: string;
  query?: object;
  options?: LinkOptions;
  globalLocals?: GlobalLocals;
}

/** Screens that are no pages, and that web pages may open. */
const fixedRoutes = ['debug', 'charge', 'plugin-barcode', 'plugin-webrtc'];

export function goToLumHref(host: WebPageHost, { path, query = {}, options, globalLocals }: Link): void {
  if (path === host.pageKey || !host.isInFront()) return;
  if (![...pageKeys, ...fixedRoutes].includes(path)) {
    console.warn('goToLumHref: no page', path);
    return;
  }
  setAllGlobalLocals(globalLocals);
  host.openScreen(path, query, { redirectTo: options?.redirectTo });
}

interface Request<Params> {
  host: WebPageHost;
  params: Params;
  /** Throws for what can't be written as JSON. */
  reply: (response?: unknown) => void;
  /** Without an id of its request, a page can't tell which one an answer is for. */
  isAnswered: boolean;
}

/** Replies with what an operation returns, or, after words of its own, with why the page does not get that. */
async function replyWith(
  { reply }: Request<unknown>,
  label: string,
  operation: () => unknown,
): Promise<void> {
  try {
    reply(await operation());
  } catch (error) {
    const reason = textOf(error);
    reply({ status: 'error', message: translateNow(label) + translateNow(reason), error: reason });
  }
}

function navigateBack({ host, params }: Request<{ globalLocals?: GlobalLocals }>): void {
  if (!host.isInFront()) return;
  if (params.globalLocals) setAllGlobalLocals(params.globalLocals);
  host.navigateBack();
}

interface WxRequest {
  name: string;
  option?: Record<string, unknown>;
  globalLocals?: GlobalLocals;
}

function executeWxApi(request: Request<WxRequest>): void {
  const { host, params, reply } = request;
  const { name, option } = params;
  if (name === 'navigateBack') {
    navigateBack(request);
  } else if (name === 'onLocationChange') {
    void wx.onLocationChange((response) => host.pushMessage({ action: 'push:location', response }), option);
  } else if (name === 'setNavigationBarTitle') {
    reply({});
    setNavbarTitle({ key: host.pageKey, value: String(option?.title ?? '') });
  } else {
    void wx.callFromWebview(name, option, reply);
  }
}

async function call(request: Request<WxRequest>): Promise<void> {
  const { host, params } = request;
  if (params.name === 'startListernHost') {
    const push = (response: unknown) => host.pushMessage({ action: 'push:webview', response });
    host.stops.push(globalEvents.on(EVENT_TO_WEBVIEW, push));
  } else {
    await replyWith(request, '错误: ', () => wx.call(params.name, params.option));
  }
}

async function login({ params, reply, isAnswered }: Request<{ siteuserToken: string }>): Promise<void> {
  const answer = await loginByToken(params.siteuserToken);
  if (isAnswered) reply(answer);
}

async function clearStorage({ reply, isAnswered }: Request<unknown>): Promise<void> {
  await reLaunch();
  if (isAnswered) reply(true);
}

type ShareOptions = Parameters<typeof shareToWechat>[1];

function share(request: Request<{ target: string; options: ShareOptions }>): Promise<void> {
  const { target, options } = request.params;
  return replyWith(request, '分享错误: ', async () => (await shareToWechat(target, options)) ?? {});
}

// Each action knows its own parameters.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
const actions: Record<string, (request: Request<any>) => unknown> = {
  'bridge:navigate': ({ host, params }: Request<Link>) => goToLumHref(host, params),
  'bridge:navigateBack': navigateBack,
  'bridge:login': login,
  'bridge:clearStorage': clearStorage,
  'bridge:forceUpdate': ({ host }) => host.forceRender(),
  'bridge:setGlobalLocals': ({ params }: Request<{ locals?: GlobalLocals }>) =>
    setAllGlobalLocals(params.locals),
  'bridge:share': share,
  'bridge:executeWxApi': executeWxApi,
  'bridge:call': call,
};

interface Message {
  action: string;
  params?: unknown;
  uuid?: string;
}

export const originOf = (address: string) => /^https?:\/\/[^/]+/.exec(address)?.[0];

/** Acts on what a page has posted, when it is one of ours: a link may have led its frame elsewhere. */
export async function onMessage(
  host: WebPageHost,
  text: string,
  { sender, baseUrl }: { sender: string; baseUrl: string },
): Promise<void> {
  if (originOf(sender) !== originOf(baseUrl)) return;
  const message = readWebMessage<Message>(text);
  const run = message && Object.hasOwn(actions, message.action) && actions[message.action];
  if (!run) return;
  const { action, params = {}, uuid } = message;
  console.log('WebPage:', action);
  const reply = (response?: unknown) => host.pushMessage({ action, uuid, response });
  try {
    await run({ host, params, reply, isAnswered: uuid !== undefined });
  } catch (error) {
    console.error('WebPage:', action, error);
  }
}
