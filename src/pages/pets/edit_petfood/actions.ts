import { type ValueEvent } from '#/kit/elements';
import { type Category, type Listed } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { dataLoad, type DataState, dataState } from '#/runtime/dataLoad';
import { pageActions } from '#/runtime/pageActions';
import { takeScannedCode } from '#/runtime/scannedCode';
import { type StoreAction } from '#/runtime/store';

import { type FieldState, petField } from '../field/actions';

export interface State extends FieldState, DataState<Listed<Category>> {
  filters: { data__name__icontains: string; data__type: 'food'; data__is_cuz: false };
  /** The sheet for a food of one's own, and the name in it. */
  cuzCategoryPop: boolean;
  cuzName: string;
}
type Action = StoreAction<State>;

const PAUSE_MS = 200;
export const MAX_LETTERS = 30;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, keep, openPage, reportRefusal, request, set, singleFlight, withLoading } =
    pageActions(context);
  const { load, save } = petField(context);
  let pause: ReturnType<typeof setTimeout>;

  const onCreateState = (): State => ({
    ...dataState(),
    formData: null,
    filters: { data__name__icontains: '', data__type: 'food', data__is_cuz: false },
    cuzCategoryPop: false,
    cuzName: '',
  });

  /** Foods of the catalogue that match, and all that the member added. */
  const loadFoods = dataLoad(context, async () => {
    const { filters } = context.store.state;
    const [found, own] = await Promise.all([
      request('category.list', { limit: 1000, offset: 0, filters: { ...filters }, order_by: [] }),
      request('category.list_cuz_food', {}),
    ]);
    if (found.status === 'error') return found;
    if (own.status === 'error') return own;
    return { ...found, objects: [...found.objects, ...own.objects] };
  });

  function search(action: Action, text: string) {
    action.commit('setState', { 'state.filters.data__name__icontains': text });
    clearTimeout(pause);
    pause = setTimeout(() => void loadFoods(action), PAUSE_MS);
  }

  const choose = (food: Category) =>
    save({ food_category_uuid: food.uuid, food_category_uuid__toone: food }, null);

  const addFood = singleFlight(async (action: Action) => {
    const name = action.state.cuzName.trim();
    if (!name) return alert('提示', '未填写宠粮名称');
    if (!(await checkNetStatus())) return;
    const reply = await withLoading(() => request('category.create_cuz_food', { formData: { name } }));
    if (reportRefusal(reply)) return;
    action.patch({ cuzCategoryPop: false, cuzName: '' });
    await loadFoods(action);
  });

  /** Finds the food by the code on its package, once one has been scanned. */
  async function takeCode() {
    const code = await takeScannedCode();
    if (!code || !(await checkNetStatus())) return;
    const filters = { data__code: code };
    const reply = await withLoading(() =>
      request('category.list', { limit: 1, offset: 0, filters, order_by: [] }),
    );
    if (reportRefusal(reply)) return;
    const [food] = reply.objects;
    return food ? choose(food) : alert('提示', '未能匹配扫码结果对应的宠粮');
  }

  return {
    actions: {
      onCreateState,
      onShow: async (action: Action) => (await load()) && Promise.all([loadFoods(action), takeCode()]),
      onUnload: () => clearTimeout(pause),
      func6: (_: Action, { data }: ActionPayload<Category>) => choose(data),
      func10: (action: Action, { data }: ActionPayload<ValueEvent<string>>) =>
        search(action, data.detail.value),
      clearSearch: (action: Action) => search(action, ''),
      func11: set({ 'state.cuzCategoryPop': true }),
      func14: keep('state.cuzName'),
      clearName: set({ 'state.cuzName': '' }),
      func12: set({ 'state.cuzCategoryPop': false, 'state.cuzName': '' }),
      func13: addFood,
      func17: () => openPage('scan'),
    },
  };
}
