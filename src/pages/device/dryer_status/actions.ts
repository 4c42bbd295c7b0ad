/*
 * Resets the desiccant's days and changes its cycle. Both actions go through `send`, which writes
 * to the membership and tells whether the server agreed; the toast or the closing of the sheet
 * depends on that.
 */
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { type Cycle, cycleOf } from '../desiccant';

export interface State extends DeviceState {
  /** The sheet with the cycles is open. */
  pop_show: boolean;
}
type Action = StoreAction<State>;

/** So many days are won or lost by another cycle: the desiccant inside has done its work by the old one until now. */
const CYCLE_CHANGE_DAYS = 4;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, confirm, reportRefusal, request, set, singleFlight, toast, withLoading } =
    pageActions(context);
  const { onLoad, load, change } = devicePage(context);

  const onCreateState = (): State => ({ ...noDevice(), pop_show: false });

  /** True once the server has the new values. */
  async function send({ state }: Action, formData: { dryer_days: number; dryer_config?: Cycle }) {
    if (!(await checkNetStatus())) return false;
    const { id, data } = shownDevice(state).device_member;
    // The shown data gets the new values merged over the old, while the request carries just the
    // changed fields.
    return change('state.device_member.data', { ...data, ...formData }, async () => {
      const reply = await withLoading(() => request('device_member.update', { id, formData }));
      return !reportRefusal(reply);
    });
  }

  const reset = singleFlight(async (action: Action) => {
    if (!(await confirm('是否确认重置干燥干燥剂天数?'))) return;
    // The cycle is a string of days, so '28' gives a full count of 28.
    const days = Number(cycleOf(shownDevice(action.state).device_member));
    if (await send(action, { dryer_days: days })) toast('干燥剂重置成功');
  });

  // Serves both the sheet's own cancel and a choice that went through.
  const closeCycles = set({ 'state.pop_show': false });

  const chooseCycle = singleFlight(
    async (action: Action, { context: { eventData: cycle } }: ActionPayload<unknown, Cycle>) => {
      const { device_member } = shownDevice(action.state);
      const difference = cycle === '15' ? -CYCLE_CHANGE_DAYS : CYCLE_CHANGE_DAYS;
      // An unknown count starts from 0. From '28' with 3 days left to '15' gives 3 - 4 = -1; the
      // result may be negative.
      const dryer_days = (device_member.data.dryer_days ?? 0) + difference;
      const isSame = cycle === cycleOf(device_member);
      // The cycle already in use closes the sheet without a request; otherwise each tap on it
      // would shift the days by 4 again. After a refusal the sheet stays open for another try.
      if (isSame || (await send(action, { dryer_config: cycle, dryer_days }))) closeCycles(action);
    },
  );

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow: load,
      func2: reset,
      func5: set({ 'state.pop_show': true }),
      func6: chooseCycle,
      func7: closeCycles,
    },
  };
}
