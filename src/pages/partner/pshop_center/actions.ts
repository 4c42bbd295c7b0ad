/*
 * Loads the office state at each show and handles signing in and out. A member whose agency came
 * without a role is told so and then signed out; a member who wants to leave is asked first. Both
 * ways end in signOut, which leaves the account and loads the office again, so that nothing of the
 * former member stays in the state.
 */
import { type PageSlug } from '#/config/pages';
import { leaveAccount } from '#/runtime/accountChange';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

import { type OfficeState, officeState, showOffice } from '../office';

export function workflowStoreOptionsFactory(context: PageContext<OfficeState>) {
  const { alert, confirm, openPage, singleFlight, withLoading } = pageActions(context);

  // The role is judged only after showOffice has settled, because it patches the agency before the
  // role. dismiss is declared further down, which works since onShow runs after the factory has
  // returned.
  async function onShow() {
    await showOffice(context);
    const { service_agency, role } = context.store.state;
    if (service_agency && !role) await dismiss();
  }

  // The page may show again while the dialog is open.
  const dismiss = singleFlight(async () => {
    await alert('提示', '当前用户未配置角色信息, 请联系管理员处理');
    await signOut();
  });

  // Calls showOffice and not onShow, so it cannot come back to dismiss, which may be waiting for
  // it.
  const signOut = singleFlight(async () => {
    await withLoading(() => leaveAccount(context));
    await showOffice(context);
  });

  const leave = singleFlight(async () => {
    if (await confirm('确定退出登录吗？')) await signOut();
  });

  const open = (_: unknown, { context: { eventData } }: ActionPayload<unknown, PageSlug>) =>
    openPage(eventData);

  return {
    actions: {
      onCreateState: officeState,
      onShow,
      func1: open,
      func2: onShow,
      func4: leave,
      // The wrapper keeps app as the receiver of wxLogin and passes none of the event's arguments
      // on.
      func6: () => context.app.wxLogin(),
    },
  };
}
