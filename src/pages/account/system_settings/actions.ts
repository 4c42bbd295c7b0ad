import { asyncStore } from '#/platform/asyncStore';
import { type PageSlug } from '#/config/pages';
import { type AppConfig, compareVersions } from '#/records';
import { signOut } from '#/runtime/accountChange';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { newestRelease, privacyAddress } from '../appRelease';
import { memberPage, type MemberState } from '../member/actions';

export interface State extends MemberState {
  /** Null before it is known; empty when it can't be loaded. */
  config: AppConfig | null;
  /** What the pages have stored on the phone, in kilobytes. */
  size: number;
  /** There is a newer release than the one that runs. */
  is_new_version: boolean;
}
type Action = StoreAction<State>;

/** The start guide's mark, and what early releases kept here of consent and sign-in. */
const SPARED_KEYS = [
  'App.isAgreeAgreement',
  'lum:storage:kestrino-guide-show',
  'lumapp:qstoreState',
  'lumapp:installation',
];

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, confirm, loadConfig, openPage, singleFlight, toast, withLoading } =
    pageActions(context);
  const { load } = memberPage(context);

  const onCreateState = (): State => ({ member: null, config: null, size: 0, is_new_version: false });

  async function onShow(action: Action) {
    const loadMember = async () => (await load()) === null && openPage('dcenter');
    await Promise.all([loadMember(), loadSettings(action), measureCache(action), findRelease(action)]);
  }

  async function loadSettings({ state, patch }: Action) {
    patch({ config: (await loadConfig()) ?? state.config ?? { data: {} } });
  }

  async function findRelease({ patch }: Action) {
    const release = await newestRelease(context);
    if (!release) return;
    const { releaseVersion } = context.getReleaseInfo();
    patch({ is_new_version: compareVersions(release.data.code, releaseVersion) > 0 });
  }

  const cacheKeys = async () => (await asyncStore.getAllKeys()).filter((key) => !SPARED_KEYS.includes(key));

  async function measureCache({ patch }: Action) {
    const entries = await asyncStore.multiGet(await cacheKeys());
    const bytes = entries.reduce((sum, [, value]) => sum + 2 * (value?.length ?? 0), 0);
    patch({ size: Math.round((bytes / 1024) * 100) / 100 });
  }

  const clearCache = singleFlight(async ({ patch }: Action) => {
    if (!(await confirm('确定清除缓存吗？'))) return;
    try {
      await asyncStore.multiRemove(await cacheKeys());
    } catch (error) {
      console.error('clearCache', error);
      return toast('清理失败');
    }
    toast('清理成功');
    patch({ size: 0 });
  });

  async function openPrivacyPolicy({ state }: Action) {
    if (await checkNetStatus()) context.openURL({ url: privacyAddress(state.config) });
  }

  const leaveAccount = singleFlight(async () => {
    if (await confirm('确定退出登录吗？')) await withLoading(() => signOut(context));
  });

  return {
    actions: {
      onCreateState,
      onShow,
      func2: leaveAccount,
      func4: (_: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) => openPage(eventData),
      func6: clearCache,
      func8: openPrivacyPolicy,
    },
  };
}
