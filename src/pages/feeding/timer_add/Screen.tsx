import { BottomSheet, MainButton, MenuRow, SettingsCard, WheelSheet } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { getWeekdays, WHOLE_WEEKDAYS, wholeGrams } from '#/records';
import { createPage } from '#/runtime/createPage';

import { timeRange } from '../wheels';
import { isComplete, weightRange, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

function Form({ state: { formData }, s, t, bind }: Page) {
  const { time, weight, week, audioName } = formData;
  return (
    <>
      <SettingsCard>
        <MenuRow
          label={t('喂食时间')}
          value={time}
          placeholder={t('选择时间')}
          onClick={bind('View7:onClick:func3:')}
        />
        <MenuRow
          label={t('克数')}
          value={weight > 0 && `${wholeGrams(weight)}${t('克')}`}
          placeholder={t('选择克数')}
          onClick={bind('View8:onClick:func7:')}
        />
        <MenuRow
          label={t('重复')}
          value={getWeekdays(week, t)}
          placeholder={t('选择星期')}
          onClick={bind('View9:onClick:func12:')}
        />
        <MenuRow label={t('声音设置')} value={t(audioName ?? '')} />
      </SettingsCard>
      <MainButton
        text={t('完成')}
        look={isComplete(formData) ? 'strong' : 'pale'}
        style={s.done}
        onClick={bind('View5:onClick:func14:')}
      />
    </>
  );
}

const Sheets = ({ state, s, t, bind }: Page) => (
  <>
    <WheelSheet
      visible={state.timePop}
      title={t('喂食时间')}
      range={timeRange}
      names={[t('小时'), t('分钟')]}
      value={state.timeBindValue}
      onChange={bind('PickerView1:input:func16:')}
      onConfirm={bind('NativeButton2:onClick:func5:')}
      onCancel={bind('NativeButton3:onClick:func6:')}
    />
    <WheelSheet
      visible={state.weightPop}
      title={t('克数')}
      range={weightRange(state)}
      value={state.weightBindValue}
      onChange={bind('PickerView2:input:func19:')}
      onConfirm={bind('NativeButton4:onClick:func10:')}
      onCancel={bind('NativeButton5:onClick:func8:')}
    />
    <BottomSheet
      visible={state.weekPop}
      title={t('重复')}
      onConfirm={bind('NativeButton6:onClick:func13:', { eventData: 'save' })}
      onCancel={bind('View30:onClick:func13:', { eventData: 'cancel' })}
    >
      {WHOLE_WEEKDAYS.map((day, index) => {
        const isChosen = state.formData.week.includes(index + 1);
        return (
          <View
            key={day}
            style={[s.day, isChosen && s.dayChosen]}
            accessibilityRole="checkbox"
            accessibilityState={{ checked: isChosen }}
            onClick={bind('View25:onClick:func11:', { eventData: index })}
          >
            <Text style={s.dayText}>{t(day)}</Text>
            <View style={s.dayMark}>
              {isChosen ? <PivoracImage src="check" style={s.dayTick} /> : <View style={s.dayDot} />}
            </View>
          </View>
        );
      })}
    </BottomSheet>
  </>
);

export default createPage({
  pageKey: pageKey('timer_add'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => (
    <DevicePage
      title={page.t(page.state.title)}
      state={page.state}
      onRetry={page.bind('NoDeviceView1:onClick:onShow:')}
    >
      {() => (
        <>
          <Form {...page} />
          <Sheets {...page} />
        </>
      )}
    </DevicePage>
  ),
});
