import { type Category, type PetData } from '#/records';
import { groupByInitial, type InitialGroup } from '#/records/initials';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

import { type FieldState, petField } from '../field/actions';

export interface State extends FieldState {
  items: InitialGroup<Category>[];
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, reportRefusal, request } = pageActions(context);
  const { load, save } = petField(context);

  async function loadBreeds({ patch }: Action) {
    if (!(await checkNetStatus())) return;
    const pet_type = context.query.pet_type as PetData['type'] | undefined;
    const reply = await request('category.list', {
      limit: 1000,
      offset: 0,
      filters: { data__type: 'pet', ...(pet_type && { data__pet_type: pet_type }) },
      order_by: [],
    });
    if (reportRefusal(reply) || !reply.objects.length) return;
    const common = { groupId: '常见品种', items: reply.objects.filter(({ data }) => data.common) };
    patch({ items: [common, ...groupByInitial(reply.objects, context.t)] });
  }

  const choose = (_: Action, { data: breed }: ActionPayload<Category>) =>
    save({ category_uuid: breed.uuid, category_uuid__toone: breed }, breed.data.name);

  return {
    actions: {
      onCreateState: (): State => ({ formData: null, items: [] }),
      onShow: async (action: Action) => (await load()) && loadBreeds(action),
      func6: choose,
    },
  };
}
