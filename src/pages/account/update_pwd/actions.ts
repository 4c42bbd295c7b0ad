import { isUnanswered } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { faultOf, passwordFields, passwordState, type PasswordState } from '../passwordForm/actions';

export function workflowStoreOptionsFactory(context: PageContext<PasswordState>) {
  const { alert, checkNetStatus, confirm, goBack, openPage, post, reportRefusal, singleFlight, withLoading } =
    pageActions(context);
  const { setField, setFocus } = passwordFields(context);

  const onCreateState = (): PasswordState => ({ ...passwordState, password: '' });

  const changePassword = singleFlight(async ({ state }: StoreAction<PasswordState>) => {
    const fault = faultOf(state);
    if (fault) return alert('提示', fault);
    if (!(await checkNetStatus())) return;
    const { password, password1, password2 } = state;
    const reply = await withLoading(() => post('psiteuser/set_password', { password, password1, password2 }));
    // The old password may be good for nothing any more.
    if (isUnanswered(reply)) return alert('提示', '密码可能已修改，请先试试新密码');
    if (reportRefusal(reply)) return;
    await confirm('密码修改成功');
    goBack();
  });

  return {
    actions: {
      onCreateState,
      onShow: checkNetStatus,
      func1: changePassword,
      func3: setField,
      func21: setFocus,
      func22: () => openPage('forget_pwd'),
    },
  };
}
