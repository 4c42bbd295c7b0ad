import ChevronsLeft from 'lucide-react-native/icons/chevrons-left';
import ChevronsRight from 'lucide-react-native/icons/chevrons-right';
import Download from 'lucide-react-native/icons/download';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Maximize from 'lucide-react-native/icons/maximize';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Share2 from 'lucide-react-native/icons/share-2';
import Star from 'lucide-react-native/icons/star';

import { colors } from '../../colors';
import { PALE, icon } from '../icon';
import { type PictureDrawing } from '../types';

const FILLED = { color: '#FFFFFF', fill: '#FFFFFF' };

export const playerIcons = {
  download: icon(Download, { color: '#FFFFFF' }),
  'full-screen': icon(Maximize),
  more: icon(Ellipsis),
  pause: icon(Pause, FILLED),
  play: icon(Play, FILLED),
  share: icon(Share2),
  'speed-mark': icon(Play, { color: '#FFD142', fill: '#FFD142' }),
  'star-off': icon(Star, { color: colors.caption }),
  'star-on': icon(Star, { color: colors.yellow, fill: colors.yellow }),
  'timeline-ahead': icon(ChevronsRight, { color: PALE }),
  'timeline-back': icon(ChevronsLeft, { color: PALE }),
} satisfies Record<string, PictureDrawing>;
