import { EmptyView, MainButton, OfflineView, PageFrame, SettingsCard } from '#/components';
import { LongWait } from '#/components/LongWait';
import { pageKey } from '#/config/pages';
import { ScrollView, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('version_update'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { newest_version, isLoaded }, s, t, bind }) => (
    <PageFrame title={t('版本更新')}>
      {newest_version === undefined && <OfflineView onRefresh={bind('OfflineView1:onClick:onShow:')} />}
      {newest_version === null && (isLoaded ? <EmptyView text={t('目前是最新版本')} /> : <LongWait />)}
      {newest_version && (
        <ScrollView showScrollbar contentStyle={s.content}>
          <SettingsCard>
            <View style={s.notes}>
              <Text style={s.heading}>
                {t('Kestrino', 'version')}
                {newest_version.data.code}
                {t('更新内容')}
              </Text>
              <Text style={s.text}>{t(newest_version.data.summary)}</Text>
            </View>
          </SettingsCard>
          <MainButton text={t('更新')} style={s.update} onClick={bind('NativeButton1:onClick:func5:')} />
        </ScrollView>
      )}
    </PageFrame>
  ),
});
