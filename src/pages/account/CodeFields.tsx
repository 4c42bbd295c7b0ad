/*
 * Pairs a phone line with a code line and keeps no state of its own. Values and focus come from
 * the caller's form state, and each edit goes back through a handler.
 */
import { CodeLine, PhoneLine } from '#/components';
import { type Handler, type TapEvent, type ValueEvent } from '#/kit/elements';
import { type CodeFormState } from '#/runtime/codeForm';

interface CodeFieldsProps {
  /**
   * Widened to any string, so a form with further fields can name one of them; then neither line
   * here is active.
   */
  state: Omit<CodeFormState, 'focus_input'> & { focus_input: string | null };
  onPickRange: Handler<ValueEvent<number>>;
  onNumber: Handler<ValueEvent<string>>;
  /** Without it the number can't be cleared. */
  onClear?: Handler<TapEvent>;
  onCode: Handler<ValueEvent<string>>;
  /**
   * Called with the field's name while rendering; what it returns is the handler.
   */
  onFocus: (field: 'code_username' | 'code') => Handler<object>;
  onSend: Handler<TapEvent>;
  /** The keyboard's confirm key. */
  onConfirm: Handler<object>;
}

/** A mobile number, and the code that it was sent. */
export function CodeFields({ state, onClear, onFocus, ...on }: CodeFieldsProps) {
  return (
    <>
      <PhoneLine
        value={state.username}
        type="number"
        isActive={state.focus_input === 'code_username'}
        range={state.range}
        onPickRange={on.onPickRange}
        onChange={on.onNumber}
        onFocus={onFocus('code_username')}
        onClear={state.username ? onClear : undefined}
      />
      <CodeLine
        value={state.code}
        isActive={state.focus_input === 'code'}
        resend={state}
        onChange={on.onCode}
        onFocus={onFocus('code')}
        onSend={on.onSend}
        onConfirm={on.onConfirm}
      />
    </>
  );
}
