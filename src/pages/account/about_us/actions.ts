/*
 * Holds the state and actions of the version page. Each show checks the network, then loads the
 * newest release and the settings side by side before the page counts as ready. Apart from that, a
 * tap counter in the state guards the debug tools.
 */
import { type AppConfig, compareVersions } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { newestRelease, privacyAddress } from '../appRelease';

export interface State {
  newest_version: string | null;
  currentVersion: string;
  is_new_version: boolean;
  config: AppConfig | null;
  /** False when there was no network to begin with. */
  ready: boolean | null;
  /** Taps on the logo: some of them open the debug console, and a few more the way to the debug pages. */
  clickCount: number;
}
type Action = StoreAction<State>;

/**
 * Compared with the count after the tap, so the fifth, sixth and seventh tap each open the
 * console.
 */
const CONSOLE_TAPS = [5, 6, 7];
const DEBUG_TAPS = 8;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, loadConfig, openPage, toast } = pageActions(context);

  const onCreateState = (): State => ({
    newest_version: null,
    currentVersion: context.getReleaseInfo().releaseVersion,
    is_new_version: false,
    config: null,
    ready: null,
    clickCount: 0,
  });

  async function onShow(action: Action) {
    const isOnline = await checkNetStatus();
    if (isOnline) {
      // Not awaited, so the page doesn't wait for this answer.
      void action.dispatch('func5');
      await Promise.all([findRelease(action), loadSettings(action)]);
    }
    // Once true, ready stays true: a later show without a network keeps the content. Only a page
    // that never loaded goes from null to false.
    action.patch({ ready: isOnline || Boolean(action.state.ready) });
  }

  async function findRelease({ state, patch }: Action) {
    const release = await newestRelease(context);
    // No release and a failed request end alike: the values shown before stay.
    if (!release) return;
    const { code } = release.data;
    patch({
      newest_version: code,
      is_new_version: compareVersions(code, state.currentVersion) > 0,
    });
  }

  // When no settings arrive, the earlier ones stay, and privacyAddress can still use their link.
  async function loadSettings({ state, patch }: Action) {
    patch({ config: (await loadConfig()) ?? state.config });
  }

  async function clickToUpdateVersion({ state }: Action) {
    const { androidUpdateUrl: url } = context.getReleaseInfo();
    if (state.is_new_version) await context.app.ZolappBridge.openBrowserAsync({ url });
  }

  const openPrivacyPolicy = ({ state }: Action) => context.openURL({ url: privacyAddress(state.config) });

  function showQconsole({ state, patch }: Action) {
    patch({ clickCount: state.clickCount + 1 });
    // The state already has the raised count here: with 4 before the tap, this reads 5 and goes
    // on.
    if (!CONSOLE_TAPS.includes(state.clickCount)) return;
    context.showQconsole();
    toast('已开启调试');
  }

  function openDebugPage({ state, patch }: Action) {
    if (state.clickCount < DEBUG_TAPS) return;
    // Starting again from 0 means that the next opening takes eight new taps.
    patch({ clickCount: 0 });
    openPage('device_debug');
  }

  return {
    actions: {
      onCreateState,
      onShow,
      clickToUpdateVersion,
      clickProvicy: openPrivacyPolicy,
      showQconsole,
      /** Agreed with the maker: nothing here reads the answer. */
      func5: () => context.app.run('member.get_create_member'),
      func6: openDebugPage,
      openTerms: () => openPage('mergetermslist'),
      openIntroduction: () => context.goToHref('feature-about'),
    },
  };
}
