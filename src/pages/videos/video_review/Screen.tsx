/*
 * Draws the upright page of recordings: the picture with its tools stays on top, while the month,
 * the days and the timeline scroll beneath it. A tap on a day loads its recordings into the state,
 * the timeline receives them, and its coming to rest picks the one that `Picture` plays. The
 * actions, the styles and the picture come from the `review` folder; the days and the mode sheet
 * are built here.
 */
import { BottomSheet, PageFrame, PillButton } from '#/components';
import { RecordingTimeline } from '#/components/RecordingTimeline';
import { pageKey } from '#/config/pages';
import { NativeButton, PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { chinaDay, DAY, weekdayOf, WEEKDAYS } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from '../review/actions';
import { Picture, Rates } from '../review/Picture';
import { createStyles, type Page } from '../review/styles';

/**
 * Looked up by month less one: '2027-03-07' gives '03', then 3, then index 2, which is 三.
 */
const numerals = ['一', '二', '三', '四', '五', '六', '七', '八', '九', '十', '十一', '十二'];
/**
 * The keys are the values of `recordMode`, so a new mode needs its text here and a row in the
 * sheet.
 */
const modes = { move: '仅录制移动', all: '录制全部' } as const;
/** On either side of today. */
const DAYS = 6;

function Days({ state, s, t, bind }: Page) {
  const today = chinaDay();
  // Thirteen days: index 0 is six days ago, index 6 is today and index 12 is six days ahead.
  const days = Array.from({ length: 2 * DAYS + 1 }, (_, index) =>
    chinaDay(Date.now() + (index - DAYS) * DAY),
  );
  // `weekdayOf` counts from 1, hence the step back by one. The text loses its 周 to stay short, and
  // `slice(8)` leaves the day of the month, '07' of '2027-03-07'. Days after today are pale but
  // can still be tapped; the action then answers with a notice and changes nothing.
  return (
    <ScrollView scrollX style={s.days}>
      {days.map((day) => {
        // A day that came with the query may lie outside this row, and then none is marked.
        const isChosen = day === state.day;
        return (
          <NativeButton
            key={day}
            style={s.day}
            accessibilityState={{ selected: isChosen }}
            onClick={bind('View20:onClick:func5:', { eventData: day })}
          >
            <Text style={s.weekday}>{t(WEEKDAYS[weekdayOf(day) - 1]!).replace('周', '')}</Text>
            <View style={[s.date, isChosen && s.chosenDate]}>
              <Text style={[s.dateText, day > today && s.futureText, isChosen && s.chosenText]}>
                {day.slice(8)}
              </Text>
            </View>
          </NativeButton>
        );
      })}
    </ScrollView>
  );
}

function ModeSheet({ state, s, t, bind }: Page) {
  // For leaving without a choice. The two mode rows do not need it, because func4 closes the sheet
  // together with setting the mode.
  const toggle = bind('View30:onClick:func2:');
  return (
    <BottomSheet visible={state.showSelect} onCancel={toggle}>
      <NativeButton style={s.sheetRow} onClick={bind('View31:onClick:func4:', { eventData: 'move' })}>
        <Text style={s.sheetText}>{t(modes.move)}</Text>
      </NativeButton>
      <NativeButton
        style={[s.sheetRow, s.sheetLine]}
        onClick={bind('View31:onClick:func4:', { eventData: 'all' })}
      >
        <Text style={s.sheetText}>{t(modes.all)}</Text>
      </NativeButton>
      <PillButton look="quiet" text={t('取消')} style={s.cancel} onClick={toggle} />
    </BottomSheet>
  );
}

export default createPage({
  pageKey: pageKey('video_review'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    // The button for full screen gives way to the open column of rates, which covers the same
    // right edge. `Rates` comes last in the picture's box so that it lies above the rest. A null
    // `minute` is handed on as undefined, which leaves the timeline without a given start.
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('云回放')}>
        <View style={s.picture}>
          <Picture {...page} />
          {state.showTool && !state.ratePop && (
            <NativeButton
              style={s.fullScreen}
              accessibilityLabel={t('全屏')}
              onClick={bind('Image2:onClick:func15:')}
            >
              <PivoracImage src="full-screen" color="#FFFFFF" style={s.fullScreenIcon} />
            </NativeButton>
          )}
          <Rates {...page} />
        </View>
        <ScrollView>
          <View style={s.row}>
            <Text style={s.month}>{t(`${numerals[Number(state.day.slice(5, 7)) - 1]!}月`)}</Text>
            <NativeButton style={s.mode} onClick={bind('View10:onClick:func2:')}>
              <PivoracImage src="record" style={s.modeIcon} />
              <Text style={s.modeText}>{t(modes[state.recordMode])}</Text>
            </NativeButton>
          </View>
          <Days {...page} />
          <RecordingTimeline
            day={state.day}
            recordings={state.videos}
            start={state.minute ?? undefined}
            onRest={bind('ScrollView1:onScroll:func9:')}
          />
        </ScrollView>
        <ModeSheet {...page} />
      </PageFrame>
    );
  },
});
