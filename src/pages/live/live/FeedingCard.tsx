/*
 * Draws today's feeding figures, the feed key and the links to the eating log and the pause sheet.
 * FeedingCard reads the shown device and hands rows of label and value to Facts, the second row
 * coming from modeFacts, which picks its figures by feeding mode. Labels travel untranslated and
 * pass through t where they are drawn, while values arrive as finished text. Taps leave through
 * bind, so nothing here changes state.
 */
import { PivoracImage, ShadowView, Text, View } from '#/kit/elements';
import { feedingPlanOf, isOn, isPausedToday } from '#/records';
import { shownDevice } from '#/runtime/devicePage';

import { countOf, nextFeeding, portionOf } from '../feedingSummary';
import { type Page } from './styles';

/**
 * A mode that is not listed yields undefined, and the card then leaves out the whole mode row. The
 * empty icon of unset keeps its name but draws no picture.
 */
const modes: Partial<Record<string, { icon: string; name: string }>> = {
  unset: { icon: '', name: '未设置喂食模式' },
  timer: { icon: 'mode-timer', name: '定时出粮' },
  buffet: { icon: 'mode-buffet', name: '自助餐' },
  manual: { icon: 'mode-manual', name: '手动出粮' },
};

/** In place of a figure that has not come yet. */
const UNKNOWN = '–';

/** What the feeding mode has done today, and what it does next. */
function modeFacts({ state, t }: Page): [label: string, value: string][] {
  const { aggs, config, food_reports } = state;
  const { device, device_member } = shownDevice(state);
  const { feed_config } = device_member.data;
  // Until aggs is there the answer is a dash, since counting then would show a 0 that nobody has
  // measured.
  const count = (...types: Parameters<typeof countOf>[1][]) =>
    aggs ? countOf(food_reports, ...types) : UNKNOWN;
  const times = (number: number | string) => `${number}${t('次')}`;
  // A portion weight that is undefined reads as 0.
  const grams = (weight = 0) => `${weight}${t('克')}`;
  switch (device.data.auto_feed_type) {
    case 'timer': {
      const entries = feed_config.timerMode.data;
      // Tells apart two reasons for having no next feeding: a timer that is on and has a weekday
      // means the plan is being held back, shown as 已暂停, while a plan with nothing to run shows a
      // plain dash.
      const isPlanned = entries.some(({ isOpen, week }) => isOn(isOpen) && week.length);
      // With three timers and one report of type 3 this reads 1/3. Timers that are off count in
      // the total too. An empty plan reads -/- and spares the division sign a zero.
      return [
        ['计划出粮', entries.length ? `${count('3')}/${entries.length}` : '-/-'],
        ['下次', nextFeeding(feedingPlanOf(device, device_member), t) ?? (isPlanned ? t('已暂停') : '-')],
      ];
    }
    case 'buffet':
      return [
        ['自动出粮', times(count('4'))],
        ['每份', grams(feed_config.buffetMode.data.autoOutWeight)],
      ];
    case 'manual':
      // Reports of types 1 and 2 are added together here, and the portion falls back to 10 grams
      // while the config is missing.
      return [
        ['出粮次数', times(count('1', '2'))],
        ['每份', grams(portionOf(config?.data))],
      ];
    default:
      return [];
  }
}

function Facts({ page: { state, s, t }, facts }: { page: Page; facts: [label: string, value: string][] }) {
  const { _isAlive, privacy_state } = shownDevice(state).device.data;
  // Figures are dimmed when the feeder is not alive or its privacy mode is on, but they stay
  // readable. The label serves as key below, so labels within one row must differ.
  const isIdle = !_isAlive || privacy_state === 'on';
  return (
    <View style={s.factRow}>
      {facts.map(([label, value]) => (
        <View key={label} style={s.fact}>
          <Text style={s.factLabel}>{t(label)}</Text>
          <Text style={[s.factValue, isIdle && s.factIdle]}>{value}</Text>
        </View>
      ))}
    </View>
  );
}

/** Today's feeding, and the key that feeds at once. */
export function FeedingCard(page: Page) {
  const { state, s, t, bind } = page;
  const { device } = shownDevice(state);
  // The bowl weight may be missing or negative: missing becomes 0 here, and Math.max below turns
  // -3 into 0. Eaten grams prefer aggs, then _eatWeight, then the dash; because ?? is used, a real
  // 0 is kept.
  const { _isAlive, _eatWeight, auto_feed_type, plate_food_weight = 0 } = device.data;
  const isPaused = isPausedToday(device);
  const mode = modes[auto_feed_type];
  // Either false or a style, and a style list ignores false. It only dims the feed key, whose tap
  // stays bound.
  const idle = !_isAlive && s.idle;
  return (
    <ShadowView>
      <View style={s.feeding}>
        <View style={s.feedingHead}>
          <View style={s.facts}>
            {mode && (
              <View style={s.mode} onClick={bind('View191:onClick:func14:')}>
                {!!mode.icon && <PivoracImage src={mode.icon} style={s.modeIcon} />}
                <Text numberOfLines={1} style={s.modeText}>
                  {t(mode.name)}
                </Text>
                <PivoracImage src="row-arrow" style={s.arrow} />
                {isPaused && <Text style={s.paused}>{t('今日暂停')}</Text>}
              </View>
            )}
            <Facts
              page={page}
              facts={[
                // The home page's list has brought the first one along.
                ['宠物进食', `${state.aggs?.eatWeight ?? _eatWeight ?? UNKNOWN}${t('克')}`],
                ['出粮', `${state.aggs?.foodWeight ?? UNKNOWN}${t('克')}`],
              ]}
            />
            <Facts page={page} facts={modeFacts(page)} />
          </View>
          <View style={s.feed} accessibilityLabel={t('一键出粮')} onClick={bind('View199:onClick:func7:')}>
            <Text style={s.bowl}>{`${t('碗里')}${Math.max(0, plate_food_weight)}${t('克')}`}</Text>
            <PivoracImage src="feed" contentFit="contain" style={[s.feedIcon, idle]} />
            <Text style={[s.feedText, idle]}>{t('一键出粮')}</Text>
          </View>
        </View>
        <View style={s.links}>
          <View style={s.link} onClick={bind('View38:onClick:func8:')}>
            <PivoracImage src="eating-log" style={s.linkIcon} />
            <Text style={s.linkText}>{t('进食记录')}</Text>
          </View>
          <View style={s.link} onClick={bind('View39:onClick:func24:')}>
            <PivoracImage src="pause-plan" style={s.linkIcon} />
            <Text style={[s.linkText, isPaused && s.resume]}>{t(isPaused ? '恢复出粮' : '暂停出粮')}</Text>
          </View>
        </View>
      </View>
    </ShadowView>
  );
}
