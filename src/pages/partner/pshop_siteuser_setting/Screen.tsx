/*
 * Shows the user's own settings, or a sign-in prompt to those who are not signed in. The signed-in
 * branch waits for the loaded record before it draws the profile. Picture and nickname are read
 * from the form in the state and so show unsaved changes, while the phone, agency and role rows
 * come from the loaded record.
 */
import { Avatar, MainButton, MenuRow, PageFrame, SettingsCard, UploadContainer } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { NativeInput, PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { type MemberData } from '#/records';
import { createPage } from '#/runtime/createPage';

import { SignedOut } from '../SignedOut';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The binding names a state path instead of an action. It is the field the Avatar reads, so a new
 * picture can be seen here before it is saved.
 */
const Picture = ({ state, s, t, bind }: Page) => (
  <UploadContainer
    provider="default"
    containerStyle={s.picture}
    progressStyle={s.progress}
    onChange={bind('UploadContainer1:input::formData.avatar')}
  >
    <View>
      <Avatar image={state.formData.avatar} size={80} />
      <PivoracImage src="avatar-badge" style={s.badge} />
    </View>
    <Text style={s.hint}>{t('点击上传头像')}</Text>
  </UploadContainer>
);

/**
 * The member is split off so that the rest can be handed on as the plain page. An agency or role
 * without a name falls back to 无, and confirming the nickname saves just as the button does.
 */
function Profile({ member, ...page }: Page & { member: MemberData }) {
  const { state, s, t, bind } = page;
  return (
    <ScrollView contentStyle={s.content}>
      <Picture {...page} />
      <SettingsCard>
        <MenuRow
          icon="nickname"
          label={t('昵称')}
          arrow={false}
          value={
            <NativeInput
              value={state.formData.nickname}
              maxLength={50}
              accessibilityLabel={t('昵称')}
              placeholder={t('未设置')}
              style={s.nickname}
              onChange={bind('NativeInput1:onChange:func7:')}
              onConfirm={bind('View11:onClick:func4:')}
            />
          }
        />
        <MenuRow
          icon="phone"
          label={t('手机号')}
          value={member.mobile}
          placeholder={t('未绑定')}
          onClick={bind('View7:onClick:func8:')}
        />
        <MenuRow
          icon="agency"
          label={t('服务商')}
          arrow={false}
          value={t(member.service_agency_uuid__toone?.data.name || '无')}
        />
        <MenuRow
          icon="role"
          label={t('角色')}
          arrow={false}
          value={t(member.role_uuid__toone?.data.name || '无')}
        />
      </SettingsCard>
      <MainButton text={t('保存')} style={s.save} onClick={bind('View11:onClick:func4:')} />
      <View style={s.password} onClick={bind('View12:onClick:func5:')}>
        <Text style={s.hint}>{t('修改密码')}</Text>
      </View>
    </ScrollView>
  );
}

export default createPage({
  pageKey: pageKey('pshop_siteuser_setting'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, t, bind } = page;
    // Login is asked first: without it the data is set to null and no load is started, so
    // LoadedView would have nothing to wait for.
    return (
      <PageFrame title={t('个人设置')}>
        {state.isLogin ? (
          <LoadedView state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
            {({ object }) => object && <Profile {...page} member={object.data} />}
          </LoadedView>
        ) : (
          <SignedOut onSignIn={bind('View14:onClick:func6:')} />
        )}
      </PageFrame>
    );
  },
});
