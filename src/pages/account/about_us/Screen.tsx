/*
 * Shows the app's version, the newest release and links to terms and introduction. The state from
 * actions.ts decides what is drawn, and each bind string carries the name of the action to run as
 * its third part. Two areas have taps without any visible hint: the logo counts them, and the
 * title and the app name try to open the debug page.
 */
import { MenuRow, OfflineView, PageFrame, SettingsCard } from '#/components';
import { LongWait } from '#/components/LongWait';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, ShadowView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The row of the newest version can be tapped only when is_new_version is true; that flag also
 * brings the badge, the arrow and the second text style. Until a release is found, newest_version
 * is null and the row has no text.
 */
function Menu({ state, s, t, bind }: Page) {
  const { currentVersion, newest_version, is_new_version } = state;
  return (
    <SettingsCard>
      <MenuRow label={t('当前版本')} value={currentVersion} arrow={false} />
      <MenuRow
        label={t('最新版本')}
        badge={is_new_version ? 'NEW' : undefined}
        value={<Text style={[s.newest, is_new_version && s.newer]}>{newest_version}</Text>}
        arrow={is_new_version}
        onClick={is_new_version ? bind('View9:onClick:clickToUpdateVersion:') : undefined}
      />
      <MenuRow label={t('服务协议')} onClick={bind('View14:onClick:openTerms:')} />
      <MenuRow label={t('了解更多')} onClick={bind('View15:onClick:openIntroduction:')} />
    </SettingsCard>
  );
}

export default createPage({
  pageKey: pageKey('about_us'),
  createStyles,
  workflowStoreOptionsFactory,
  // ready has three values: null while the first load runs, false when it found no network, true
  // once there is content. Hence the strict comparisons, as a plain falsy check would mix up the
  // first two.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('版本信息')} onClickTitle={bind('View6:onClick:func6:')}>
        {state.ready === false && <OfflineView onRefresh={bind('OfflineView1:onClick:onShow:')} />}
        {state.ready === null && <LongWait />}
        {state.ready && (
          <ScrollView contentStyle={s.content}>
            <ShadowView>
              <View style={s.logoBox} accessibilityRole="none" onClick={bind('View1:onClick:showQconsole:')}>
                <PivoracImage src="logo" style={s.logo} />
              </View>
            </ShadowView>
            <View style={s.app} accessibilityRole="none" onClick={bind('View3:onClick:func6:')}>
              <Text style={s.name}>Drowsel</Text>
              <Text style={s.version}>{state.currentVersion}</Text>
            </View>
            <Menu {...page} />
            <View style={s.foot}>
              <View accessibilityRole="link" onClick={bind('View13:onClick:clickProvicy:')}>
                <Text style={s.link}>{t('《Drowsel隐私政策》 ')}</Text>
              </View>
            </View>
          </ScrollView>
        )}
      </PageFrame>
    );
  },
});
