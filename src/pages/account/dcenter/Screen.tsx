/*
 * Draws the user's own page: a profile on top and a menu below, or the offline view when
 * netConnectFlag is false. Menu rows and the avatar all run func9 and hand it the page to open as
 * eventData, so the sign-in check sits in that one action. Pulling down reloads just the member,
 * while the offline view's button repeats the whole load.
 */
import { Avatar, MenuRow, OfflineView, PageFrame, SettingsCard, StatusBarSpacer } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { memberName } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * page serves as the event data and as the React key, so no two rows may share one. The const
 * assertion keeps the literal strings, which lets the types check them as page names.
 */
const rows = [
  { icon: 'film', label: '录像下载', page: 'camera_video_list', onClick: 'View33:onClick:func9:' },
  { icon: 'calendar', label: '备忘录', page: 'memorandum_list', onClick: 'View34:onClick:func9:' },
  { icon: 'vip', label: '会员购买', page: 'vipproduct', onClick: 'View35:onClick:func9:' },
  { icon: 'help', label: '帮助与反馈', page: 'feedback', onClick: 'View29:onClick:func9:' },
  { icon: 'security', label: '帐号与安全', page: 'account_security', onClick: 'View28:onClick:func9:' },
  { icon: 'settings', label: '通用设置', page: 'system_settings', onClick: 'View19:onClick:func9:' },
] as const;

function Profile({ state: { ready, member }, s, t, bind }: Page) {
  // An empty box until it is known whether somebody is signed in; otherwise a member would briefly
  // see the sign-in link.
  if (!ready) return <View style={s.profile} />;
  // Ready without a member also covers a refused profile, so the user can sign in again from here.
  if (!member) {
    return (
      <View style={s.profile}>
        <Avatar size={50} />
        <View>
          <Text style={s.name}>{t('未登录')}</Text>
          <View style={s.signIn} onClick={bind('View22:onClick:func8:')}>
            <Text style={s.signInText}>{t('前往登录')}</Text>
            <PivoracImage src="row-arrow" style={s.arrow} />
          </View>
        </View>
      </View>
    );
  }
  return (
    <View style={s.profile}>
      <View
        accessibilityLabel={t('我的资料')}
        onClick={bind('View30:onClick:func9:', { eventData: 'edit_userinfo' })}
      >
        <Avatar image={member.data.avatar} size={50} />
      </View>
      <Text numberOfLines={1} style={s.name}>
        {memberName(member.data)}
      </Text>
    </View>
  );
}

export default createPage({
  pageKey: pageKey('dcenter'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    // netConnectFlag starts as true, so the menu is there during the first load. The partner row
    // needs a member with a non-empty service_agency_uuid; the double negation turns a missing or
    // empty one into false, which React doesn't draw.
    const { state, s, t, bind } = page;
    return (
      <PageFrame>
        {state.netConnectFlag ? (
          <ScrollView
            refresherEnabled
            refresherBackground="#f8f8f8"
            onRefresherRefresh={bind('ScrollView1:onRefresherRefresh:func1:')}
            contentStyle={s.content}
          >
            <StatusBarSpacer />
            <Profile {...page} />
            {!!state.member?.data.service_agency_uuid && (
              <SettingsCard>
                <MenuRow
                  icon="partner-shop"
                  label={t('分销个人中心')}
                  onClick={bind('View27:onClick:func9:', { eventData: 'pshop_center' })}
                />
              </SettingsCard>
            )}
            {rows.map(({ icon, label, page: eventData, onClick }) => (
              <SettingsCard key={eventData}>
                <MenuRow icon={icon} label={t(label)} onClick={bind(onClick, { eventData })} />
              </SettingsCard>
            ))}
          </ScrollView>
        ) : (
          <OfflineView onRefresh={bind('View37:onClick:netOkToLoadData:')} />
        )}
      </PageFrame>
    );
  },
});
