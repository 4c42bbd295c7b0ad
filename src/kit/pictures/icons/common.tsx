/*
 * Names the icons that are not tied to one part of the app, such as arrows, ticks and the close
 * cross, and binds each to its look when the module loads. The shared helper makes all but the
 * round add button, which is built from two nested views and keeps its own colours. The text and
 * accent colours come from the common palette, while a few greys and the button's shadow are
 * written out here.
 */
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Circle from 'lucide-react-native/icons/circle';
import CircleX from 'lucide-react-native/icons/circle-x';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import Search from 'lucide-react-native/icons/search';
import ScanLine from 'lucide-react-native/icons/scan-line';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Plus from 'lucide-react-native/icons/plus';
import Trash from 'lucide-react-native/icons/trash';
import UserRound from 'lucide-react-native/icons/user-round';
import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';

import { colors } from '../../colors';
import { PALE, icon } from '../icon';
import { type PictureDrawing } from '../types';

/** The round yellow button that floats over a list. */
const AddRound: PictureDrawing = () => (
  <View style={styles.floating}>
    <View style={styles.button}>
      <Plus width="100%" height="100%" color={colors.text} />
    </View>
  </View>
);

/**
 * The outer padding keeps the shadow inside the icon's own box. At a width of 100 the button is 66
 * wide, and 19 percent of that on each side leaves about 41 for the plus.
 */
const styles = StyleSheet.create({
  floating: { width: '100%', height: '100%', padding: '17%' },
  button: {
    flex: 1,
    padding: '19%',
    borderRadius: 999,
    backgroundColor: colors.yellow,
    boxShadow: '0 4px 12px #FFD35580',
  },
});

/**
 * The 'back' entry has an inset but no disc, so it is wrapped in a box without background: the
 * arrow shrinks to 90 percent of the width, with a line of 1.5. The fold arrows name the present
 * action by direction, up to close and down to open.
 */
export const commonIcons = {
  add: icon(Plus),
  'add-round': AddRound,
  'avatar-default': icon(UserRound, { color: colors.caption, disc: '#F0F0F0', inset: 24 }),
  back: icon(ChevronLeft, { inset: 5, strokeWidth: 1.5 }),
  calendar: icon(CalendarDays),
  check: icon(Check),
  clear: icon(CircleX, { color: '#FFFFFF', fill: PALE }),
  close: icon(X),
  delete: icon(Trash, { color: colors.red }),
  'drop-down': icon(ChevronDown),
  'fold-close': icon(ChevronUp, { color: colors.caption }),
  'fold-open': icon(ChevronDown, { color: colors.caption }),
  scan: icon(ScanLine),
  search: icon(Search, { color: colors.caption }),
  eye: icon(Eye),
  'eye-off': icon(EyeOff),
  'row-arrow': icon(ChevronRight, { color: colors.caption }),
  'tick-off': icon(Circle, { color: PALE }),
  'tick-on': icon(Check, { disc: colors.yellow, inset: 18 }),
} satisfies Record<string, PictureDrawing>;
