import { CodeLine, PhoneLine } from '#/components';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { AccountForm } from '../AccountForm';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('verifycode_new'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <AccountForm
      heading={t('验证新号码')}
      submitText={t('确认绑定')}
      onSubmit={bind('View5:onClick:func16:')}
    >
      <PhoneLine
        value={state.username}
        type="number"
        isActive={state.focus_input === 'code_username'}
        range={state.range}
        onPickRange={bind('Picker1:input:func18:')}
        onChange={bind('NativeInput4:onChange:func13:')}
        onFocus={bind('NativeInput4:onFocus:func21:', { eventData: 'code_username' })}
        onClear={state.username && !state.sending ? bind('View28:onClick:func15:') : undefined}
      />
      <CodeLine
        value={state.code}
        type="number"
        maxLength={6}
        isActive={state.focus_input === 'code'}
        resend={state}
        onChange={bind('NativeInput3:onChange:func14:')}
        onFocus={bind('NativeInput3:onFocus:func21:', { eventData: 'code' })}
        onSend={bind('View29:onClick:func12:')}
      />
    </AccountForm>
  ),
});
