import { type Member } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  member: Member | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage, reportRefusal, request } = pageActions(context);

  const onCreateState = (): State => ({ member: null });

  async function onShow({ commit }: Action) {
    if (!(await checkNetStatus())) return;
    const reply = await request('member.get_create_member');
    if (!reportRefusal(reply)) commit('setState', { 'state.member': reply.object });
  }

  return {
    actions: {
      onCreateState,
      onShow,
      func1: () => openPage('verifycode_new', { action: 'change_mobile' }),
    },
  };
}
