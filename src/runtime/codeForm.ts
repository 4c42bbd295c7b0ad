import { type ValueEvent } from '#/kit/elements';
import { codeDigits, phoneDigits } from '#/records';

import { type PageContext } from './context';
import { type ActionPayload } from './createPage';
import { pageActions } from './pageActions';
import { resendCountdown, resendState, type ResendState } from './resendCountdown';
import { type SharedPage } from './store';

/** Part of the state of every page that asks for a mobile number and the code that is sent to it. */
export interface CodeFormState extends ResendState {
  username: string;
  code: string;
  /** Position of the country code that shows; it is never sent. */
  range: number;
  focus_input: 'code_username' | 'code' | null;
}

export const codeFormState: CodeFormState = {
  ...resendState,
  username: '',
  code: '',
  range: 0,
  focus_input: null,
};

/** A code serves once: where the answer to a change got lost, it may have. */
export const MAYBE_CHANGED = '修改可能已生效，如需重试请重新获取验证码';

/**
 * What the fields of such a page do. `path` has the code sent; `purpose` says what for, where the path does not. The user
 * reads `unexplained` when the server refuses that without a reason, and closes a refusal by `confirmText`.
 */
export function codeForm<S extends CodeFormState>(
  context: PageContext<S>,
  path: string,
  purpose?: string,
  unexplained?: string,
  confirmText?: string,
) {
  const { alert, checkNetStatus, post, reportRefusal, singleFlight, toast, withLoading } =
    pageActions(context);
  const startCountdown = resendCountdown(context);
  const page: SharedPage<CodeFormState> = context;

  function setNumber(_: unknown, { data }: { data: ValueEvent<string> }) {
    const { username: before } = context.store.state;
    const { value } = data.detail;
    const digits = phoneDigits(value);
    // One with too many, cut to its length, would be somebody else's.
    const username = digits.length > 11 ? before : digits;
    // The number that stands there may be pasted once more, with blanks.
    const isSame = value.replace(/^\s*(\+|00)86|[\s-]/g, '') === before;
    if (username === before && !isSame) toast('您的手机号输入有误');
    page.store.patch({ username });
  }

  const sendCode = singleFlight(async () => {
    const { username: mobile, sending } = context.store.state;
    if (sending) return;
    if (mobile.length !== 11) return alert('提示', '请输入11位手机号');
    if (!(await checkNetStatus())) return;
    const reply = await withLoading(() => post(path, { mobile, purpose }));
    if (reportRefusal(reply, unexplained, confirmText)) return;
    toast('发送成功');
    startCountdown();
  });

  return {
    setNumber,
    clearNumber: () => page.store.patch({ username: '' }),
    setCode: (_: unknown, { data }: { data: ValueEvent<string> }) =>
      page.store.patch({ code: codeDigits(data.detail.value) }),
    /** Takes a code of any length and form: these are the server's. */
    keepCode: (_: unknown, { data }: { data: ValueEvent<string> }) =>
      page.store.patch({ code: data.detail.value.replace(/\s/g, '') }),
    pickRange: (_: unknown, { data }: { data: ValueEvent<number> }) =>
      page.store.patch({ range: data.detail.value }),
    setFocus: (_: unknown, { context: { eventData } }: ActionPayload<unknown, 'code_username' | 'code'>) =>
      page.store.patch({ focus_input: eventData }),
    sendCode,
  };
}
