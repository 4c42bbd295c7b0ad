/*
 * Loads the member on each show through the shared memberPage and opens the pages for password and
 * phone.
 */
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { memberPage, type MemberState } from '../member/actions';

export function workflowStoreOptionsFactory(context: PageContext<MemberState>) {
  const { openPage } = pageActions(context);

  return {
    actions: {
      onCreateState: (): MemberState => ({ member: null }),
      onShow: memberPage(context, '用户未登录').load,
      // A member with a password goes to update_pwd; without one, or before the member is loaded,
      // check_num opens.
      func6: ({ state }: StoreAction<MemberState>) =>
        openPage(state.member?.data.password ? 'update_pwd' : 'check_num'),
      func7: () => openPage('siteuser_bindmobile'),
    },
  };
}
