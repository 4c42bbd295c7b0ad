/*
 * Files a request to delete the account, with the user's reason. The checks run in a fixed order:
 * confirmation, reason, network, request.
 */
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State {
  /** Why the user wants to go. */
  value: string;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { alert, checkNetStatus, goBackSaying, request, singleFlight, withLoading } = pageActions(context);

  const onCreateState = (): State => ({ value: '' });

  const tell = (content: string) => alert('', content, '确认');

  // singleFlight covers the dialog as well as the request, so a second tap meanwhile files nothing
  // more.
  const askForDeletion = singleFlight(async ({ state }: Action) => {
    const { confirm } = await context.showModal({
      content: '是否确认注销?',
      confirmText: '确认注销',
      styleType: 'wechat',
    });
    if (!confirm) return;
    const { value: remark } = state;
    // Only an empty string is turned down; a single space passes and is sent as it is.
    if (!remark) return tell('请输入注销说明!');
    if (!(await checkNetStatus())) return;
    const reply = await withLoading(() => request('accountdelete_admin.create', { remark }));
    if (reply.status === 'error') return tell(reply.message || '操作错误！');
    await goBackSaying('提交成功', 1000);
  });

  return { actions: { onCreateState, onShow: checkNetStatus, func3: askForDeletion } };
}
