/*
 * Gives a page its `app` object, through which it runs cloud functions, builds links inside the
 * app, checks sign-in and opens a socket. `createAppObject` closes over the owning page and its
 * slide: identifiers are read from the slide at each call, while requests and navigation go out
 * through the page. `run` leaves the choice of endpoint to `call`, prints the function's logs,
 * then returns the result or throws `Unanswered`. The page API and the bridge are merged into the
 * same object last.
 */
import { type Arguments, fillGaps, type FunctionName, type Reply, type Returns, type Takes } from '#/records';
import { getUrlParams } from '#/kit/urls';
import { type ApiReply, type RequestOptions } from '#/services/api';

import { pageApi, type PageApi } from './api';
import { createBridge, type Bridge } from './bridge';
import { type LinkOptions } from './navigation';
import { type PageDefinition } from './pageDefinition';
import { connectSocket, type SocketTask } from './socket';

/** What the app object needs of the page that owns it. */
export interface OwningPage extends PageApi {
  fetch<T extends object = ApiReply>(
    path: string,
    kwargs?: object,
    options?: RequestOptions,
  ): Promise<{ data: T }>;
  goToHref(href: string, options?: LinkOptions): void;
  navigateBack(): void;
}

/**
 * The envelope around a function's answer. `status` says whether the call worked; a refusal by the
 * function itself lies inside `result`, under a `success` here.
 */
interface CcodeRunReply {
  status: string;
  message?: string;
  error?: string;
  result?: unknown;
  logs?: string[];
}

/** A call that never reached its cloud function. `message` is for the user, `error` for the log. */
export class Unanswered extends Error {
  readonly error: string;
  constructor({ message, error = '' }: { message?: string; error?: string }) {
    super(message);
    this.error = error;
  }
}

export interface RunOptions {
  /** Further query parameters of the request. */
  params?: object;
  /** Calls the function of another app, named by `papp_slug` in the action's query. */
  useUnionApi?: boolean;
}

export interface AppObject extends PageApi {
  lum: OwningPage;
  slide: PageDefinition;
  ZolappBridge: Bridge;
  /** Calls a cloud function. Rejects when it could not be called; its own refusals are in the reply. */
  run(action: 'member.get_siteuser_id'): Promise<number | null>;
  run<Name extends FunctionName, Given extends Takes<Name>>(
    action: Name,
    ...kwargs: Arguments<Takes<Name>, Given>
  ): Promise<Reply<Returns<Name>>>;
  /**
   * The untyped form demands all three arguments, so a shorter call has to satisfy one of the
   * typed overloads.
   */
  run(action: string, kwargs: object, options: RunOptions): Promise<Reply>;
  getPappSlug(): string;
  getMasterPagetemplateId(): number;
  getDatasetId(): number;
  buildPappUrl(slug: string, query?: object): string;
  goToPappUrl(slug: string, query?: object, options?: LinkOptions): void;
  /** True when a user is signed in; otherwise opens the sign-in page. */
  wxLogin(options?: object): Promise<boolean>;
  wxGotoLogin(options?: object): void;
  connectSocket(): SocketTask;
  is(name: string): boolean;
}

export function createAppObject(lum: OwningPage, slide: PageDefinition): AppObject {
  const getPappSlug = () => slide.meta.papp_slug;
  // Without a master template, or with 0, the number comes from the leading digits of `type`: "12"
  // gives 12, and text without leading digits gives NaN.
  const getMasterPagetemplateId = () => slide.master_pagetemplate_id || parseInt(slide.type);
  function getDatasetId(): number {
    // Zero counts as missing too. Inside `run` this becomes a rejection, but `connectSocket`
    // throws it directly.
    if (!slide.master_dataset_id) throw new Error('AppProxy error: dataset is required.');
    return slide.master_dataset_id;
  }

  function call(action: string, kwargs: object, { params, useUnionApi }: RunOptions) {
    const [name, query = ''] = action.split('?');
    // Without `useUnionApi` the part after "?" is dropped. With it, "a.b?papp_slug=x" calls `a.b`
    // of app `x`; if the query names no app, the call goes to this app's own function.
    const { papp_slug } = useUnionApi ? getUrlParams(`?${query}`) : {};
    if (papp_slug) {
      return lum.fetch<CcodeRunReply>('post/ccode/run_ccode_union', { papp_slug, action: name, kwargs });
    }
    // Read after the branch above, so that calling another app's function needs no dataset here.
    const ids = { pagetemplate_id: getMasterPagetemplateId(), dataset_id: getDatasetId() };
    return lum.fetch<CcodeRunReply>(
      'post/ccode/run_ccode',
      { is_admin: false, ...ids, action: name, kwargs },
      { params: { papp_slug: getPappSlug(), action: name, ...ids, ...params } },
    );
  }

  const app: Omit<AppObject, keyof PageApi | 'ZolappBridge'> = {
    lum,
    slide,

    async run(action: string, kwargs: object = {}, options: RunOptions = {}) {
      const { data: reply } = await call(action, kwargs, options);
      const [name] = action.split('?');
      // Printed before the status is looked at, so the logs of a failed call show as well.
      if (reply.logs?.length) {
        console.log(`Ccode ${name}`);
        reply.logs.forEach((line) => console.log(`Ccode ${name} log: ${line}`));
        console.log(`Ccode ${name}`);
      }
      // `fillGaps` sees only the inner result, and `never` lets one return satisfy every overload.
      if (reply.status === 'success') return fillGaps(reply.result) as never;
      console.error(`Ccode ${name} error: ${reply.message}`);
      throw new Unanswered(reply);
    },

    getPappSlug,
    getMasterPagetemplateId,
    getDatasetId,

    buildPappUrl(slug, query = {}) {
      // Undefined values are left out, but null is written as "null" and 0 as "0". Values are
      // encoded, keys are not.
      const pairs = Object.entries(query)
        .filter(([, value]) => value !== undefined)
        .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`);
      return `app_${getPappSlug()}-${slug}${pairs.length ? `?${pairs.join('&')}` : ''}`;
    },

    goToPappUrl(slug, query, options) {
      lum.goToHref(app.buildPappUrl(slug, query), options);
    },

    async wxLogin(options) {
      console.log('lum.app.wxLogin', options);
      // Resolves without waiting for the user to sign in: whoever gets false has to ask again
      // later.
      const isSignedIn = Boolean(lum.getLoginSiteuserId());
      if (!isSignedIn) app.wxGotoLogin(options);
      console.log('lum.app.wxLogin', isSignedIn);
      return isSignedIn;
    },

    wxGotoLogin(options = {}) {
      console.log('lum.app.wxGotoLogin', options);
      lum.goToHref('feature-login');
    },

    connectSocket: () =>
      connectSocket({
        pappSlug: getPappSlug(),
        pagetemplateId: getMasterPagetemplateId(),
        datasetId: getDatasetId(),
      }),

    is: (name) => name === 'zolapp',
  };

  // Writes into `app` itself, so methods that call each other through `app` use the very object
  // that the page holds.
  return Object.assign(app, pageApi, { ZolappBridge: createBridge(lum) });
}
