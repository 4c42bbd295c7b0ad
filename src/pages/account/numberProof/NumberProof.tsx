import { AccountForm } from '../AccountForm';
import { CodeFields } from '../CodeFields';
import { type Page } from './actions';

/** A form whose number and code lead on. */
export function NumberProof({ heading, state, t, bind }: Page & { heading: string }) {
  return (
    <AccountForm
      heading={heading}
      submitText={t('下一步')}
      isReady={Boolean(state.username && state.code)}
      onSubmit={bind('View10:onClick:func22:')}
    >
      <CodeFields
        state={state}
        onPickRange={bind('Picker1:input:func14:')}
        onNumber={bind('NativeInput1:onChange:func15:')}
        onClear={bind('View4:onClick:func19:')}
        onCode={bind('NativeInput2:onChange:func16:')}
        onFocus={(eventData) => bind('NativeInput1:onFocus:func21:', { eventData })}
        onSend={bind('View9:onClick:func12:')}
        onConfirm={bind('View10:onClick:func22:')}
      />
    </AccountForm>
  );
}
