/*
 * Shows how many days the desiccant has left, with a button to reset them and a row for the
 * replacement cycle. The row opens a sheet through `pop_show`; a choice in it goes straight to an
 * action, with no save button between. Days and cycle both come from the loaded membership, so
 * they follow whatever the actions write there.
 */
import { BottomSheet, MenuRow, PillButton, SettingsCard } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { cycleOf, cycles, CycleRows } from '../desiccant';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('dryer_status'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <DevicePage title={t('干燥剂')} state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
      {(_, device_member) => {
        // The row and the sheet take the cycle differently: the row needs a key of `cycles` and
        // gets it from `cycleOf`, while `CycleRows` receives `dryer_config` as stored.
        const { dryer_days, dryer_config } = device_member.data;
        // The count can fall below zero, so the test is `<= 0`: 0 and -1 both bring the red number
        // and the warning picture, 1 does not. An unknown count is not taken for an expired one.
        const isOver = typeof dryer_days === 'number' && dryer_days <= 0;
        return (
          <>
            <SettingsCard>
              <View style={s.status}>
                <PivoracImage src="desiccant" style={s.picture} />
                <Text style={s.text}>{t('剩余')}</Text>
                <Text style={[s.days, isOver && s.daysOver]}>{dryer_days}</Text>
                <Text style={s.text}>{t('天', dryer_days)}</Text>
                {isOver && <PivoracImage src="alert" style={s.warning} />}
                <View style={s.gap} />
                <PillButton text={t('重置')} width={64} height={30} onClick={bind('View3:onClick:func2:')} />
              </View>
            </SettingsCard>
            <SettingsCard>
              <MenuRow
                label={t('更换周期')}
                value={t(cycles[cycleOf(device_member)])}
                onClick={bind('View4:onClick:func5:')}
              />
            </SettingsCard>
            <BottomSheet
              visible={state.pop_show}
              title={t('请选择更换周期')}
              onCancel={bind('Modal1:onValueChange:func7:')}
            >
              <CycleRows
                value={dryer_config}
                choose={(cycle) => bind('View14:onClick:func6:', { eventData: cycle })}
              />
            </BottomSheet>
          </>
        );
      }}
    </DevicePage>
  ),
});
