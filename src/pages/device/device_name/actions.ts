/*
 * Holds the draft of a device's name and saves it. Typing fills `name`, clearing makes it '', and
 * saving sends the draft, or the stored name when nothing was typed, then leaves the page.
 */
import { type PageContext } from '#/runtime/context';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State extends DeviceState {
  /** Null until something is typed. */
  name: string | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    checkNetStatus,
    goBack,
    keep,
    reportRefusal,
    request,
    set,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);
  const { onLoad, load } = devicePage(context, { orLast: 'device_setting' });

  const onCreateState = (): State => ({ ...noDevice(), name: null });

  const save = singleFlight(async ({ state }: Action) => {
    if (!(await checkNetStatus())) return;
    const { id, data } = shownDevice(state).device;
    // Null falls back to the stored name, but '' does not: after clearing, '' ?? 'Feeder' is '',
    // and the next line stops with an alert instead of sending the old name.
    const name = state.name ?? data.name;
    if (!name) return alert('提示', '未输入任何内容');
    const reply = await withLoading(() => request('device.update', { id, formData: { name } }));
    // A refused save ends here, so the page stays open with the draft in it.
    if (reportRefusal(reply)) return;
    toast('更新成功');
    goBack();
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow: load,
      func2: save,
      func3: keep('state.name'),
      func4: set({ 'state.name': '' }),
    },
  };
}
