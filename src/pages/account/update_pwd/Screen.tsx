import { TextButton } from '#/components';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { PasswordForm } from '../passwordForm/PasswordForm';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('update_pwd'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <PasswordForm
      heading={t('修改密码')}
      state={state}
      onChange={(eventData) => bind('NativeInput2:onChange:func3:', { eventData })}
      onFocus={(eventData) => bind('NativeInput2:onFocus:func21:', { eventData })}
      afterOld={<TextButton text={t('忘记密码')} onClick={bind('View18:onClick:func22:')} />}
      onSubmit={bind('View3:onClick:func1:')}
    />
  ),
});
