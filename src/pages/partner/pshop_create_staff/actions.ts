/*
 * Adds a staff member to the signed-in user's agency once a code sent to the phone number has been
 * verified. `codeForm` keeps the number and code in the state, `sendCode` asks for a code, and
 * `add` verifies it before binding the number to the agency.
 */
import { isElevenDigits, isUnanswered } from '#/records';
import { codeForm, codeFormState, type CodeFormState } from '#/runtime/codeForm';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { agencyState, type AgencyState, needAgency, showAgency } from '../agency';

export type State = CodeFormState & AgencyState;
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    alert,
    checkNetStatus,
    goBack,
    goBackSaying,
    post,
    reportRefusal,
    request,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);
  const form = codeForm(context, 'psiteuser/send_token', 'staff');

  const sendCode = ({ state }: Action) =>
    isElevenDigits(state.username) ? form.sendCode() : alert('提示', '请填写正确的手机号！');

  // Number and code are copied from the state at the start, so typing during the requests cannot
  // make the verified number differ from the added one. The agency is settled first, so without
  // one no code is checked.
  const add = singleFlight(async ({ state: { username: mobile, code } }: Action) => {
    if (!(await checkNetStatus())) return;
    const agency = await needAgency(context);
    if (!agency) return;
    const check = await withLoading(() =>
      post<{ correct: boolean }>('verification_code/verify_code', { mobile, verification: code }),
    );
    if (reportRefusal(check)) return;
    // The request itself succeeded here; only the code did not match.
    if (!check.correct) return toast('验证码错误！');
    // A missing answer is handled apart from a refusal, because the server may have added the
    // person already.
    const reply = await withLoading(() =>
      request('service_agency.bind_staff', { mobile, service_agency_uuid: agency.uuid }),
    );
    // The code has served all the same.
    if (isUnanswered(reply)) return alert('提示', '员工可能已添加，请先查看人员列表');
    if (reportRefusal(reply)) return;
    await goBackSaying('添加成功');
  });

  return {
    actions: {
      onCreateState: (): State => ({ ...codeFormState, ...agencyState() }),
      onShow: () => showAgency(context),
      func1: sendCode,
      func3: form.setNumber,
      func4: form.setCode,
      func5: add,
      func7: goBack,
    },
  };
}
