import { Avatar, MenuRow, PageFrame, SettingsCard, UploadContainer } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('edit_userinfo'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { member }, s, t, bind }) => (
    <PageFrame title={t('我的资料')}>
      <ScrollView contentStyle={s.content}>
        {member && (
          <SettingsCard>
            <UploadContainer
              provider="default"
              zolappAccept="ActionSheet:Images"
              zolappAllowsEditing
              zolappAllowsEditingAspect={[1, 1]}
              onChange={bind('LumappCloud1:input:saveAvatar:')}
            >
              <MenuRow label={t('头像')} value={<Avatar image={member.data.avatar} size={40} />} />
            </UploadContainer>
            <MenuRow
              label={t('昵称')}
              value={member.data.nickname || t('未设置')}
              onClick={bind('View2:onClick:openNickname:')}
            />
          </SettingsCard>
        )}
      </ScrollView>
    </PageFrame>
  ),
});
