/*
 * Binds a phone number to the user or releases it, each time with a verification code. Both code
 * forms work on the same context, so the inputs are wired to the bind form alone, and the two
 * differ in how the code is sent. Submitting takes its values from the state and goes through one
 * shared routine, which posts them, reports a refusal or leaves the page.
 */
import { codeForm } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { codeSender, reportRefusedChange, siteuserState, type SiteuserState } from '../siteuser/actions';

type Action = StoreAction<SiteuserState>;

export function workflowStoreOptionsFactory(context: PageContext<SiteuserState>) {
  const { checkNetStatus, goBack, post, singleFlight, toast, withLoading } = pageActions(context);
  const formFor = (path: string, purpose?: string) => codeForm(context, path, purpose, undefined, '确认');
  const bindForm = formFor('company_account/send_siteuser_bind_token');
  const unbindForm = formFor('verification_code/send_verify_code', 'unbind');

  /** Afterwards the server has the phone fetch the user's stored record anew. */
  async function change(path: string, kwargs: object, done: string) {
    // Offline or refused, the page stays open for another try.
    if (!(await checkNetStatus())) return;
    if (reportRefusedChange(context, await withLoading(() => post(path, kwargs)))) return;
    toast(done);
    goBack();
  }
  // The state keeps the number as username; the server gets it as mobile.
  const bindNumber = ({ state: { code, username: mobile } }: Action) =>
    change('psiteuser/bind_mobile', { code, mobile }, '绑定成功');
  // The code is enough here; no number is sent.
  const unbindNumber = ({ state: { code } }: Action) =>
    change('psiteuser/unbind_mobile', { code }, '解绑成功');

  return {
    actions: {
      onCreateState: siteuserState,
      func5: codeSender(context, bindForm.sendCode),
      func6: codeSender(context, unbindForm.sendCode),
      func11: singleFlight(bindNumber),
      func12: singleFlight(unbindNumber),
      func13: bindForm.setNumber,
      func14: bindForm.setCode,
    },
  };
}
