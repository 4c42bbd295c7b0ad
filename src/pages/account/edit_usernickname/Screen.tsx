import { FieldLine, MainButton } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { MemberPage } from '../member/MemberPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('edit_usernickname'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <MemberPage
      title={t('昵称')}
      backgroundColor={colors.card}
      state={state}
      onRetry={bind('OfflineView1:onClick:onShow:')}
    >
      {() => (
        <View style={s.content}>
          <View style={s.field}>
            <FieldLine
              value={state.formData.nickname}
              isActive
              focus
              accessibilityLabel={t('昵称')}
              onChange={bind('LumappCloud3:input:func1:')}
              onConfirm={bind('LumappCloud3:onComfirm:func2:')}
              onClear={state.formData.nickname ? bind('View2:onClick:func3:') : undefined}
            />
          </View>
          <MainButton
            text={t('保存')}
            style={[s.save, !state.formData.nickname && s.saveIdle]}
            onClick={bind('NativeButton1:onClick:func2:')}
          />
        </View>
      )}
    </MemberPage>
  ),
});
