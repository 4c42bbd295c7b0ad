/*
 * Loads the people who share a device and removes the ticked ones. A show starts the listener,
 * loads the device and then its sharers; a deviceMemberUpdate event and a finished removal run
 * loadSharers again. The ticks depend on the other two fields: a reload drops those whose sharer
 * is gone, and endEditing clears them along with the mode.
 */
import { type Sharer } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { deviceEvents } from '#/runtime/deviceEvents';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State extends DeviceState {
  /** Who shares the device; null before it is known. */
  items: Sharer[] | null;
  /** "edit": sharers are ticked, to be removed. */
  mode: 'preview' | 'edit';
  /** Ids of the ticked ones. */
  ticked: number[];
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, confirm, reportRefusal, request, set, singleFlight, toast, withLoading } =
    pageActions(context);
  const { onLoad, load, fail } = devicePage(context, {
    isReady: () => Boolean(context.store.state.items),
  });
  // Somebody may accept an invitation while its sender looks on.
  const listen = deviceEvents(context, ({ type }) => type === 'deviceMemberUpdate' && loadSharers());

  const onCreateState = (): State => ({ ...noDevice(), items: null, mode: 'preview', ticked: [] });

  async function loadSharers(): Promise<void> {
    const { state, patch } = context.store;
    // An event can arrive before the device is known, and the filter below needs its uuid.
    if (!state.device_member) return;
    const reply = await request('device_member.list', {
      limit: 1000,
      offset: 0,
      filters: { data__parent_device_member_uuid: state.device_member.uuid },
      order_by: [],
      select_related: { toone: { member_uuid__member: {} } },
    });
    if (reportRefusal(reply)) return fail();
    // With 1, 2 and 3 ticked and 2 missing from the reply, [1, 3] stay ticked. An id left over
    // would be sent for deletion later and counted by the foot.
    const ticked = state.ticked.filter((id) => reply.objects.some((item) => item.id === id));
    patch({ items: reply.objects, ticked });
  }

  async function onShow() {
    listen();
    if (await load()) await loadSharers();
  }

  const endEditing = set({ 'state.mode': 'preview', 'state.ticked': [] });

  function toggle(action: Action, { context: { eventData: id } }: ActionPayload<unknown, number>) {
    const { mode, ticked } = action.state;
    if (mode !== 'edit') return;
    // The length tells both cases apart: [1, 2] filtered by 3 stays as long, so 3 is added;
    // filtered by 2 it shrinks to [1], so 2 is taken off. Taking off the last tick ends editing.
    const others = ticked.filter((it) => it !== id);
    const isNew = others.length === ticked.length;
    if (!isNew && !others.length) return endEditing(action);
    action.patch({ ticked: isNew ? [...ticked, id] : others });
  }

  // The assertion holds because the text that runs this is shown only for a list with items.
  const tickAll = ({ state, patch }: Action) => patch({ ticked: state.items!.map(({ id }) => id) });

  const removeTicked = singleFlight(async (action: Action) => {
    if (!(await confirm('删除共享者后，共享者将无法查看您的设备')) || !(await checkNetStatus())) return;
    // Some may have left by themselves meanwhile.
    const { ticked } = action.state;
    // The deletions go out together, so a refusal of one doesn't hold back the others.
    const replies = await withLoading(() =>
      Promise.all(ticked.map((id) => request('device_member.delete', { id }))),
    );
    // However many are refused, just the first in the order of ticking is reported.
    const refusal = replies.find(({ status }) => status === 'error');
    if (!reportRefusal(refusal)) toast('删除成功');
    // Needed after a refusal too, as other deletions may have gone through; it comes before
    // endEditing, so the list is up to date when the ticks vanish.
    await loadSharers();
    endEditing(action);
  });

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow,
      func5: set({ 'state.mode': 'edit' }),
      func6: toggle,
      func7: tickAll,
      func8: removeTicked,
      func11: endEditing,
    },
  };
}
