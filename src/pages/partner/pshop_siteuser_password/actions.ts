/*
 * Sets a new password for the account behind a phone number, on the strength of a verification
 * code. The code form keeps number and code, two plain setters keep the passwords, and submitting
 * sends all four together. Success closes the page; otherwise it stays open.
 */
import { codeForm } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { codeSender, reportRefusedChange, siteuserState, type SiteuserState } from '../siteuser/actions';

export interface State extends SiteuserState {
  password: string;
  password2: string;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, goBack, keep, post, singleFlight, toast, withLoading } = pageActions(context);
  const form = codeForm(context, 'verification_code/send_verify_code', 'recovery');

  const onCreateState = (): State => ({ ...siteuserState(), password: '', password2: '' });

  const reset = singleFlight(async ({ state }: StoreAction<State>) => {
    if (!(await checkNetStatus())) return;
    // The number comes from username, and the first password goes out as password1. The two
    // passwords are not compared here, so a refusal may mean a mismatch as well as a wrong code.
    const { username: mobile, code, password: password1, password2 } = state;
    const reply = await withLoading(() =>
      post('company_account/reset_password_by_mobile', { mobile, code, password1, password2 }),
    );
    if (reportRefusedChange(context, reply, '修改失败，请确认密码输入一致和验证码正确')) return;
    toast('修改成功');
    goBack();
  });

  return {
    actions: {
      onCreateState,
      func1: form.setNumber,
      func2: form.setCode,
      func3: keep('state.password'),
      func4: keep('state.password2'),
      func5: codeSender(context, form.sendCode),
      func12: reset,
    },
  };
}
