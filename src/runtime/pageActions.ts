import { type OperationReply } from './appObject';
import { type PageContext } from './context';
import { type LinkOptions } from './navigation';

/** Global local under which the home page offers all pages its look at the network: a function that answers true when it is up. */
export const NETWORK_CHECK = 'get-app-netinfo';

const OFFLINE = '网络异常，请检查您的网络';
/** The server doesn't know this installation yet, and could not be asked to. */
const UNREGISTERED = '设备注册异常，请重试';

/** The steps that every page's actions are made of. */
export function pageActions<S>(context: PageContext<S>) {
  /** A dialog in the app's own look, with one button; answers when it has been read. */
  async function alert(title: string, message = ''): Promise<void> {
    await context.showModal({
      title,
      content: message,
      showCancel: false,
      confirmText: '确定',
      styleType: 'wechat',
    });
  }
  // Whatever else alerts on this page's behalf does so in the same look.
  context.alert = (title, message) => void alert(title, message);

  /** Whether the phone has a network, as far as the home page can tell. */
  async function hasNetwork(): Promise<boolean> {
    const isNetworkUp = context.getGlobalLocals(NETWORK_CHECK) as (() => Promise<boolean>) | undefined;
    return !isNetworkUp || isNetworkUp();
  }

  /** True when there is no network; the user has then been told. */
  async function checkNetStatus(): Promise<boolean> {
    if (await hasNetwork()) return false;
    toast(OFFLINE);
    return true;
  }

  /** True when the server refused; the user has then been told why. */
  function reportRefusal(reply: OperationReply | null | undefined): boolean {
    if (reply?.status !== 'error') return false;
    void alert('提示', reply.message || '操作错误！');
    return true;
  }

  /** A cloud function whose failure to arrive reads like a refusal, so that no button dies without a word. */
  async function request<Answer extends object>(
    action: string,
    kwargs?: object,
  ): Promise<OperationReply & Answer> {
    try {
      return await context.app.run(action, kwargs);
    } catch {
      return { status: 'error', message: '' } as Answer;
    }
  }

  /** A request of the server's own operations, by its path. It too answers a refusal when it can't be sent. */
  async function post<Answer extends object>(
    path: string,
    kwargs?: object,
  ): Promise<OperationReply & Answer> {
    try {
      return (await context.fetch<Answer>(`post/${path}`, kwargs)).data;
    } catch {
      return { status: 'error', message: UNREGISTERED } as OperationReply & Answer;
    }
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

  async function withLoading<T>(work: () => Promise<T>, title = ''): Promise<T> {
    void context.showLoading({ title, mask: true });
    try {
      return await work();
    } finally {
      context.hideLoading();
    }
  }

  const toast = (text: string, duration?: number) => context.messageBox?.toastPopUp(text, duration);
  const confirm = async (message: string) => (await context.messageBox?.popUp(message)) ?? false;

  const openPage = (slug: string, query?: object, options: LinkOptions = {}) =>
    context.app.goToPappUrl(slug, query, options);

  /** Goes back unless the user has already left the page, or opened another one over it. */
  function goBack(): void {
    if (context.isAlive && context._navigation?.isFocused()) context.navigateBack();
  }

  return {
    alert,
    hasNetwork,
    checkNetStatus,
    reportRefusal,
    request,
    post,
    singleFlight,
    withLoading,
    toast,
    confirm,
    openPage,
    goBack,
  };
}
