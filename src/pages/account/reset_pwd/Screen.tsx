import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { PasswordForm } from '../passwordForm/PasswordForm';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('reset_pwd'),
  workflowStoreOptionsFactory,
  render: ({ context, state, t, bind }) => (
    <PasswordForm
      heading={t(context.query.type === 'set' ? '设置密码' : '重置密码')}
      state={state}
      onChange={(eventData) => bind('NativeInput2:onChange:func3:', { eventData })}
      onFocus={(eventData) => bind('NativeInput2:onFocus:func21:', { eventData })}
      onSubmit={bind('View3:onClick:func1:')}
    />
  ),
});
