import { type Category } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { type FieldState, petField } from '../field/actions';

export interface State extends FieldState {
  /** The breed, which has its usual weight. */
  category: Category | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, request } = pageActions(context);
  const { load, save } = petField(context);

  async function onShow({ patch }: Action) {
    const uuid = (await load())?.category_uuid;
    if (!uuid) return;
    const reply = await request('category.list', {
      limit: 1,
      offset: 0,
      filters: { uuid },
      order_by: ['-id'],
    });
    // The page does without what it can't learn.
    if (reply.status !== 'error') patch({ category: reply.objects[0] ?? null });
  }

  const choose = ({ commit }: Action, { data: weight }: ActionPayload<number>) =>
    commit('setState', { 'state.formData.weight': weight });

  const saveWeight = ({ state: { formData } }: Action) =>
    formData?.weight ? save({ weight: formData.weight }) : alert('提示', '体重应大于0.1千克！');

  return {
    actions: {
      onCreateState: (): State => ({ formData: null, category: null }),
      onShow,
      func10: choose,
      func11: saveWeight,
    },
  };
}
