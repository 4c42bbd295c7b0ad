import { type Version } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type StoreAction } from '#/runtime/store';

import { newestRelease } from '../appRelease';

export interface State {
  /** Null when there is none, undefined when it can't be asked for. */
  newest_version: Version | null | undefined;
  isLoaded: boolean;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const onCreateState = (): State => ({ newest_version: null, isLoaded: false });

  async function onShow({ state, patch }: Action) {
    const release = await newestRelease(context);
    if (release || !state.newest_version) patch({ newest_version: release, isLoaded: true });
  }

  const openDownload = ({ state }: Action) =>
    context.app.ZolappBridge.openBrowserAsync({ url: state.newest_version?.data.file_path });

  return { actions: { onCreateState, onShow, func5: openDownload } };
}
