import { type Member } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  member: Member | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, openPage, reportRefusal, request, signedInMember, toast } = pageActions(context);

  const onCreateState = (): State => ({ member: null });

  async function onShow({ commit }: Action) {
    if (!(await checkNetStatus())) return;
    const member = await signedInMember('用户未登录');
    if (member) commit('setState', { 'state.member': member });
  }

  async function saveAvatar({ state, commit }: Action, { data: avatar }: ActionPayload<string>) {
    const reply = await request('member.update', { id: state.member!.id, formData: { avatar } });
    if (reportRefusal(reply)) return;
    commit('setState', { 'state.member.data.avatar': avatar });
    toast('保存成功');
  }

  return {
    actions: { onCreateState, onShow, saveAvatar, openNickname: () => openPage('edit_usernickname') },
  };
}
