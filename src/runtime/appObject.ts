import { pageApi, type PageApi } from './api';
import { createBridge, type Bridge } from './bridge';
import { type LinkOptions } from './navigation';
import { type PageDefinition } from './pageDefinition';
import { connectSocket, type SocketTask } from './socket';

/** What the app object needs of the page that owns it. */
export interface OwningPage extends PageApi {
  fetch(path: string, kwargs?: object, options?: { params?: object }): Promise<{ data: unknown }>;
  goToHref(href: string, options?: LinkOptions): void;
  navigateBack(): void;
}

interface CcodeRunReply {
  status: string;
  message?: string;
  result?: unknown;
  logs?: string[];
}

/** How a cloud function answers: its own failures are told here, not by a rejection. */
export interface OperationReply {
  status?: string;
  message?: string;
}

export interface AppObject extends PageApi {
  lum: OwningPage;
  ZolappBridge: Bridge;
  /** Calls a cloud function; rejects only when it could not be called. */
  run<T = OperationReply>(action: string, kwargs?: object, options?: { params?: object }): Promise<T>;
  buildPappUrl(slug: string, query?: object): string;
  goToPappUrl(slug: string, query?: object, options?: LinkOptions): void;
  /** True when a user is signed in; otherwise opens the sign-in page. */
  wxLogin(options?: object): Promise<boolean>;
  wxGotoLogin(options?: object): void;
  connectSocket(): SocketTask;
  is(name: string): boolean;
}

export function createAppObject(lum: OwningPage, slide: PageDefinition): AppObject {
  const pappSlug = slide.meta.papp_slug;
  const pagetemplateId = slide.master_pagetemplate_id;
  const datasetId = slide.master_dataset_id;

  const app: Omit<AppObject, keyof PageApi | 'ZolappBridge'> = {
    lum,

    async run<T>(action: string, kwargs: object = {}, options: { params?: object } = {}) {
      const [name] = action.split('?');
      const ids = { pagetemplate_id: pagetemplateId, dataset_id: datasetId };
      const { data } = await lum.fetch(
        'post/ccode/run_ccode',
        { is_admin: false, ...ids, action: name, kwargs },
        { params: { papp_slug: pappSlug, action: name, ...ids, ...options.params } },
      );
      const reply = data as CcodeRunReply;
      if (reply.logs?.length) {
        console.log(`Ccode ${name}`);
        reply.logs.forEach((line) => console.log(`Ccode ${name} log: ${line}`));
        console.log(`Ccode ${name}`);
      }
      if (reply.status === 'success') return reply.result as T;
      console.error(`Ccode ${name} error: ${reply.message}`);
      throw new Error();
    },

    buildPappUrl(slug, query = {}) {
      const pairs = Object.entries(query).map(
        ([key, value]) => `${key}=${encodeURIComponent(String(value))}`,
      );
      return `app_${pappSlug}-${slug}${pairs.length ? `?${pairs.join('&')}` : ''}`;
    },

    goToPappUrl(slug, query, options) {
      lum.goToHref(app.buildPappUrl(slug, query), options);
    },

    async wxLogin(options) {
      const signedIn = Boolean(lum.getLoginSiteuserId());
      if (!signedIn) app.wxGotoLogin(options);
      console.log('lum.app.wxLogin', signedIn);
      return signedIn;
    },

    wxGotoLogin(options = {}) {
      console.log('lum.app.wxGotoLogin', options);
      lum.goToHref('feature-login');
    },

    connectSocket: () => connectSocket({ pappSlug, pagetemplateId, datasetId }),

    is: (name) => name === 'zolapp',
  };

  return Object.assign(app, pageApi, { ZolappBridge: createBridge(lum) });
}
