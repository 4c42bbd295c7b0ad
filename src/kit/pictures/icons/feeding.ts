import AlarmClock from 'lucide-react-native/icons/alarm-clock';
import Circle from 'lucide-react-native/icons/circle';
import CircleDot from 'lucide-react-native/icons/circle-dot';
import GripVertical from 'lucide-react-native/icons/grip-vertical';
import Mic from 'lucide-react-native/icons/mic';
import Square from 'lucide-react-native/icons/square';
import Hand from 'lucide-react-native/icons/hand';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Repeat from 'lucide-react-native/icons/repeat';
import Soup from 'lucide-react-native/icons/soup';
import Weight from 'lucide-react-native/icons/weight';

import { colors } from '../../colors';
import { AMBER, CREAM, PALE, icon } from '../icon';
import { type PictureDrawing } from '../types';

/** On the dial of the feeding pause. */
const onArc = { color: '#FFFFFF', fill: '#FFFFFF', disc: '#637AFF', inset: 26 };

export const feedingIcons = {
  drag: icon(GripVertical, { color: colors.caption }),
  'record-start': icon(Mic, { disc: colors.yellow, inset: 28 }),
  'record-stop': icon(Square, { color: '#FF3737', fill: '#FF3737', disc: colors.yellow, inset: 32 }),
  'feed-count': icon(Repeat),
  'feed-weight': icon(Weight),
  'mode-buffet': icon(Soup, { disc: CREAM }),
  'mode-manual': icon(Hand, { disc: CREAM }),
  'mode-timer': icon(AlarmClock, { disc: CREAM }),
  'pause-end': icon(Play, onArc),
  'pause-start': icon(Pause, onArc),
  'plan-entry-off': icon(Circle, { color: PALE }),
  'plan-entry-on': icon(CircleDot, { color: AMBER }),
} satisfies Record<string, PictureDrawing>;
