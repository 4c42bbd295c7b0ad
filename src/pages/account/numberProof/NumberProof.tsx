import { CodeLine, PhoneLine } from '#/components';

import { AccountForm } from '../AccountForm';
import { type Page } from './actions';

/** A mobile number, and the code that it was sent. */
export function NumberProof({ heading, state, t, bind }: Page & { heading: string }) {
  return (
    <AccountForm
      heading={heading}
      submitText={t('下一步')}
      isReady={Boolean(state.username && state.code)}
      onSubmit={bind('View10:onClick:func22:')}
    >
      <PhoneLine
        value={state.username}
        type="number"
        isActive={state.focus_input === 'code_username'}
        range={state.range}
        onPickRange={bind('Picker1:input:func14:')}
        onChange={bind('NativeInput1:onChange:func15:')}
        onFocus={bind('NativeInput1:onFocus:func21:', { eventData: 'code_username' })}
        onClear={state.username ? bind('View4:onClick:func19:') : undefined}
      />
      <CodeLine
        value={state.code}
        type="number"
        maxLength={6}
        isActive={state.focus_input === 'code'}
        resend={state}
        onChange={bind('NativeInput2:onChange:func16:')}
        onFocus={bind('NativeInput2:onFocus:func21:', { eventData: 'code' })}
        onConfirm={bind('NativeInput2:onConfirm:func22:')}
        onSend={bind('View9:onClick:func12:')}
      />
    </AccountForm>
  );
}
