import { MenuRow, PageFrame, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView } from '#/kit/elements';
import { maskMobile } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('account_security'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { member }, s, t, bind }) => (
    <PageFrame title={t('账号与安全')}>
      <ScrollView contentStyle={s.content}>
        {member && (
          <SettingsCard>
            <MenuRow
              label={t('绑定手机')}
              value={maskMobile(member.data.mobile) || t('未绑定')}
              onClick={bind('View1:onClick:func7:')}
            />
            <MenuRow label={t('登录密码')} value={t('去修改')} onClick={bind('View2:onClick:func6:')} />
          </SettingsCard>
        )}
      </ScrollView>
    </PageFrame>
  ),
});
