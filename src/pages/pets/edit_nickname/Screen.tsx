/*
 * Lets the user type a pet's nickname and save it, by the button or by the keyboard's confirm key.
 * Each change goes through func12, which limits the length before the name comes back into the
 * field.
 */
import { FieldLine, MainButton } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { FieldPage } from '../field/FieldPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('edit_nickname'),
  createStyles,
  workflowStoreOptionsFactory,
  // An empty name takes away the clear button's handler and fades the save button. The fading is
  // for the eye: the button keeps its handler, and func11 is what ignores an empty name.
  render: ({ state, s, t, bind }) => (
    <FieldPage title={t('添加昵称')} backgroundColor={colors.card} state={state}>
      {({ name }) => (
        <>
          <View style={s.field}>
            <FieldLine
              value={name}
              isActive
              focus
              placeholder={t('请输入昵称')}
              accessibilityLabel={t('昵称')}
              onChange={bind('NativeInput1:onChange:func12:')}
              onConfirm={bind('NativeInput1:onConfirm:func11:')}
              onClear={name ? bind('View2:onClick:func13:') : undefined}
            />
          </View>
          <MainButton
            text={t('保存')}
            style={[s.save, !name && s.idle]}
            onClick={bind('NativeButton1:onClick:func11:')}
          />
        </>
      )}
    </FieldPage>
  ),
});
