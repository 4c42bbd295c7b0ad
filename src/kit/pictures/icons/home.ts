import AlarmClock from 'lucide-react-native/icons/alarm-clock';
import CirclePause from 'lucide-react-native/icons/circle-pause';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import Hand from 'lucide-react-native/icons/hand';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import Pencil from 'lucide-react-native/icons/pencil';
import Soup from 'lucide-react-native/icons/soup';
import TriangleExclamationPoint from 'lucide-react-native/icons/triangle-exclamation-point';

import { AMBER, icon } from '../icon';
import { type PictureDrawing } from '../types';

export const homeIcons = {
  'add-device': icon(CirclePlus),
  alert: icon(TriangleExclamationPoint, { color: AMBER }),
  message: icon(MessageSquareText),
  'mode-buffet-small': icon(Soup),
  'mode-manual-small': icon(Hand),
  'mode-timer-small': icon(AlarmClock),
  'pause-plan': icon(CirclePause),
  rename: icon(Pencil),
} satisfies Record<string, PictureDrawing>;
