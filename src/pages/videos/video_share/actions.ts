import { type AppConfig, type Video } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { findVideo, GONE } from '../findVideo';

export interface State {
  video: Video | null;
  /** Why there is none; empty while it loads. */
  failure: string;
  config: AppConfig | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { loadConfig, singleFlight, toast } = pageActions(context);

  async function load({ state, patch }: Action) {
    if (state.video) return;
    const reply = await findVideo(context);
    if (reply.status === 'error') patch({ failure: reply.message || '操作错误！' });
    else if (reply.video?.data.url) patch({ video: reply.video, failure: '' });
    else patch({ failure: GONE });
  }

  async function loadSettings({ state, patch }: Action) {
    patch({ config: (await loadConfig()) ?? state.config });
  }

  /**
   * The page with the newest version, or the shop that has the app. Its address is there before the tap: a browser opens no
   * window long after one.
   */
  const openDownload = singleFlight(async (action: Action) => {
    if (!action.state.config) await loadSettings(action);
    const address = action.state.config?.data.app_url;
    if (!address) toast('操作错误！');
    else if (/^https?:/.test(address)) context.openURL({ url: address });
    else if (context.isInFront()) context.goToHref(address);
  });

  return {
    actions: {
      onCreateState: (): State => ({ video: null, failure: '', config: null }),
      onShow: (action: Action) => Promise.all([load(action), loadSettings(action)]),
      func3: openDownload,
    },
  };
}
