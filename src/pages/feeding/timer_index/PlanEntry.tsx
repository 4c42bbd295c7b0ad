import { Tick, ToggleSwitch } from '#/components';
import { NativeButton, PivoracImage, ShadowView, Text, View } from '#/kit/elements';
import { getWeekdays, isOn, type TimerEntry, wholeGrams } from '#/records';

import { entriesOf } from './actions';
import { type Page } from './styles';

interface EntryProps {
  page: Page;
  entry: TimerEntry;
  index: number;
}

/** The entry's place on the line that joins the day's feedings. */
function Timeline({ page: { state, s }, entry: { isOpen }, index }: EntryProps) {
  const isLast = index === entriesOf(state).length - 1;
  const isSwitchedOff = isOpen === 2;
  return (
    <View style={s.timeline}>
      <View style={[s.line, index === 0 && s.noLine]} />
      {(isOn(isOpen) || isSwitchedOff) && (
        <PivoracImage src={isSwitchedOff ? 'plan-entry-off' : 'plan-entry-on'} style={s.mark} />
      )}
      <View style={[s.line, isLast && s.noLine]} />
    </View>
  );
}

function Control({ page: { state, s, t, bind }, entry, index }: EntryProps) {
  const extra = { eventData: index };
  if (state.mode === 'preview') {
    return (
      <ToggleSwitch
        value={isOn(entry.isOpen)}
        bgColor="#E8EDF2"
        activeBgColor="#FFD168"
        style={s.control}
        accessibilityLabel={entry.time}
        onChange={bind('LumappCloud2:input:func2:', extra)}
      />
    );
  }
  return (
    <Tick
      value={entry.is_select}
      size={20}
      style={s.control}
      accessibilityLabel={`${t('选择')} ${entry.time}`}
      onChange={bind('View24:onClick:func6:', extra)}
    />
  );
}

/** A row of the list: called, not rendered as an element, so that unchanged rows are skipped. */
export function planEntry(props: EntryProps) {
  const { page, entry, index } = props;
  const { state, s, t, bind } = page;
  const isEditing = state.mode === 'edit';
  const color = entry.isOpen ? s.text : s.textOff;
  const open = isEditing
    ? bind('View12:onClick:func6:', { eventData: index })
    : bind('View12:onClick:func3:', { eventData: entry });
  return (
    <View style={s.entry}>
      <Timeline {...props} />
      <ShadowView containerStyle={s.shadow}>
        <View style={s.card}>
          <NativeButton
            style={s.facts}
            accessibilityRole={entry.isOpen ? 'button' : 'none'}
            onClick={entry.isOpen ? open : undefined}
          >
            <Text style={[s.time, color]}>{entry.time}</Text>
            <View style={s.details}>
              <Text style={[s.detail, color]}>{`${wholeGrams(entry.weight)}${t('克')}`}</Text>
              <Text style={[s.detail, s.week, color]}>{getWeekdays(entry.week, t)}</Text>
            </View>
          </NativeButton>
          <Control {...props} />
        </View>
      </ShadowView>
    </View>
  );
}
