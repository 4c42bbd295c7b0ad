/*
 * Makes a feeding plan from the stored habit and writes it to a feeder. The first show fills items
 * and sets ready before the device is loaded; later shows only load the device, so deletions last.
 * Marks live in the entries themselves, and deleting filters the marked ones out.
 */
import { type TimerEntry } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { changeFeedConfig } from '#/runtime/devices';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { buildHabitMealPlan, findHabit, usualPlan } from '../habit';

/** The device is the feeder that gets the plan. */
export interface State extends DeviceState {
  /** There is a proposal. */
  ready: boolean;
  /** "edit": entries are marked, to be deleted. */
  mode: 'preview' | 'edit';
  items: TimerEntry[];
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, confirm, goBack, set, singleFlight, toast, withLoading } =
    pageActions(context);

  const { onLoad, load } = devicePage(context, { orLast: 'scient_feed' });

  // Starts with the usual plan, which stays if no usable habit is found.
  const onCreateState = (): State => ({
    ...noDevice(),
    ready: false,
    mode: 'preview',
    items: usualPlan(),
  });

  async function propose({ patch }: Action) {
    const { weight, mode = 'meal', count } = (await findHabit()) ?? {};
    // A habit without a meal count, or with a weight of 0, leaves the usual plan in place. A
    // missing mode means that the weight is that of one meal.
    if (weight && count) patch({ items: buildHabitMealPlan({ weight, mode, count }) });
    patch({ ready: true });
  }

  /** One proposal for each visit: what was deleted from it stays so. */
  async function onShow(action: Action) {
    if (!action.state.ready) await propose(action);
    await load();
  }

  function toggleMark({ state, commit }: Action, { context: { eventData } }: ActionPayload<unknown, number>) {
    // The key is a path to one entry, such as state.items[2].is_select, so the other marks stay as
    // they are.
    commit('setState', { [`state.items[${eventData}].is_select`]: !state.items[eventData]!.is_select });
  }

  async function deleteMarked({ state, patch }: Action) {
    // Checked before asking, so there is no question about an empty selection. Declining keeps the
    // marks and the edit mode.
    if (!state.items.some(({ is_select }) => is_select)) return alert('提示', '未选中任何条目');
    if (!(await confirm('是否确认删除？'))) return;
    patch({
      items: state.items.filter(({ is_select }) => !is_select),
      mode: 'preview',
    });
  }

  const apply = singleFlight(async ({ state }: Action) => {
    if (!(await checkNetStatus())) return;
    const isStored = await withLoading(() =>
      changeFeedConfig(context, shownDevice(state).device.uuid, ({ timerMode }) => {
        // The list is replaced, not merged, so timers that stood in this config before do not stay
        // beside the plan.
        timerMode.data = state.items;
      }),
    );
    // Without a stored change the page stays open with its plan, which can then be applied again.
    if (!isStored) return;
    toast('应用成功');
    goBack();
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      func5: set({ 'state.mode': 'edit' }),
      func6: toggleMark,
      func7: deleteMarked,
      func10: apply,
    },
  };
}
