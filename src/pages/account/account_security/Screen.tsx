/*
 * Lists the bound phone number and the password entry of the signed-in member. MemberPage takes
 * the state and the retry handler, and the rows are a function that it is given, which reads the
 * member's data. The number is masked before it is shown.
 */
import { MenuRow, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { maskMobile } from '#/records';
import { createPage } from '#/runtime/createPage';

import { MemberPage } from '../member/MemberPage';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('account_security'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <MemberPage title={t('账号与安全')} state={state} onRetry={bind('OfflineView1:onClick:onShow:')}>
      {({ data }) => (
        <SettingsCard>
          <MenuRow
            label={t('绑定手机')}
            value={maskMobile(data.mobile)}
            placeholder={t('未绑定')}
            onClick={bind('View1:onClick:func7:')}
          />
          <MenuRow label={t('登录密码')} value={t('去修改')} onClick={bind('View2:onClick:func6:')} />
        </SettingsCard>
      )}
    </MemberPage>
  ),
});
