import { FieldLine, PageFrame, PillButton } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { ScrollView, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('edit_usernickname'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { member, formData }, s, t, bind }) => (
    <PageFrame title={t('昵称')} backgroundColor={colors.card}>
      {member && (
        <ScrollView contentStyle={s.content}>
          <View style={s.field}>
            <FieldLine
              value={formData.nickname}
              isActive
              accessibilityLabel={t('昵称')}
              onChange={bind('LumappCloud3:input:func1:')}
              onConfirm={bind('LumappCloud3:onComfirm:func2:')}
              onClear={formData.nickname ? bind('View2:onClick:func3:') : undefined}
            />
          </View>
          <PillButton
            text={t('保存')}
            width={270}
            style={[s.save, !formData.nickname && s.saveIdle]}
            onClick={bind('NativeButton1:onClick:func2:')}
          />
        </ScrollView>
      )}
    </PageFrame>
  ),
});
