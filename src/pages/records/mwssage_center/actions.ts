/*
 * Keeps the message list, its tab and the unread counts, and carries out what is tapped. The
 * counts come with the list's own replies, so handlers that change messages reload the list
 * instead of correcting the state by hand. Both answers to an invitation pass through answer,
 * which makes them exclude each other.
 */
import { isUnanswered, type Message, type Reply, SHARE_INVITATION, type UserMessages } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { type StoreAction } from '#/runtime/store';

type Tab = Message['data']['type'];

export interface State extends ListState<Message> {
  tab: Tab;
  /** Of unread messages. */
  counts: UserMessages['count_aggs'];
}
type Action = StoreAction<State>;
type MessagePayload = ActionPayload<unknown, Message>;

/**
 * Goes by the name alone, so an invitation already answered is still one.
 */
export const isInvitation = ({ data }: Message) => data.name === SHARE_INVITATION;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, confirm, openPage, reportRefusal, request, singleFlight, toast } =
    pageActions(context);

  const onCreateState = (): State => ({ ...listState(), tab: '1', counts: {} });

  const list = pagedList(context, 20, async (range) => {
    const { state, patch } = context.store;
    // Read when a page is fetched, so a restart after a change of tab asks for the new type.
    const filters = { data__type: state.tab };
    const reply = await request('member.get_user_message', { ...range, aggs: {}, filters, order_by: [] });
    if (reply.status !== 'error') patch({ counts: reply.count_aggs ?? {} });
    return reply;
  });

  async function chooseTab({ state, patch }: Action, { data }: ActionPayload<Tab>) {
    // The network is checked before the patch: without it the old tab stays, along with its
    // messages.
    if (data === state.tab || !(await checkNetStatus())) return;
    // Messages of another kind are no stopgap for these.
    patch({ tab: data, items: [] });
    await list.restart();
  }

  const readAll = singleFlight(async ({ state: { tab, counts } }: Action) => {
    if (!(await checkNetStatus()) || !(await confirm('是否将当前页面消息已读'))) return;
    const unread = counts[`type${tab}_count`] ?? 0;
    const reply = await request('member.clear_unread', { type: tab, unread });
    if (reply.status === 'error') {
      return alert('提示', isUnanswered(reply) ? reply.message : '出现异常，请到“我的-帮助与反馈”反馈异常');
    }
    toast(reply.msg || '当前页面消息已读');
    await list.reload();
  });

  /** One answer at a time. What has become of the invitation shows in the list. */
  const answer = singleFlight(async (send: () => Promise<Reply>) => {
    if (!(await checkNetStatus())) return;
    reportRefusal(await send());
    // The list is loaded again even after a refusal, since the invitation may have changed
    // meanwhile.
    await list.reload();
  });

  const agreeInvite = (_: Action, { context: { eventData } }: MessagePayload) =>
    answer(async () => {
      const { device_uuid, member_uuid } = eventData.data;
      const invitation = { message_id: eventData.id, device_uuid, member_uuid };
      const reply = await request('device_member.agree_share_invite', invitation);
      // An error is left to reportRefusal in answer; a reply that came through with a result other
      // than ok means the share is no longer valid.
      if (reply.status !== 'error') toast(reply.object?.result === 'ok' ? '设备已共享' : '该分享已失效');
      return reply;
    });

  // Identifies the message by its uuid, where agreeing takes its id.
  const refuseInvite = (_: Action, { context: { eventData } }: MessagePayload) =>
    answer(() => request('device_member.refuse_share_invite', { message_uuid: eventData.uuid }));

  /** The entry of a device carries the device's own uuid. */
  const openMessage = ({ state }: Action, { context: { eventData } }: MessagePayload) =>
    openPage(state.tab === '3' ? 'device_messagedetail' : 'service_messagedetail', {
      uuid: eventData.uuid,
    });

  return {
    actions: {
      onCreateState,
      onShow: list.reload,
      refresh: list.reload,
      more: list.more,
      chooseTab,
      readAll,
      agreeInvite,
      refuseInvite,
      openMessage,
    },
  };
}
