/*
 * Loads the pet being edited and then the breeds to choose from, and saves the chosen one to the
 * pet. The state joins what the field pages share with the loaded list, since petField and
 * dataLoad both work on it.
 */
import { type Category, type Listed, type PetData } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { dataLoad, type DataState, dataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { type FieldState, petField } from '../field/actions';

export type State = FieldState & DataState<Listed<Category>>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { request } = pageActions(context);
  const { load, save } = petField(context);

  const loadBreeds = dataLoad(context, () => {
    // Without a type in the query the filter falls away, and the breeds of all pets are requested.
    const pet_type = context.query.pet_type as PetData['type'] | undefined;
    return request('category.list', {
      limit: 1000,
      offset: 0,
      filters: { data__type: 'pet', ...(pet_type && { data__pet_type: pet_type }) },
      order_by: [],
    });
  });

  // The id and the whole record are saved together, so the pet doesn't keep the old breed's record
  // beside the new id.
  const choose = (_: unknown, { data: breed }: ActionPayload<Category>) =>
    save({ category_uuid: breed.uuid, category_uuid__toone: breed }, breed.data.name);

  return {
    actions: {
      onCreateState: (): State => ({ ...dataState(), formData: null }),
      // The breeds are requested after the pet has loaded, and not at all when that gave nothing.
      onShow: async (action: StoreAction<State>) => (await load()) && loadBreeds(action),
      func6: choose,
    },
  };
}
