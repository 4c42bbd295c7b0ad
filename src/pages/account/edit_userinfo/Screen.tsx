import { Avatar, MenuRow, SettingsCard, UploadContainer } from '#/components';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { MemberPage } from '../member/MemberPage';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('edit_userinfo'),
  workflowStoreOptionsFactory,
  render: ({ state, t, bind }) => (
    <MemberPage title={t('我的资料')} state={state} onRetry={bind('OfflineView1:onClick:onShow:')}>
      {({ data }) => (
        <SettingsCard>
          <UploadContainer
            provider="default"
            zolappAccept="ActionSheet:Images"
            zolappAllowsEditing
            zolappAllowsEditingAspect={[1, 1]}
            onChange={bind('LumappCloud1:input:saveAvatar:')}
          >
            <MenuRow label={t('头像')} value={<Avatar image={data.avatar} size={40} />} />
          </UploadContainer>
          <MenuRow
            label={t('昵称')}
            value={data.nickname}
            placeholder={t('未设置')}
            onClick={bind('View2:onClick:openNickname:')}
          />
        </SettingsCard>
      )}
    </MemberPage>
  ),
});
