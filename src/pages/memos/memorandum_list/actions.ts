import { type Memo, type Refusal } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type ListState, listState, pagedList } from '#/runtime/pagedList';
import { type StoreAction } from '#/runtime/store';

export type State = ListState<Memo>;
type MemoPayload = ActionPayload<unknown, Memo>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { confirm, openPage, reportRefusal, request, singleFlight, toast, withLoading } =
    pageActions(context);

  const list = pagedList(context, 10, async (range) => {
    const user = await context.app
      .run('member.get_siteuser_id')
      .catch(({ message }: Error): Refusal => ({ status: 'error', message }));
    if (!user) return { objects: [] };
    if (typeof user === 'object') return user;
    const filters = { is_active: true };
    return request('memorandum.user_list', { ...range, filters, order_by: ['data__start_date'] });
  });

  const finish = singleFlight(async (_: StoreAction<State>, { context: { eventData } }: MemoPayload) => {
    if (!(await confirm('确认标记为已完成？'))) return;
    const reply = await withLoading(() => request('memorandum.user_accomplish', { uuid: eventData.uuid }));
    if (reportRefusal(reply)) return;
    toast('更新成功');
    // Not waited for: the next memo may be tapped meanwhile.
    void list.reload();
  });

  const remove = singleFlight(async (_: StoreAction<State>, { context: { eventData } }: MemoPayload) => {
    if (!(await confirm('确认删除该条备忘录吗？'))) return;
    const reply = await withLoading(() =>
      request('memorandum.delete', { note_uuid: eventData.data.note_uuid }),
    );
    if (reportRefusal(reply)) return;
    toast('删除成功');
    void list.reload();
  });

  return {
    actions: {
      onCreateState: listState<Memo>,
      onShow: list.reload,
      refresh: list.reload,
      more: list.more,
      finish,
      remove,
      add: () => openPage('memorandum_type'),
    },
  };
}
