/*
 * Lets the user choose the number of meals a day on a wheel in a sheet, and asks for a plan from
 * the foot. The row shows the confirmed count and the wheel shows bindValue; the two are matched
 * when the sheet opens and when it is confirmed.
 */
import { MainButton, MenuRow, PageFrame, SettingsCard, WheelSheet } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { pickerRange, workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('set_meal'),
  createStyles,
  workflowStoreOptionsFactory,
  // Cancelling only closes the sheet, so a turned wheel leaves the count as it was.
  render: ({ state, s, t, bind }) => (
    <PageFrame
      title={t('设置顿数')}
      foot={<MainButton text={t('生成喂食方案')} onClick={bind('NativeButton1:onClick:func19:')} />}
    >
      <ScrollView contentStyle={s.content}>
        <SettingsCard>
          <MenuRow
            label={t('顿数')}
            value={`${state.count}${t('顿', state.count)}`}
            onClick={bind('View1:onClick:func7:')}
          />
        </SettingsCard>
      </ScrollView>
      <WheelSheet
        visible={state.popUp}
        title={t('设置顿数')}
        range={pickerRange}
        value={state.bindValue}
        onChange={bind('PickerView1:input:func16:')}
        onConfirm={bind('NativeButton2:onClick:func17:')}
        onCancel={bind('NativeButton3:onClick:func8:')}
      />
    </PageFrame>
  ),
});
