import AlarmClock from 'lucide-react-native/icons/alarm-clock';
import Circle from 'lucide-react-native/icons/circle';
import CircleDot from 'lucide-react-native/icons/circle-dot';
import Hand from 'lucide-react-native/icons/hand';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Repeat from 'lucide-react-native/icons/repeat';
import Soup from 'lucide-react-native/icons/soup';
import Weight from 'lucide-react-native/icons/weight';

import { AMBER, CREAM, PALE, icon } from '../icon';
import { type PictureDrawing } from '../types';

/** On the dial of the feeding pause. */
const onArc = { color: '#FFFFFF', fill: '#FFFFFF', disc: '#637AFF', inset: 26 };

export const feedingIcons = {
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
