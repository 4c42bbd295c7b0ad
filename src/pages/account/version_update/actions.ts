import { type Version } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type Action as StoreAction } from '#/runtime/store';

import { newestRelease } from '../appRelease';

export interface State {
  /** Undefined when it can't be asked for. */
  newest_version: Version | null | undefined;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const onCreateState = (): State => ({ newest_version: null });

  async function onShow({ state, patch }: Action) {
    const release = await newestRelease(context);
    if (release || !state.newest_version) patch({ newest_version: release });
  }

  const openDownload = ({ state }: Action) =>
    context.app.ZolappBridge.openBrowserAsync({ url: state.newest_version?.data.file_path });

  return { actions: { onCreateState, onShow, func5: openDownload } };
}
