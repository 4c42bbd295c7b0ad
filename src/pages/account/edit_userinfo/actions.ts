import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action } from '#/runtime/store';

import { memberLoader, type MemberState } from '../member/actions';

export function workflowStoreOptionsFactory(context: PageContext<MemberState>) {
  const { openPage, reportRefusal, request, toast } = pageActions(context);

  async function saveAvatar({ state, commit }: Action<MemberState>, { data: avatar }: ActionPayload<string>) {
    const reply = await request('member.update', { id: state.member!.id, formData: { avatar } });
    if (reportRefusal(reply)) return;
    commit('setState', { 'state.member.data.avatar': avatar });
    toast('保存成功');
  }

  return {
    actions: {
      onCreateState: (): MemberState => ({ member: null }),
      onShow: memberLoader(context, '用户未登录'),
      saveAvatar,
      openNickname: () => openPage('edit_usernickname'),
    },
  };
}
