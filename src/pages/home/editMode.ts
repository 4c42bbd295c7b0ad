import { vibrate } from '#/platform/vibrate';
import { type PageSlug } from '#/config/pages';
import { type DeviceItem } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

import { type deviceActions } from './devices';
import { type Action, selectedItems, type State } from './state';

/** From a control on a device's card, which comes along. */
export type CardPayload = ActionPayload<unknown, PageSlug> & { context: { eventData2?: DeviceItem } };

const UNNAMED = 'Drowsel喂食器';

/** Choosing devices, to rename one or to remove some. */
export function editingActions(
  context: PageContext<State>,
  { loadDeviceList, getUnreadMessage }: ReturnType<typeof deviceActions>,
) {
  const { confirm, keep, reportRefusal, request, set, singleFlight, toast, withLoading } =
    pageActions(context);

  function enterEditMode({ patch }: Action, { context: { eventData2: item } }: CardPayload) {
    patch({ displayMode: 'edit', selectItems: [item!] });
    vibrate();
  }

  function exitEditMode({ patch }: Action) {
    patch({ displayMode: 'preview', selectItems: [] });
  }

  function toggleSelectDevice({ state, patch }: Action, { context: { eventData2: item } }: CardPayload) {
    const others = state.selectItems.filter(({ id }) => id !== item!.id);
    const isNew = others.length === state.selectItems.length;
    patch({ selectItems: isNew ? [...others, item!] : others });
  }

  function openRename({ state, patch }: Action) {
    const [item] = selectedItems(state);
    if (!item) return;
    patch({
      namePop: true,
      currentItem: item,
      formData: { name: item.data.name },
    });
  }

  const closeRename = set({ 'state.namePop': false });

  const renameDevice = singleFlight(async (action: Action) => {
    const { state } = action;
    const typed = state.formData.name;
    const name = typed.trim() ? typed : state.systemConfig?.data.default_device_name || UNNAMED;
    const { id } = state.currentItem!;
    const reply = await withLoading(() =>
      request('device.update', { id, as_admin: true, formData: { name } }),
    );
    // What was typed can be sent again.
    if (reportRefusal(reply)) return;
    closeRename(action);
    toast('编辑成功');
    exitEditMode(action);
    await loadDeviceList(action);
  });

  /** An owner's device is deleted, a shared one is left. */
  const remove = ({ id, _auth, current_device_member }: DeviceItem) =>
    _auth === '1'
      ? request('device.delete', { id, as_admin: true })
      : request('device_member.delete', { id: current_device_member.id });

  const deleteDevices = singleFlight(async (action: Action) => {
    const items = selectedItems(action.state);
    if (!(await confirm('删除设备时候会同步将该设备解除绑定'))) return;
    let isRefused = false;
    await withLoading(async () => {
      for (const item of items) isRefused = reportRefusal(await remove(item)) || isRefused;
    });
    if (!isRefused) toast('操作成功');
    exitEditMode(action);
    await loadDeviceList(action);
    await getUnreadMessage(action);
  });

  return {
    enterEditMode,
    exitEditMode,
    toggleSelectDevice,
    openRename,
    setFormField: keep('state.formData.name'),
    clearDeviceName: set({ 'state.formData.name': '' }),
    closeRename,
    renameDevice,
    deleteDevices,
  };
}
