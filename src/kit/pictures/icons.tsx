/*
 * Builds a table of named icon drawings, most of them from Lucide icons passed through one helper.
 * The helper fixes colour, fill, disc and margin when the table is created, and returns a
 * component that scales to its container and accepts another colour at render. The round add
 * button is put together by hand instead, and keeps its own colours whatever the caller passes.
 * Order matters here: the table calls the helper while the module loads, and the helper reads the
 * style sheet for icons with a disc or margin, so the styles must be defined before the table.
 */
import { type LucideIcon } from 'lucide-react-native';
import AlarmClock from 'lucide-react-native/icons/alarm-clock';
import Check from 'lucide-react-native/icons/check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Circle from 'lucide-react-native/icons/circle';
import CircleDot from 'lucide-react-native/icons/circle-dot';
import CirclePause from 'lucide-react-native/icons/circle-pause';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import CircleX from 'lucide-react-native/icons/circle-x';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Film from 'lucide-react-native/icons/film';
import Hand from 'lucide-react-native/icons/hand';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Pencil from 'lucide-react-native/icons/pencil';
import Plus from 'lucide-react-native/icons/plus';
import Repeat from 'lucide-react-native/icons/repeat';
import Settings from 'lucide-react-native/icons/settings';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Soup from 'lucide-react-native/icons/soup';
import Trash from 'lucide-react-native/icons/trash';
import TriangleExclamationPoint from 'lucide-react-native/icons/triangle-exclamation-point';
import UserRound from 'lucide-react-native/icons/user-round';
import Weight from 'lucide-react-native/icons/weight';
import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';

import { type PictureDrawing } from './types';

/**
 * Colour of an icon whose entry names none, and of the plus in the round button.
 */
const DARK = '#181818';
const GREY = '#999999';
const PALE = '#CCCCCC';
/**
 * The button's shadow repeats this value with an alpha of 80 added, as a literal, so a change here
 * has to be made there too.
 */
const YELLOW = '#FFD355';
const AMBER = '#FFBA69';
const RED = '#FF6D6D';
const CREAM = '#FFF1C6';

interface Look {
  color?: string;
  fill?: string;
  /** Colour of a disc behind the icon. */
  disc?: string;
  /** Part of the width that stays free on each side, in percent. */
  inset?: number;
}

function icon(Icon: LucideIcon, look: Look = {}): PictureDrawing {
  // The margin depends on the disc, which is why disc comes first. A disc without inset gets 22
  // percent on each side and an icon 56 percent wide; without a disc the icon runs to the edges.
  const { color = DARK, fill = 'none', disc, inset = disc ? 22 : 0 } = look;
  // A colour given at render wins over the one from the table; null or undefined falls back to it.
  const Plain: PictureDrawing = ({ color: own }) => (
    <Icon width="100%" height="100%" color={own ?? color} fill={fill} />
  );
  // Saves a wrapping view for the icons that have nothing to put around them.
  if (!inset && !disc) return Plain;
  // Made once for each icon and shared by its renders. The const assertion keeps the type a
  // percentage string, as the style type demands, rather than any string.
  const box = [styles.box, { padding: `${inset}%` as const, backgroundColor: disc }];
  // Props are handed on, so a colour from the caller also reaches an icon that sits on a disc.
  return (props) => (
    <View style={box}>
      <Plain {...props} />
    </View>
  );
}

/** The round yellow button that floats over a list. */
const AddRound: PictureDrawing = () => (
  <View style={styles.floating}>
    <View style={styles.button}>
      <Plus width="100%" height="100%" color={DARK} />
    </View>
  </View>
);

/**
 * The radius is larger than half of any usual icon size, so a square box becomes a circle. The
 * outer padding of the floating button leaves room for its shadow: in a box 100 wide the button
 * gets 100 - 2 * 17 = 66, and its own 19 percent, taken from those 66, leaves about 41 for the
 * plus.
 */
const styles = StyleSheet.create({
  box: { width: '100%', height: '100%', borderRadius: 999 },
  floating: { width: '100%', height: '100%', padding: '17%' },
  button: {
    flex: 1,
    padding: '19%',
    borderRadius: 999,
    backgroundColor: YELLOW,
    boxShadow: '0 4px 12px #FFD35580',
  },
});

/**
 * Names ending in "-small" show the same icon as their longer partners, without the cream disc.
 * Two entries set their own margin instead of 22: 'avatar-default' with 24 leaves 52 percent for
 * the figure, 'tick-on' with 18 leaves 64 for the tick.
 */
export const icons = {
  'add-device': icon(CirclePlus),
  'add-round': AddRound,
  alert: icon(TriangleExclamationPoint, { color: AMBER }),
  'avatar-default': icon(UserRound, { color: GREY, disc: '#F0F0F0', inset: 24 }),
  back: icon(ChevronLeft),
  check: icon(Check),
  clear: icon(CircleX, { color: '#FFFFFF', fill: PALE }),
  close: icon(X),
  delete: icon(Trash, { color: RED }),
  'drop-down': icon(ChevronDown),
  eye: icon(Eye),
  'eye-off': icon(EyeOff),
  'feed-count': icon(Repeat),
  'feed-weight': icon(Weight),
  film: icon(Film),
  help: icon(MessageCircleQuestionMark),
  'login-other': icon(Ellipsis, { color: PALE, disc: '#F8F8F8' }),
  'login-wechat': icon(MessageCircle, { color: '#FFFFFF', disc: '#07C160' }),
  message: icon(MessageSquareText),
  'mode-buffet': icon(Soup, { disc: CREAM }),
  'mode-buffet-small': icon(Soup),
  'mode-manual': icon(Hand, { disc: CREAM }),
  'mode-manual-small': icon(Hand),
  'mode-timer': icon(AlarmClock, { disc: CREAM }),
  'mode-timer-small': icon(AlarmClock),
  'pause-plan': icon(CirclePause),
  'plan-entry-off': icon(Circle, { color: PALE }),
  'plan-entry-on': icon(CircleDot, { color: AMBER }),
  rename: icon(Pencil),
  'row-arrow': icon(ChevronRight, { color: GREY }),
  security: icon(ShieldCheck),
  settings: icon(Settings),
  'tick-off': icon(Circle, { color: PALE }),
  'tick-on': icon(Check, { disc: YELLOW, inset: 18 }),
} satisfies Record<string, PictureDrawing>;
