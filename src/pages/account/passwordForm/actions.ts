import { type ValueEvent } from '#/kit/elements';
import { type ActionPayload } from '#/runtime/createPage';
import { type SharedPage } from '#/runtime/store';

export type FieldName = 'password' | 'password1' | 'password2';

/** Part of the state of pages that ask for a new password, and for its repetition. */
export interface PasswordState {
  /** The old one, where it is asked for. */
  password?: string;
  password1: string;
  password2: string;
  focus_input: FieldName | null;
}

export const passwordState: PasswordState = { password1: '', password2: '', focus_input: null };

/** What the fields do: each names itself. */
export function passwordFields(page: SharedPage<PasswordState>) {
  return {
    setField: (_: unknown, { context, data }: ActionPayload<ValueEvent<string>, FieldName>) =>
      page.store.patch({ [context.eventData]: data.detail.value }),
    setFocus: (_: unknown, { context }: ActionPayload<unknown, FieldName>) =>
      page.store.patch({ focus_input: context.eventData }),
  };
}

const isGiven = (password: string) => password.length > 0 && password.length < 255;

/** What the user has to put right before the server is asked. */
export function faultOf({ password, password1, password2 }: PasswordState): string | undefined {
  if (password === '') return '请填写旧密码！';
  if (!isGiven(password1)) return '请填写新密码！';
  if (!isGiven(password2)) return '请填写确认密码！';
  return password1 === password2 ? undefined : '两次密码不一致,请检查！';
}
