/*
 * Keeps a chosen replacement cycle apart from the stored one until it is saved. Choosing touches
 * `cycle` alone; saving sends it to the user's membership, copies it into the loaded record and
 * goes back.
 */
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { type Cycle } from '../desiccant';

export interface State extends DeviceState {
  /** Null until another one is chosen. */
  cycle: Cycle | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, goBack, reportRefusal, request, singleFlight, toast, withLoading } =
    pageActions(context);
  const { onLoad, load } = devicePage(context, { orLast: 'device_setting' });

  const onCreateState = (): State => ({ ...noDevice(), cycle: null });

  const choose = ({ patch }: Action, { context: { eventData } }: ActionPayload<unknown, Cycle>) =>
    patch({ cycle: eventData });

  /** The days left stay as they are. */
  const save = singleFlight(async ({ state, commit }: Action) => {
    if (!(await checkNetStatus())) return;
    // The cycle belongs to the membership, so this is the id of `device_member`, not of the
    // device.
    const { id, data } = shownDevice(state).device_member;
    // With '28' stored and '15' chosen, '15' is sent; with no choice, '28' is sent again.
    const dryer_config = state.cycle ?? data.dryer_config;
    const reply = await withLoading(() =>
      request('device_member.update', { id, formData: { dryer_config } }),
    );
    if (reportRefusal(reply)) return;
    // Comes after the refusal check, so the loaded membership never takes a cycle that the server
    // turned down.
    commit('setState', { 'state.device_member.data.dryer_config': dryer_config });
    toast('保存成功');
    goBack();
  });

  return { actions: { onCreateState, onLoad, onShow: load, func2: save, func4: choose } };
}
