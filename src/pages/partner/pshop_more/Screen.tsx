/*
 * Shows the agency's profit figures and leads to the logs of two of them. `figures` drives the
 * card: a tuple pairs an amount with a count and names the fields to read from `state.agg.data`,
 * so a further line takes just a further tuple. `OfficeBody` wraps the content and gets the
 * actions for signing in and refreshing. Both menu rows run `func8` and differ in `eventData`,
 * which becomes the log's type.
 */
import { MenuRow, PageFrame, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView, Text, View } from '#/kit/elements';
import { priceformat } from '#/kit/formatters';
import { createPage } from '#/runtime/createPage';

import { OfficeBody } from '../OfficeBody';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

/** The last of each stands for a count that the agency's row lacks. */
const figures = [
  ['硬件激活分润：', 'device_get_money', '激活设备数：', 'device_active_count', '台', ''],
  ['会员开通分润：', 'vip_get_money', '会员数：', 'total_vip_count', '个', 0],
  ['电商消费分润：', 'eb_get_money', '订单数：', 'eb_order_count', '单', 0],
] as const;

export default createPage({
  pageKey: pageKey('pshop_more'),
  createStyles,
  workflowStoreOptionsFactory,
  // A null `agg` shows a dash for both figures, while an undefined one leaves the count blank. In
  // a loaded row a missing count falls back to the tuple's last entry, blank for devices and 0 for
  // members and orders; `??` lets a real 0 through.
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('更多数据')}>
      <OfficeBody
        state={state}
        onSignIn={bind('View36:onClick:func6:')}
        onRefresh={bind('View45:onClick:onShow:')}
      >
        <ScrollView contentStyle={s.content}>
          <View style={s.card}>
            <Text style={s.heading}>{t('数据概要')}</Text>
            {figures.map(([earned, money, counted, count, unit, none]) => (
              <View key={money} style={s.line}>
                <View style={s.earned}>
                  <Text style={s.label}>{t(earned)}</Text>
                  <Text style={s.value}>
                    {state.agg === null ? '–' : priceformat(state.agg?.data[money], 'cnyint')}
                  </Text>
                </View>
                <View style={s.counted}>
                  <Text style={s.label}>{t(counted)}</Text>
                  <Text style={s.value}>
                    {state.agg === null ? '–' : state.agg && (state.agg.data[count] ?? none)}
                    <Text style={s.unit}> {t(unit, state.agg?.data[count])}</Text>
                  </Text>
                </View>
              </View>
            ))}
          </View>
          <SettingsCard>
            <MenuRow
              label={t('硬件激活明细')}
              onClick={bind('View12:onClick:func8:', { eventData: 'device' })}
            />
            <MenuRow
              label={t('会员创建明细')}
              onClick={bind('View13:onClick:func8:', { eventData: 'vip' })}
            />
          </SettingsCard>
        </ScrollView>
      </OfficeBody>
    </PageFrame>
  ),
});
