/*
 * Shows the meals proposed for a feeder, and lets the user delete some of them or apply the plan.
 * The rows come from state.items; in edit mode they gain a tick, and the bar button changes from
 * entering that mode to deleting what is marked. A retry from DeviceView runs onShow again, which
 * keeps a proposal that is already there.
 */
import { BarText, MainButton, MenuRow, PageFrame, SettingsCard, Tick } from '#/components';
import { DeviceView } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { ScrollView, Text, View } from '#/kit/elements';
import { getWeekdays, wholeGrams } from '#/records';
import { createPage, type ViewOf } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

/**
 * Keys need distinct times: built plans move on by at least floor(840 / count) minutes, which is
 * 28 for 30 meals. Each tick sends its row's index, so the rows must be drawn in the order of
 * items, with none left out.
 */
const Plan = ({ state, s, t, bind }: ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>) => (
  <SettingsCard>
    {state.items.map(({ time, weight, week, is_select }, index) => (
      <MenuRow
        key={time}
        label={time}
        hint={getWeekdays(week, t)}
        arrow={false}
        value={
          <View style={s.end}>
            <Text style={s.grams}>{`${wholeGrams(weight)}${t('克')}`}</Text>
            {state.mode === 'edit' && (
              <Tick
                value={is_select}
                style={s.tick}
                accessibilityLabel={`${t('选择')} ${time}`}
                onChange={bind('View24:onClick:func6:', { eventData: index })}
              />
            )}
          </View>
        }
      />
    ))}
  </SettingsCard>
);

export default createPage({
  pageKey: pageKey('smart_feed'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    const isEditing = state.mode === 'edit';
    // Applying writes the items to the device, so both must be there before the foot and the bar
    // button appear.
    const hasPlan = Boolean(state.device_member && state.ready);
    // The list also waits for ready, so the usual plan that items starts with is not shown before
    // the stored habit has been read.
    return (
      <PageFrame
        title={t('智能喂食方案')}
        foot={
          hasPlan && <MainButton text={t('应用喂食方案')} onClick={bind('NativeButton1:onClick:func10:')} />
        }
        right={
          hasPlan && (
            <BarText
              text={t(isEditing ? '删除' : '编辑')}
              color={isEditing ? colors.red : undefined}
              onClick={bind(isEditing ? 'View40:onClick:func7:' : 'View22:onClick:func5:')}
            />
          )
        }
      >
        <DeviceView state={state} onRetry={bind('NoDeviceView1:onClick:onShow:')}>
          {() =>
            state.ready && (
              <>
                <Text style={s.heading}>{t('喂食明细')}</Text>
                <ScrollView style={s.plan} contentStyle={s.content}>
                  <Plan {...page} />
                </ScrollView>
              </>
            )
          }
        </DeviceView>
      </PageFrame>
    );
  },
});
