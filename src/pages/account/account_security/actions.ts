import { type Member } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  member: Member | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage, signedInMember } = pageActions(context);

  const onCreateState = (): State => ({ member: null });

  async function onShow({ commit }: Action) {
    if (!(await checkNetStatus())) return;
    const member = await signedInMember('用户未登录');
    if (member) commit('setState', { 'state.member': member });
  }

  return {
    actions: {
      onCreateState,
      onShow,
      func6: ({ state }: Action) => openPage(state.member?.data.password ? 'update_pwd' : 'check_num'),
      func7: () => openPage('siteuser_bindmobile'),
    },
  };
}
