import { MainButton, MenuRow, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { Text } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { MemberPage } from '../member/MemberPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('system_settings'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <MemberPage
      title={t('通用设置')}
      // A row that came in after the others would push one away from under a finger.
      state={{ member: state.config && state.member }}
      onRetry={bind('OfflineView1:onClick:onShow:')}
      foot={
        <MainButton
          text={t('退出登录')}
          look="quiet"
          style={s.signOut}
          onClick={bind('NativeButton2:onClick:func2:')}
        />
      }
    >
      {() => (
        <SettingsCard>
          <MenuRow
            icon="upgrade"
            label={t('版本信息')}
            badge={state.is_new_version ? 'NEW' : undefined}
            value={state.is_new_version && <Text style={s.news}>{t('有新版本可升级')}</Text>}
            onClick={bind('View5:onClick:func4:', { eventData: 'about_us' })}
          />
          <MenuRow
            icon="try-out"
            label={t('虚拟体验')}
            onClick={bind('View14:onClick:func4:', { eventData: 'virtual_switch' })}
          />
          <MenuRow icon="policy" label={t('隐私政策')} onClick={bind('View12:onClick:func8:')} />
          {state.config?.data.ios_approve && (
            <MenuRow
              icon="account-delete"
              label={t('注销账号')}
              onClick={bind('View10:onClick:func4:', { eventData: 'account_delete' })}
            />
          )}
          <MenuRow
            icon="clean"
            label={t('清理缓存')}
            value={`${state.size}${t('KB')}`}
            onClick={bind('View9:onClick:func6:')}
          />
        </SettingsCard>
      )}
    </MemberPage>
  ),
});
