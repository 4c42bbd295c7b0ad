import { useEffect, useState } from 'react';
import { type StyleProp, type TextStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { NativeButton, PivoracImage, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { columnWidth } from '#/kit/styles';
import { daysOf, monthAndDay, monthsLater, weekdayOf, WEEKDAYS } from '#/records';
import { useCtrans } from '#/services/translations';

export interface MonthCalendarProps {
  /** The chosen day; its month is shown first. */
  value: string;
  /** Later days can't be chosen, nor later months turned to. */
  lastDay: string;
  /** How a day's number looks, where it differs from the others. */
  markOf: (day: string) => StyleProp<TextStyle>;
  /** What stands small under a day's number, line by line. */
  textOf?: (day: string) => readonly string[];
  /** The month's number stands large behind its days. */
  showBg?: boolean;
  /** Design units. */
  cellHeight?: number;
  /** Earlier months can be turned to. */
  allowPre?: boolean;
  /** Told the first and the last day of the month that shows, as server times, at first and after each change. */
  panelChange?: (month: { firstDay: string; lastDay: string }) => unknown;
  onClick: (day: string) => unknown;
}

const sundayFirst = [WEEKDAYS.at(-1)!, ...WEEKDAYS.slice(0, -1)];
const CELL_WIDTH = columnWidth(7);

/** One month, Sunday first. The days before it in its first week are paler, and can be chosen too. */
export function MonthCalendar({
  value,
  lastDay,
  markOf,
  textOf,
  showBg = false,
  cellHeight = 42,
  allowPre = true,
  panelChange,
  onClick,
}: MonthCalendarProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const [month, setMonth] = useState(value.slice(0, 7));
  const days = daysOf(month);
  const daysBefore = daysOf(monthsLater(month, -1));
  useEffect(() => {
    void panelChange?.({ firstDay: `${days[0]}T00:00:00.000`, lastDay: `${days.at(-1)}T00:00:00.000` });
  }, [month]); // eslint-disable-line react-hooks/exhaustive-deps
  const cells = [...daysBefore.slice(daysBefore.length - (weekdayOf(days[0]!) % 7)), ...days];

  const arrow = (picture: string, label: string, count: number, isOpen: boolean) => (
    <NativeButton
      accessibilityLabel={t(label)}
      accessibilityState={{ disabled: !isOpen }}
      onClick={() => isOpen && setMonth(monthsLater(month, count))}
      style={{ padding: pm(10) }}
    >
      <PivoracImage
        src={picture}
        color={isOpen ? colors.text : colors.pale}
        style={{ width: pm(17), height: pm(17) }}
      />
    </NativeButton>
  );
  return (
    <View style={{ width: pm(300), alignSelf: 'center' }}>
      <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' }}>
        {arrow('back', '上个月', -1, allowPre)}
        <Text style={{ color: colors.text, fontSize: pm(16) }}>{month.replace(/-0?/, '/')}</Text>
        {arrow('row-arrow', '下个月', 1, month < lastDay.slice(0, 7))}
      </View>
      <View style={{ flexDirection: 'row' }}>
        {sundayFirst.map((name) => (
          <Text
            key={name}
            style={{ width: CELL_WIDTH, color: '#8B8B8B', fontSize: pm(12), textAlign: 'center' }}
          >
            {t(name).replace('周', '')}
          </Text>
        ))}
      </View>
      <View
        style={{
          flexDirection: 'row',
          flexWrap: 'wrap',
          alignContent: 'flex-start',
          height: pm(6 * cellHeight),
        }}
      >
        {showBg && (
          <Text
            style={{
              position: 'absolute',
              alignSelf: 'center',
              width: '100%',
              color: colors.page,
              fontSize: pm(180),
              textAlign: 'center',
            }}
          >
            {Number(month.slice(5))}
          </Text>
        )}
        {cells.map((day) => (
          <NativeButton
            key={day}
            accessibilityLabel={monthAndDay(day, t)}
            accessibilityState={{ selected: day === value, disabled: day > lastDay }}
            onClick={() => day <= lastDay && onClick(day)}
            style={{ width: CELL_WIDTH, height: pm(cellHeight), paddingTop: pm(6), alignItems: 'center' }}
          >
            <Text
              style={[
                {
                  width: pm(30),
                  color: colors.text,
                  fontSize: pm(12),
                  lineHeight: pm(30),
                  textAlign: 'center',
                },
                day < month ? { color: colors.disabled } : markOf(day),
                day > lastDay && { color: colors.pale },
              ]}
            >
              {Number(day.slice(8))}
            </Text>
            {textOf && day >= month && (
              <Text
                style={{
                  color: colors.secondary,
                  fontSize: pm(9),
                  lineHeight: pm(11),
                  textAlign: 'center',
                }}
              >
                {textOf(day).join('\n')}
              </Text>
            )}
          </NativeButton>
        ))}
      </View>
    </View>
  );
}
MonthCalendar.displayName = 'Pivorac274506';
