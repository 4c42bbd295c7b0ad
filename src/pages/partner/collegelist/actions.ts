import { type MaterialType } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

export interface State {
  showintroduce: boolean;
  showmaterial: boolean;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, toggle } = pageActions(context);

  return {
    actions: {
      onCreateState: (): State => ({ showintroduce: false, showmaterial: false }),
      func1: toggle('state.showintroduce'),
      func2: toggle('state.showmaterial'),
      func9: (_: unknown, { context: { eventData: type } }: ActionPayload<unknown, MaterialType>) =>
        openPage('files', { type }),
    },
  };
}
