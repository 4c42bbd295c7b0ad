import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { AccountForm } from '../AccountForm';
import { CodeFields } from '../CodeFields';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('verifycode_new'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <AccountForm
      heading={t('验证新号码')}
      submitText={t('确认绑定')}
      isReady={Boolean(state.username && state.code)}
      onSubmit={bind('View5:onClick:func16:')}
    >
      <CodeFields
        state={state}
        onPickRange={bind('Picker1:input:func18:')}
        onNumber={bind('NativeInput4:onChange:func13:')}
        onClear={state.sending ? undefined : bind('View28:onClick:func15:')}
        onCode={bind('NativeInput3:onChange:func14:')}
        onFocus={(eventData) => bind('NativeInput4:onFocus:func21:', { eventData })}
        onSend={bind('View29:onClick:func12:')}
        onConfirm={bind('View5:onClick:func16:')}
      />
    </AccountForm>
  ),
});
