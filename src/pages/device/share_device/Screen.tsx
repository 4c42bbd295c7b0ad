/*
 * Shows one of two views of a shared device, depending on `auth` of the device member. With '1'
 * the user gets the ways to manage shares and to search for a phone number; otherwise the page
 * names the member from whom the device comes. Both entries run the same action and differ in the
 * page slug that they pass along.
 */
import { Avatar, MenuRow, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, Text, View } from '#/kit/elements';
import { memberName } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('share_device'),
  createStyles,
  workflowStoreOptionsFactory,
  // `parentMember` is taken out of the state, and the rest goes to `DevicePage`. For a user
  // without '1' nothing is drawn until it is known. A missing mobile number becomes an empty text
  // before the name is formed, and `created` is cut to its first ten characters, the day in an ISO
  // stamp.
  render: ({ state: { parentMember, ...state }, s, t, bind }) => (
    <DevicePage title={t('共享设备')} state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
      {(_, { data: { auth } }) =>
        auth === '1' ? (
          <>
            <SettingsCard>
              <MenuRow
                icon="sharing"
                label={t('共享管理')}
                onClick={bind('View3:onClick:func3:', { eventData: 'share_setting' })}
              />
            </SettingsCard>
            <SettingsCard>
              <View style={s.search} onClick={bind('View5:onClick:func3:', { eventData: 'share_search' })}>
                <PivoracImage src="search" color={colors.disabled} style={s.searchIcon} />
                <Text style={s.searchText}>{t('搜索手机号码')}</Text>
              </View>
            </SettingsCard>
          </>
        ) : (
          parentMember && (
            <SettingsCard>
              <View style={s.source}>
                <Avatar image={parentMember.avatar} size={44} />
                <View style={s.names}>
                  <Text style={s.name}>
                    {memberName({
                      nickname: parentMember.data.nickname,
                      mobile: parentMember.data.member_uuid__toone?.data.mobile ?? '',
                    })}
                  </Text>
                  <Text style={s.since}>{`${t('共享来源：')}${parentMember.created.slice(0, 10)}`}</Text>
                </View>
              </View>
            </SettingsCard>
          )
        )
      }
    </DevicePage>
  ),
});
