import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

import { memberPage, type MemberState } from '../member/actions';

export function workflowStoreOptionsFactory(context: PageContext<MemberState>) {
  const { openPage, showLateChange, toast } = pageActions(context);
  const { load, change } = memberPage(context, '用户未登录');

  async function saveAvatar(_: unknown, { data: avatar }: ActionPayload<string>) {
    if (!(await change('avatar', avatar))) return;
    toast('保存成功');
    showLateChange();
  }

  return {
    actions: {
      onCreateState: (): MemberState => ({ member: null }),
      onShow: load,
      saveAvatar,
      openNickname: () => openPage('edit_usernickname'),
    },
  };
}
