/*
 * Puts the shared `SiteuserForm` to two opposite uses, chosen by whether the stored user has a
 * number.
 */
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { Text } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { SiteuserForm } from '../siteuser/SiteuserForm';
import { workflowStoreOptionsFactory } from './actions';

/** Releases the user's number, or binds one to an account without. */
export default createPage({
  pageKey: pageKey('pshop_siteuser_mobile'),
  createStyles: (pm) => ({ hint: { marginTop: pm(12), color: colors.caption, fontSize: pm(11) } }),
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => {
    // This one flag picks the wording and both actions, so the code sent and the change submitted
    // belong together: `func6` with `func12` when bound, `func5` with `func11` otherwise. A
    // missing user and an empty number both count as unbound.
    const isBound = Boolean(state.siteuser?.mobile);
    return (
      <SiteuserForm
        title={t(isBound ? '手机解绑' : '手机绑定')}
        submitText={t(isBound ? '解绑' : '绑定')}
        state={state}
        onNumber={bind('NativeInput4:onChange:func13:')}
        onCode={bind('NativeInput3:onChange:func14:')}
        onSend={bind(isBound ? 'View5:onClick:func6:' : 'View5:onClick:func5:')}
        onSubmit={bind(isBound ? 'View8:onClick:func12:' : 'View8:onClick:func11:')}
      >
        {isBound && <Text style={s.hint}>{t('解绑后将无法使用该手机号登录')}</Text>}
      </SiteuserForm>
    );
  },
});
