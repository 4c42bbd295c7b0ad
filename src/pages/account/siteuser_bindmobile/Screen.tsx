import { PageFrame, PillButton } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { ScrollView, Text } from '#/kit/elements';
import { maskMobile } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('siteuser_bindmobile'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { member }, s, t, bind }) => (
    <PageFrame title={t('修改手机号')} backgroundColor={colors.card}>
      {member && (
        <ScrollView contentStyle={s.content}>
          <Text style={s.label}>{t('当前绑定手机号')}</Text>
          <Text style={s.mobile}>{maskMobile(member.data.mobile) || t('未绑定')}</Text>
          <Text style={s.warning}>{t('更换手机号码后将无法使用当前手机号登录Kestrino')}</Text>
          <PillButton
            text={t('下一步')}
            width={213}
            height={40}
            style={s.next}
            onClick={bind('View3:onClick:func1:')}
          />
        </ScrollView>
      )}
    </PageFrame>
  ),
});
