import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { leaveScannedCode } from '#/runtime/scannedCode';
import { type StoreAction } from '#/runtime/store';

export interface State {
  torch: boolean;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { goBack, toggle } = pageActions(context);

  const onCreateState = (): State => ({ torch: false });

  async function handOver(_: StoreAction<State>, { data: code }: ActionPayload<string>) {
    await leaveScannedCode(code);
    goBack();
  }

  return { actions: { onCreateState, func1: handOver, func2: goBack, func3: toggle('state.torch') } };
}
