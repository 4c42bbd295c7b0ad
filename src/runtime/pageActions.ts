import { type PageSlug } from '#/config/pages';
import { type ValueEvent } from '#/kit/elements';
import { globalEvents, LATE_CHANGE } from '#/kit/events';
import {
  type AppConfig,
  type Arguments,
  fillGaps,
  type FunctionName,
  type Member,
  type Refusal,
  type Reply,
  type Returns,
  type Takes,
} from '#/records';
import { OFFLINE } from '#/services/api';
import { NETWORK_CHECK } from '#/services/stored';

import { notice } from './api/dialogs';
import { Unanswered } from './appObject';
import { type PageContext } from './context';
import { type LinkOptions } from './navigation';
import { type StoreAction, type Written } from './store';
import { pause } from './timers';

/** What "onShow" is told: the first show, a return from another page, a return of the whole app. */
export interface ShowPayload {
  onShowType: 'init' | 'focus' | 'active';
}

const refusalOf = (error: unknown): Refusal => ({
  status: 'error',
  message: error instanceof Error ? error.message : '',
  error: error instanceof Unanswered ? error.error : String(error),
});

/** The steps that every page's actions are made of. */
export function pageActions<S>(context: PageContext<S>) {
  /** A dialog in the app's own look, with one button. Resolves when the user has closed it. */
  async function alert(title: string, message = '', confirmText?: string): Promise<void> {
    await context.showModal(notice(title, message, confirmText));
  }

  /** Whether the phone has a network, as far as the home page can tell. */
  async function hasNetwork(): Promise<boolean> {
    const isNetworkUp = context.getGlobalLocals(NETWORK_CHECK) as (() => Promise<boolean>) | undefined;
    return !isNetworkUp || isNetworkUp();
  }

  /** Whether there is a network. Without one the user has been told. */
  async function checkNetStatus(): Promise<boolean> {
    if (await hasNetwork()) return true;
    toast(OFFLINE);
    return false;
  }

  /** Whether all files that the user has chosen are stored: a form says so before it is sent without one. */
  function checkUploads(): boolean {
    if (!context.uploads) return true;
    toast('图片上传中，请稍后');
    return false;
  }

  /** True when the server refused; the user has then been told why. */
  function reportRefusal(
    reply: object | null | undefined,
    unexplained = '操作错误！',
    confirmText?: string,
  ): reply is Refusal {
    if (!reply || (reply as Reply).status !== 'error') return false;
    void alert('提示', (reply as Refusal).message || unexplained, confirmText);
    return true;
  }

  /** Calls a cloud function. Never rejects: an unreachable server counts as a refusal. */
  async function request<Name extends FunctionName, Given extends Takes<Name>>(
    action: Name,
    ...kwargs: Arguments<Takes<Name>, Given>
  ): Promise<Reply<Returns<Name>>> {
    try {
      const reply = await context.app.run(action, ...kwargs);
      // Some functions return nothing when they have worked.
      return reply ?? fillGaps({} as typeof reply);
    } catch (error) {
      return refusalOf(error);
    }
  }

  /** Calls one of the server's own operations by its path. Never rejects either. */
  async function post<Result extends object = object>(path: string, kwargs?: object): Promise<Reply<Result>> {
    try {
      return (await context.fetch<Reply<Result>>(`post/${path}`, kwargs)).data;
    } catch (error) {
      return refusalOf(error);
    }
  }

  /** The settings that the server gives to all apps; nothing while it can't be reached. */
  async function loadConfig(): Promise<AppConfig | null> {
    const reply = await request('config.get');
    return reply.status === 'error' ? null : reply.object;
  }

  /**
   * Who is signed in; null for nobody, who is sent back when there is a `farewell` to read. Undefined when it can't be
   * loaded: the user has been told why.
   */
  async function signedInMember(farewell?: string): Promise<Member | null | undefined> {
    // Only an unreachable server makes this fail, and then the next request tells of it.
    const isNobody = await context.app.run('member.get_siteuser_id').then(
      (id) => !id,
      () => false,
    );
    if (isNobody) {
      if (farewell) {
        toast(farewell);
        goBack();
      }
      return null;
    }
    const reply = await request('member.get_create_member');
    return reportRefusal(reply) ? undefined : reply.object;
  }

  /** The same action, which ignores a second start while the first one runs. */
  function singleFlight<Values extends unknown[]>(action: (...values: Values) => Promise<unknown>) {
    let running = false;
    return async (...values: Values) => {
      if (running) return;
      running = true;
      try {
        return await action(...values);
      } finally {
        running = false;
      }
    };
  }

  /** Shows a loading sign while `work` runs; the mask holds every touch back. */
  async function withLoading<T>(work: () => Promise<T>, { title = '', mask = true } = {}): Promise<T> {
    void context.showLoading({ title, mask });
    try {
      return await work();
    } finally {
      context.hideLoading();
    }
  }

  // While a page loads, it has no message box yet.
  function toast(text: string, duration?: number): void {
    if (context.messageBox) context.messageBox.toastPopUp(text, duration);
    else context.showToast({ title: text, duration });
  }
  async function confirm(message: string): Promise<boolean> {
    if (context.messageBox) return context.messageBox.popUp(message);
    return (await context.showModal({ title: '提示', content: message, styleType: 'wechat' })).confirm;
  }

  /** An action that writes fixed values. */
  const set =
    <const Keys extends string>(values: { [Key in Keys]: Written<S, Key> }) =>
    ({ commit }: StoreAction<S>) =>
      commit('setState', values);

  /** An action that turns a switch of the state over. */
  const toggle =
    (
      flag: { [Key in keyof S & string]: S[Key] extends boolean ? `state.${Key}` : never }[keyof S & string],
    ) =>
    ({ state, commit }: StoreAction<S>) =>
      commit('setState', { [flag as string]: !state[flag.slice('state.'.length) as keyof S] });

  /** An action that keeps what a field or wheel reports. */
  const keep =
    <const Field extends `state.${string}`>(field: Field) =>
    ({ commit }: StoreAction<S>, { data }: { data: ValueEvent<Written<S, Field>> }) =>
      commit('setState', { [field as string]: data.detail.value });

  /** Opens a page, unless the user has left this one meanwhile. */
  function openPage(slug: PageSlug, query?: object, options: LinkOptions = {}): void {
    if (context.isInFront()) context.app.goToPappUrl(slug, query, options);
  }

  /** At the end of what takes a while: the user may have left already, and the page in front shows what was before. */
  function showLateChange(): void {
    if (!context.isInFront()) globalEvents.emit(LATE_CHANGE);
  }

  function goBack(): void {
    showLateChange();
    context.navigateBack();
  }

  /** Tells that something has worked, and goes back when there was time to read it. */
  async function goBackSaying(text: string, readingTime = 300): Promise<void> {
    toast(text);
    await pause(readingTime);
    goBack();
  }

  return {
    alert,
    hasNetwork,
    checkNetStatus,
    checkUploads,
    reportRefusal,
    request,
    post,
    loadConfig,
    signedInMember,
    singleFlight,
    withLoading,
    toast,
    confirm,
    set,
    toggle,
    keep,
    openPage,
    showLateChange,
    goBack,
    goBackSaying,
  };
}
