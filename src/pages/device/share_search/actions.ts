/*
 * Finds people by phone number and invites one of them to share a device. Edits go through write,
 * search fills members from the reply, and invite pairs the member handed over by the tapped card
 * with the page's own device_member. Both requests come after a network check and stop at a
 * refusal; an accepted invitation leaves the page.
 */
import { type ValueEvent } from '#/kit/elements';
import { type FoundMember, isElevenDigits } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { devicePage, type DeviceState, noDevice } from '#/runtime/devicePage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State extends DeviceState {
  mobile: string;
  /** Who has this number; null until it was looked for. */
  members: FoundMember[] | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, goBack, goBackSaying, reportRefusal, request, singleFlight, withLoading } =
    pageActions(context);
  const { onLoad, load } = devicePage(context);

  const onCreateState = (): State => ({ ...noDevice(), mobile: '', members: null });

  // Each edit drops the earlier result, so that cards found for one number don't stand under
  // another; the page falls back to the search row.
  const write = ({ patch }: Action, mobile: string) => patch({ mobile, members: null });

  const search = singleFlight(async ({ state, patch }: Action) => {
    // Kept as sent, to be compared with the field after the request: if eleven digits were sent
    // and one was deleted meanwhile, the two differ and the reply is dropped.
    const { mobile } = state;
    if (!isElevenDigits(mobile)) return alert('提示', '请输入正确的手机号！');
    if (!(await checkNetStatus())) return;
    const reply = await withLoading(() =>
      request('auto_group_member.list', {
        aggs: {},
        limit: 1000,
        offset: 0,
        filters: { data__mobile: mobile },
        order_by: [],
      }),
    );
    // The number may have been changed meanwhile, with the keyboard.
    if (reportRefusal(reply) || state.mobile !== mobile) return;
    patch({ members: reply.objects });
  });

  const invite = singleFlight(
    async ({ state }: Action, { context: { eventData } }: ActionPayload<unknown, FoundMember>) => {
      if (!(await checkNetStatus())) return;
      // The device may not have been loaded yet, so load is tried once more here; without a
      // device_member no invitation is sent.
      const device_member = state.device_member ?? (await load())?.device_member;
      if (!device_member) return;
      const reply = await withLoading(() =>
        request('device_member.share_invite', {
          member_uuid: eventData.uuid,
          device_member_uuid: device_member.uuid,
        }),
      );
      if (reportRefusal(reply)) return;
      await goBackSaying('邀请已发送', 500);
    },
  );

  return {
    actions: {
      onCreateState,
      onLoad,
      onShow: load,
      func2: (action: Action, { data }: ActionPayload<ValueEvent<string>>) =>
        write(action, data.detail.value),
      func3: search,
      func4: (action: Action) => write(action, ''),
      func5: goBack,
      func6: invite,
    },
  };
}
