/*
 * Shows the counts of active, inactive and formerly active devices from the loaded summary, and
 * below them the date one DAY before now as the day the figures reach up to. The rows are built
 * from a plain object whose keys are the labels, in the order they are written.
 */
import { MenuRow, PageFrame, SettingsCard } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { ScrollView, Text } from '#/kit/elements';
import { chinaDay, DAY } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('pshop_active_summary'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <PageFrame title={t('设备激活情况')}>
      <LoadedView state={state} onRetry={bind('View1:onClick:onShow:')}>
        {({ summary }) => {
          const { contract_active_quantity: active, history_active_quantity } = summary ?? {};
          // The total less the unconfirmed ones: 100 devices with 8 unconfirmed give 92. Without a
          // summary this is NaN, as Number(undefined) is.
          const sent = Number(summary?.device_quantity) - (summary?.unconfirmed_quantity ?? 0);
          // With 92 sent and 60 active, 未激活 is 32. The subtraction binds tighter than ||, so a NaN
          // from missing figures ends as 0 and is not printed.
          const counts = {
            已激活: active ?? 0,
            未激活: sent - Number(active) || 0,
            历史已激活: history_active_quantity ?? 0,
          };
          return (
            <ScrollView style={s.body} contentStyle={s.content}>
              <SettingsCard>
                {Object.entries(counts).map(([label, count]) => (
                  <MenuRow key={label} label={t(label)} value={`${count} ${t('台', count)}`} arrow={false} />
                ))}
              </SettingsCard>
              <Text style={s.date}>{`${t('数据截至日期：')}${chinaDay(Date.now() - DAY)}`}</Text>
            </ScrollView>
          );
        }}
      </LoadedView>
    </PageFrame>
  ),
});
