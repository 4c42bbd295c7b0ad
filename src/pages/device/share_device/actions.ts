/*
 * Loads what the sharing page needs and opens the pages behind its entries. The device member
 * comes first, because its `auth` decides whether a second request is made: an owner, marked '1',
 * needs nothing more, while others also need the member who shares with them.
 */
import { type PageSlug } from '#/config/pages';
import { type Returns } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice, shownDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State extends DeviceState {
  /** Who shares the device with the user; null for its owner. */
  parentMember: Returns<'device.user_get_info'>['parent_device_member'] | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage, reportRefusal, request } = pageActions(context);
  const { onLoad, load, fail } = devicePage(context, {
    // For an owner `parentMember` stays null for good, so `auth` has to be tested too, or the page
    // would not count as loaded.
    isReady() {
      const { device_member, parentMember } = context.store.state;
      return device_member?.data.auth === '1' || Boolean(parentMember);
    },
  });

  const onCreateState = (): State => ({ ...noDevice(), parentMember: null });

  async function onShow({ patch }: Action) {
    const records = await load();
    if (!records || records.device_member.data.auth === '1') return;
    const reply = await request('device.user_get_info', { uuid: records.device.uuid });
    if (reportRefusal(reply)) return fail();
    patch({ parentMember: reply.parent_device_member });
  }

  // The slug comes from the pressed entry, and the uuid tells the next page which device is meant.
  const open = ({ state }: Action, { context: { eventData } }: ActionPayload<unknown, PageSlug>) =>
    openPage(eventData, { uuid: shownDevice(state).device.uuid });

  return { actions: { onCreateState, onLoad, onShow, func3: open } };
}
