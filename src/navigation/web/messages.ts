/*
 * Acts on the messages that a web page posts to the screen showing it. onMessage compares origins,
 * reads the text, looks the action up in a table and runs it with a reply function that pushes the
 * answer back under the same action and uuid. The actions work through the host, which navigates,
 * renders the page anew and keeps what must be stopped when the screen goes. Pushes that answer no
 * request carry an action of their own and no uuid.
 */
import { pageKeys } from '#/config/pages';
import { EVENT_TO_WEBVIEW, globalEvents } from '#/kit/events';
import { buildUrl } from '#/kit/urls';
import { readWebMessage } from '#/kit/webMessage';
import { type Stop } from '#/platform/types';
import { announceSignIn } from '#/runtime/accountChange';
import { shareToWechat } from '#/runtime/api/share';
import { type LinkOptions } from '#/runtime/navigation';
import { reLaunch, siteuserLogin } from '#/services/launch';

import { setNavbarTitle } from '../titles';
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
  goToHref(href: string, options?: LinkOptions): void;
  navigateBack(): void;
  /** Hands the page its text anew, with what is true now. */
  forceRender(): void;
  pushMessage(message: PushMessage): void;
  /** To be called when the screen goes. */
  stops: Stop[];
}

/**
 * The path is a bare page key or fixed route; the query is given apart from it.
 */
interface Link {
  path: string;
  query?: object;
  options?: LinkOptions;
  globalLocals?: GlobalLocals;
}

/** Screens that are no pages, and that web pages may open. */
const fixedRoutes = ['debug', 'charge', 'plugin-barcode', 'plugin-webrtc'];

export function goToLumHref(host: WebPageHost, { path, query, options, globalLocals }: Link): void {
  // A link to the page's own key does nothing, even with a different query.
  if (path === host.pageKey) return;
  if (![...pageKeys, ...fixedRoutes].includes(path)) {
    console.warn('goToLumHref: no page', path);
    return;
  }
  // Set before navigating, so that the page being opened can already find them.
  setAllGlobalLocals(globalLocals);
  host.goToHref(buildUrl({ url: path, params: query }), { redirectTo: options?.redirectTo });
}

const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** The answer of an operation, or why it failed, after words of its own. */
async function answerOf(label: string, operation: () => unknown): Promise<unknown> {
  try {
    // The await matters: without it a rejected promise would leave the try block and never become
    // an error answer.
    return await operation();
  } catch (error) {
    return { status: 'error', message: label + reasonOf(error), error: reasonOf(error) };
  }
}

interface Request<Params> {
  host: WebPageHost;
  params: Params;
  reply: (response?: unknown) => void;
  /** Without an id of its request, a page can't tell which one an answer is for. */
  isAnswered: boolean;
}

interface WxRequest {
  name: string;
  option?: Record<string, unknown>;
  globalLocals?: GlobalLocals;
}

/**
 * Branches for the calls that need the host, and hands other names on to wx. Locations arrive as
 * pushes of their own, not as the reply.
 */
function executeWxApi({ host, params, reply }: Request<WxRequest>): void {
  const { name, option, globalLocals } = params;
  if (name === 'navigateBack') {
    if (globalLocals) setAllGlobalLocals(globalLocals);
    host.navigateBack();
  } else if (name === 'onLocationChange') {
    void wx.onLocationChange((response) => host.pushMessage({ action: 'push:location', response }), option);
  } else if (name === 'setNavigationBarTitle') {
    reply({});
    // A missing title becomes an empty string, not the null that clears a title.
    setNavbarTitle({ key: host.pageKey, value: String(option?.title ?? '') });
  } else {
    void wx.callFromWebview(name, option, reply);
  }
}

async function call({ host, params: { name, option }, reply }: Request<WxRequest>): Promise<void> {
  if (name === 'startListernHost') {
    const push = (response: unknown) => host.pushMessage({ action: 'push:webview', response });
    // Listening gets no reply. The function that ends it goes to the host, or the listener would
    // outlive the screen.
    host.stops.push(globalEvents.on(EVENT_TO_WEBVIEW, push));
  } else {
    reply(await answerOf('错误: ', () => wx.call(name, option)));
  }
}

async function login({ params, reply, isAnswered }: Request<{ siteuserToken: string }>): Promise<void> {
  const answer = await siteuserLogin(params.siteuserToken);
  // Awaited before the reply, so the page hears of its sign-in after the announcement is done. A
  // failed sign-in is answered but not announced.
  if (answer.status === 'success') await announceSignIn();
  if (isAnswered) reply(answer);
}

async function clearStorage({ reply, isAnswered }: Request<unknown>): Promise<void> {
  await reLaunch();
  if (isAnswered) reply(true);
}

type ShareOptions = Parameters<typeof shareToWechat>[1];

async function share({ params, reply }: Request<{ target: string; options: ShareOptions }>): Promise<void> {
  // An operation that returns nothing is answered with an empty object. If sharing throws
  // "offline", the message is "分享错误: offline" and the error "offline".
  reply((await answerOf('分享错误: ', () => shareToWechat(params.target, params.options))) ?? {});
}

// Each action knows its own parameters.
// eslint-disable-next-line @typescript-eslint/no-explicit-any
const actions: Record<string, (request: Request<any>) => unknown> = {
  'bridge:navigate': ({ host, params }: Request<Link>) => goToLumHref(host, params),
  'bridge:navigateBack': ({ host }) => host.navigateBack(),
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

/**
 * Takes the address up to the first slash after the scheme, so two pages of one site give the same
 * value whatever their paths.
 */
export const originOf = (address: string) => /^https?:\/\/[^/]+/.exec(address)?.[0];

/** Acts on what a page has posted, when it is one of ours: a link may have led its frame elsewhere. */
export async function onMessage(
  host: WebPageHost,
  text: string,
  { sender, baseUrl }: { sender: string; baseUrl: string },
): Promise<void> {
  if (originOf(sender) !== originOf(baseUrl)) return;
  const message = readWebMessage<Message>(text);
  // Looks at the table's own keys, so an action named "toString" doesn't find the method that
  // every object inherits.
  const run = message && Object.hasOwn(actions, message.action) && actions[message.action];
  if (!run) return;
  // Parameters default to an empty object, since several actions destructure them.
  const { action, params = {}, uuid } = message;
  console.log('WebPage:', action);
  const reply = (response?: unknown) => host.pushMessage({ action, uuid, response });
  try {
    // Awaited, so that the rejection of an async action is logged below instead of going
    // unhandled.
    await run({ host, params, reply, isAnswered: uuid !== undefined });
  } catch (error) {
    console.error('WebPage:', action, error);
  }
}
