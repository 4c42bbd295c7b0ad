import { MenuRow, PageFrame, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { ScrollView, Text, View } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

/** The maker's name for a page that this app does not have: nothing opens. */
const NO_PAGE = 'rule_nubmer';

const createStyles = (pm: Pm) =>
  pageStyles({
    content: { gap: pm(12), padding: pm(10) },
    hint: { color: colors.caption, fontSize: pm(12) },
    json: {
      padding: pm(8),
      borderWidth: 1,
      borderColor: colors.hairline,
      borderRadius: pm(4),
      backgroundColor: colors.hairline,
    },
    jsonText: { color: colors.text, fontFamily: 'Courier New', fontSize: pm(11) },
  });

export default createPage({
  pageKey: pageKey('device_debug'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('调试页面入口')}>
      <ScrollView contentStyle={s.content}>
        <Text numberOfLines={1} style={s.hint}>
          {t('点击下方入口跳转页面进行调试')}
        </Text>
        <SettingsCard>
          <MenuRow
            icon="bluetooth"
            label={t('调试蓝牙')}
            onClick={bind('View1:onClick:goToHref:', { eventData: 'bt_net_config_debugapp' })}
          />
          <MenuRow
            icon="socket"
            label={t('调试ws')}
            arrow={false}
            onClick={bind('View2:onClick:sendWsMsg:')}
          />
        </SettingsCard>
        <Text style={s.hint}>{t('接收到的ws消息')}</Text>
        <View style={s.json}>
          <Text style={s.jsonText}>{JSON.stringify(state.wsMsg, null, 2)}</Text>
        </View>
        <SettingsCard>
          <MenuRow
            icon="ruler"
            label={t('刻度尺')}
            onClick={bind('View3:onClick:goToHref:', { eventData: NO_PAGE })}
          />
          <MenuRow
            icon="progress"
            label={t('进度条')}
            onClick={bind('View4:onClick:goToHref:', { eventData: NO_PAGE })}
          />
        </SettingsCard>
      </ScrollView>
    </PageFrame>
  ),
});
