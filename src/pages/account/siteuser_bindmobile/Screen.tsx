import { PillButton } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { maskMobile } from '#/records';
import { createPage } from '#/runtime/createPage';

import { MemberPage } from '../member/MemberPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('siteuser_bindmobile'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <MemberPage
      title={t('修改手机号')}
      backgroundColor={colors.card}
      state={state}
      onRetry={bind('OfflineView1:onClick:onShow:')}
    >
      {({ data }) => (
        <View style={s.content}>
          <Text style={s.label}>{t('当前绑定手机号')}</Text>
          <Text style={s.mobile}>{maskMobile(data.mobile) || t('未绑定')}</Text>
          <Text style={s.warning}>{t('更换手机号码后将无法使用当前手机号登录Kestrino')}</Text>
          <PillButton
            text={t('下一步')}
            width={213}
            height={40}
            style={s.next}
            onClick={bind('View3:onClick:func1:')}
          />
        </View>
      )}
    </MemberPage>
  ),
});
