import { useState } from 'react';
import { type TextStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { NativeButton, PivoracImage, Text } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { chinaDay, DAY, momentOf, monthAndDay } from '#/records';
import { useCtrans } from '#/services/translations';

import { BottomSheet } from './BottomSheet';
import { MonthCalendar } from './MonthCalendar';
import { PillButton } from './PillButton';

export interface DayPickerProps {
  /** The day that the page shows, such as `2027-03-07`. */
  value: string;
  /** How much there is to see on each day. Of the last seven days, those with something stand out. */
  counts?: Record<string, unknown> | null;
  /** Told the chosen day, which is never a future one. */
  onChange: (day: string) => unknown;
  /** On a button below the calendar, in place of the arrow that closes it. */
  cancelText?: string;
}

const MARKED_DAYS = 7;

/** Names the day that a page shows; a tap opens the calendar to choose another one. */
export function DayPicker({ value, counts, onChange, cancelText }: DayPickerProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const [isOpen, setOpen] = useState(false);
  const today = chinaDay();
  const firstMarked = chinaDay(momentOf(today) - (MARKED_DAYS - 1) * DAY);

  function markOf(day: string): TextStyle | undefined {
    const hasSomething = Number(counts?.[day]) > 0;
    if (day === value) {
      return {
        color: '#FFFFFF',
        backgroundColor: hasSomething ? colors.amber : colors.text,
        borderRadius: pm(7),
      };
    }
    return hasSomething && day >= firstMarked ? { color: colors.amber } : undefined;
  }
  function choose(day: string) {
    setOpen(false);
    void onChange(day);
  }
  return (
    <>
      <NativeButton
        onClick={() => setOpen(true)}
        style={{ flexDirection: 'row', alignItems: 'center', gap: pm(5), paddingVertical: pm(6) }}
      >
        <PivoracImage src="calendar" style={{ width: pm(16), height: pm(16) }} />
        <Text style={{ color: colors.text, fontSize: pm(13) }}>
          {value === today ? t('今天') : monthAndDay(value, t)}
        </Text>
      </NativeButton>
      <BottomSheet visible={isOpen} onCancel={() => setOpen(false)}>
        <MonthCalendar value={value} lastDay={today} markOf={markOf} onClick={choose} />
        {cancelText ? (
          <PillButton
            look="quiet"
            text={cancelText}
            style={{ margin: pm(13) }}
            onClick={() => setOpen(false)}
          />
        ) : (
          <NativeButton
            accessibilityLabel={t('收起')}
            onClick={() => setOpen(false)}
            style={{ alignItems: 'center', padding: pm(8) }}
          >
            <PivoracImage src="drop-down" color={colors.caption} style={{ width: pm(20), height: pm(20) }} />
          </NativeButton>
        )}
      </BottomSheet>
    </>
  );
}
