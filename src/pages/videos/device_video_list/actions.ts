/*
 * Supplies the shared highlight actions with the videos of one device. `onLoad` fills the state
 * from what is already in memory, then `onShow` loads the list and the counts. Both call
 * `findDevice`, which turns the device membership into the owner and filters of the requests.
 */
import { type DeviceMember, ownerMembership, type Reply, type Video } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { askDevice, currentDevice, deviceUuidOf } from '#/runtime/devices';
import { type StoreAction } from '#/runtime/store';

import { highlightActions, type HighlightState, highlightState, type Source } from '../highlights';

export interface State extends HighlightState {
  device_member: DeviceMember | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const highlights = highlightActions(context, 'part', findDevice);

  const onCreateState = (): State => ({ ...highlightState(), device_member: null });

  // The membership is fetched at most when the state has none, and then kept there, so later lists
  // and counts reuse it. A refused request is returned as it is and ends the load.
  async function findDevice(): Promise<Reply<Source>> {
    let { device_member } = context.store.state;
    if (!device_member) {
      const reply = await askDevice(context);
      if (reply.status === 'error') return reply;
      device_member = reply.device_member;
      context.store.patch({ device_member });
    }
    // The counts go by this member's own membership, the list by the one that `ownerMembership`
    // picks. For a share created at `2027-02-28T10:00:00.000`, the list of that day starts at ten,
    // not at midnight.
    const { uuid, created, data } = device_member;
    return {
      owner: { device_member_uuid: uuid },
      filters: {
        data__device_member_uuid: ownerMembership(device_member),
        data__state__in: ['finish'],
      },
      // Who shares the device sees nothing from before that.
      since: data.auth === '1' ? undefined : created,
    };
  }

  /** What the pages before this one know of the device and its videos of today. */
  function onLoad({ patch }: Action) {
    const uuid = deviceUuidOf(context);
    // Another page leaves these under a key that holds the device's uuid, so they cannot belong to
    // another device.
    const items = context.getGlobalLocals(`wondeful-video-list-${uuid}`) as Video[] | undefined;
    patch({ device_member: currentDevice(uuid)?.device_member ?? null });
    if (items?.length) patch({ items, ready: true });
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow: highlights.load,
      ...highlights.shared,
      func20: (_: Action, { context: { eventData } }: ActionPayload<unknown, Video>) =>
        highlights.play(eventData),
    },
  };
}
