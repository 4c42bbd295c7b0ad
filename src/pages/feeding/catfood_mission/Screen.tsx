/*
 * Shows the daily pause in feeding with its length, a dial, a switch and the two times, and lets
 * the user change them. Tapping a time opens a wheel sheet that serves both ends, and the state
 * remembers which end it was opened for. The switch and the confirmed times change the page's
 * state alone. The button at the foot is what stores them together.
 */
import { MainButton, SizedToggleSwitch, WheelSheet } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { PivoracImage, ShadowView, Text, View } from '#/kit/elements';
import { isOn, windowLength } from '#/records';
import { createPage } from '#/runtime/createPage';

import { timeRange } from '../wheels';
import { workflowStoreOptionsFactory } from './actions';
import { Clock } from './Clock';
import { createStyles, type Page } from './styles';

/**
 * The keys are also the names of the state's fields and the event data sent on a tap. Thus one
 * word finds the label, the time shown and the field to be changed, and the three must stay the
 * same.
 */
const ends = {
  start_time: { label: '开始', icon: 'pause-start', onClick: 'View5:onClick:func3:' },
  end_time: { label: '结束', icon: 'pause-end', onClick: 'View7:onClick:func3:' },
} as const;

function Time({
  page: { state, s, t, bind },
  end,
  day,
}: {
  page: Page;
  end: keyof typeof ends;
  day: string;
}) {
  // Both ends run the same action; the event data below is what tells them apart.
  const { label, icon, onClick } = ends[end];
  return (
    <View style={s.time} onClick={bind(onClick, { eventData: end })}>
      <View style={s.timeHead}>
        <PivoracImage src={icon} style={s.timeIcon} />
        <Text style={s.timeLabel}>{t(label)}</Text>
      </View>
      <Text style={s.timeValue}>{state[end]}</Text>
      <Text style={s.timeDay}>{t(day)}</Text>
    </View>
  );
}

function Pause(page: Page) {
  const { state, s, t, bind } = page;
  // The fields are renamed to the form in which windows are stored, which both windowLength and
  // the dial take.
  const window = { startTime: state.start_time, endTime: state.end_time };
  // A window that passes midnight ends on the next day: 22:30 to 06:10 lasts 7 hours 40 minutes
  // and its end is marked as tomorrow. The start is marked as today in either case.
  const { hours, minutes, isTomorrow } = windowLength(window);
  // The switch's binding names no action but a path in the state, so a flip is written straight
  // into the page's membership and is not sent until the page is saved.
  return (
    <View style={s.content}>
      <Text style={s.length}>
        {hours}
        <Text style={s.lengthUnit}> {t('小时')} </Text>
        {minutes}
        <Text style={s.lengthUnit}> {t('分钟')}</Text>
      </Text>
      <Text style={s.hint}>{t('自动喂食将关闭，记得及时给爱宠做好猫饭哟~')}</Text>
      <Clock {...window} diameter={220} strokeWidth={20} />
      <View style={s.switchRow}>
        <Text style={s.switchText}>{t('是否开启')}</Text>
        <SizedToggleSwitch
          value={isOn(state.device_member?.data.feed_config.catFoodMode.isOpen)}
          bgColor="#E8EDF2"
          activeBgColor="#FFD355"
          size="scale(1)"
          accessibilityLabel={t('是否开启')}
          onChange={bind('LumappCloud5:input::device_member.data.feed_config.catFoodMode.isOpen')}
        />
      </View>
      <ShadowView offset={[0, 5]} distance={20} startColor="#00000010">
        <View style={s.times}>
          <Time page={page} end="start_time" day="今天" />
          <View style={s.rule} />
          <Time page={page} end="end_time" day={isTomorrow ? '明天' : '今天'} />
        </View>
      </ShadowView>
    </View>
  );
}

export default createPage({
  pageKey: pageKey('catfood_mission'),
  createStyles,
  workflowStoreOptionsFactory,
  // The sheet's title follows the end being changed. Turning the wheels records positions; the
  // time changes on confirming, and cancelling leaves it alone.
  render: (page) => {
    const { state, t, bind } = page;
    return (
      <DevicePage
        title={t('暂停出粮')}
        state={state}
        onRetry={bind('NoDeviceView1:onClick:onShow:')}
        foot={<MainButton text={t('完成')} onClick={bind('View9:onClick:func9:')} />}
      >
        {() => (
          <>
            <Pause {...page} />
            <WheelSheet
              visible={state.timePop}
              title={t(ends[state.current_mode].label)}
              range={timeRange}
              value={state.timeBindValue}
              names={[t('小时'), t('分钟')]}
              onChange={bind('PickerView1:input:func10:')}
              onConfirm={bind('NativeButton1:onClick:func5:')}
              onCancel={bind('NativeButton2:onClick:func6:')}
            />
          </>
        )}
      </DevicePage>
    );
  },
});
