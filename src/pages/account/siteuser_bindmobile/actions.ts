import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';

import { memberPage, type MemberState } from '../member/actions';

export function workflowStoreOptionsFactory(context: PageContext<MemberState>) {
  const { openPage } = pageActions(context);

  return {
    actions: {
      onCreateState: (): MemberState => ({ member: null }),
      onShow: memberPage(context, '用户未登录').load,
      func1: () => openPage('verifycode_new', { action: 'change_mobile' }),
    },
  };
}
