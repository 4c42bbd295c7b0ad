/*
 * Draws the password reset form: the shared user form, with two password lines placed inside it.
 * Values come from the state and input goes back through bound actions, so the screen keeps
 * nothing itself. The submit button and the confirm key of the last line lead to the same action.
 */
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { IconLine, SiteuserForm } from '../siteuser/SiteuserForm';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('pshop_siteuser_password'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <SiteuserForm
      title={t('密码重置')}
      submitText={t('确认')}
      state={state}
      onNumber={bind('NativeInput1:onChange:func1:')}
      onCode={bind('NativeInput2:onChange:func2:')}
      onSend={bind('View5:onClick:func5:')}
      onSubmit={bind('View8:onClick:func12:')}
    >
      <IconLine
        password
        icon="password"
        placeholder="请输入新的密码"
        value={state.password}
        onChange={bind('NativeInput3:onChange:func3:')}
      />
      <IconLine
        password
        icon="password"
        placeholder="新密码确认"
        value={state.password2}
        onChange={bind('NativeInput4:onChange:func4:')}
        onConfirm={bind('View8:onClick:func12:')}
      />
    </SiteuserForm>
  ),
});
