import { qstoreState } from '#/config/app';
import { tabbarPaths } from '#/config/pages';
import { globalEvents } from '#/kit/events';
import { filters } from '#/kit/formatters';
import { NO_PICTURE } from '#/records';
import { sendAnalyticsEvent } from '#/services/analytics';
import { Api } from '#/services/api';
import { GLOBAL_LOCALS } from '#/services/stored';

import { pageApi } from './api';
import { notice } from './api/dialogs';
import { mixin } from './api/mixin';
import { wx } from './api/wx';
import { type AppObject, createAppObject } from './appObject';
import { goToHref, type LinkOptions, type NavigationHandle, scanCode } from './navigation';
import { dialogs } from './overlays/requests';
import { type PageDefinition } from './pageDefinition';
import { baseStoreFactory, mergeStore, Store, type StoreOptions } from './store';

/** The themed question box and notice bubble that the page frame mounts. */
export interface MessageBox {
  popUp(message: string): Promise<boolean>;
  toastPopUp(text: string, duration?: number): void;
}

const config = {
  page: { ...qstoreState.page, image: qstoreState.page.image ?? NO_PICTURE },
  company: {
    id: qstoreState.company.id,
    nickname: qstoreState.company.nickname,
    domain: qstoreState.company.domain,
    name: qstoreState.company.name,
    agent_name: qstoreState.company.agent?.id ? qstoreState.company.agent.name : 'Quorvia',
  },
};

/** What pages and builder components alike reach beyond their own state. A page may replace a function for itself. */
export class LumProxyBase extends mixin(pageApi) {
  readonly platform = 'zolapp';
  readonly filters = filters;
  readonly fetch = Api.fetch;
  readonly globalEvent = globalEvents;
  readonly config = config;
  readonly wx = { ...wx, scanCode: (options?: unknown) => this.scanCode(options) };
  _navigation?: NavigationHandle;
  private readonly pageLocals: Record<string, unknown> = {};

  constructor(readonly slide: PageDefinition) {
    super();
  }

  _setNavigation(navigation: NavigationHandle): void {
    this._navigation = navigation;
  }

  private get handle(): NavigationHandle {
    if (!this._navigation) throw new Error('no navigation yet');
    return this._navigation;
  }

  goToHref(href: string, options?: LinkOptions): void {
    goToHref(this.handle, href, options);
  }

  /**
   * One screen back, or home from a screen that stands alone; `delta` is accepted and changes nothing. A second tap, or
   * an action that ends when its user has already left, closes no other page.
   */
  navigateBack(_options?: { delta?: number }): void {
    if (!this.handle.isFocused()) return;
    if (this.handle.canGoBack()) this.handle.goBack();
    else this.goToHref(tabbarPaths[0]!);
  }

  scanCode(options?: unknown) {
    return scanCode(this.handle, options);
  }

  /** No page has a host for action sheets. */
  async showActionSheet(_options?: unknown) {
    return { errMsg: 'showActionSheet:fail' };
  }

  getPageLocals(key: string): unknown {
    return this.pageLocals[key];
  }

  setPageLocals(key: string, value: unknown): void {
    this.pageLocals[key] = value;
  }

  getGlobalLocals(key: string): unknown {
    return GLOBAL_LOCALS[key];
  }

  setGlobalLocals(key: string, value: unknown): void {
    GLOBAL_LOCALS[key] = value;
  }
}

/** The one object through which a page reaches everything outside itself; one for each mounted screen. */
export class PageContext<S = Record<string, unknown>> extends LumProxyBase {
  static override readonly name = 'ZolappLumProxy';
  readonly app: AppObject;
  query: Record<string, string | undefined> = {};
  store!: Store<S>;
  t: (text: string) => string = (text) => text;
  /** Whatever alerts on the page's behalf does so in the app's own look. */
  override alert = (title: string, message?: string) => void this.showModal(notice(title, message));
  /** False once the screen has gone; an action may still be running then. */
  isAlive = true;
  messageBox?: MessageBox;
  /** How many files that the user has chosen here are on their way to the server. */
  uploads = 0;
  /** The last dialog of the pages before this one; its frame closes that, and no later one. */
  readonly dialogsBefore = dialogs.latest();
  _pageGroupSlug = '';
  private viewStateSetter?: (state: S) => void;
  private hasUnseenState = false;

  constructor(slide: PageDefinition) {
    super(slide);
    this.app = createAppObject(this, slide);
  }

  /** The screen can take new states from here on; it gets what was committed while it was mounting. */
  _setViewStateSetter(setter: (state: S) => void): void {
    this.viewStateSetter = setter;
    if (this.hasUnseenState) this._setState(this.store.state);
  }

  /** A copy of the state for renders before the first `setState`. */
  _stateToRender(): S {
    this.hasUnseenState = false;
    return { ...this.store.state };
  }

  /** Shows the state: a new record with the same fields, so that the screen renders again. */
  _setState(state: S): void {
    this.hasUnseenState = !this.viewStateSetter;
    this.viewStateSetter?.({ ...state });
  }

  _buildPivoraComponent({ workflowStoreOptions }: { workflowStoreOptions: StoreOptions<S> }) {
    this.store = new Store(mergeStore(baseStoreFactory(this), workflowStoreOptions));
    return { store: this.store };
  }

  _sendAnalyticsEvent(...values: Parameters<typeof sendAnalyticsEvent>): void {
    sendAnalyticsEvent(...values);
  }

  /** Whether the user sees this page, not another one above it. */
  isInFront(): boolean {
    return this.isAlive && (this._navigation?.isFocused() ?? false);
  }

  isTabBar(): boolean {
    return tabbarPaths.includes(this._pageGroupSlug);
  }

  getCurrentGroupSlug(): string {
    return this._pageGroupSlug;
  }

  getTabBarGroupSlugs(): string[] {
    return [...tabbarPaths];
  }
}
