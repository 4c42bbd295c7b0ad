import AudioLines from 'lucide-react-native/icons/audio-lines';
import Camera from 'lucide-react-native/icons/camera';
import Can from 'lucide-react-native/icons/can';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import Mic from 'lucide-react-native/icons/mic';
import PaperBag from 'lucide-react-native/icons/paper-bag';
import Video from 'lucide-react-native/icons/video';
import Volume2 from 'lucide-react-native/icons/volume-2';
import VolumeX from 'lucide-react-native/icons/volume-x';
import Scan from 'lucide-react-native/icons/scan';
import { Path } from 'react-native-svg';

import { CREAM, icon } from '../icon';
import { type PictureDrawing } from '../types';

const WHITE = { color: '#FFFFFF' };

/** The corners of a picture with "x" and a figure in them. */
const zoom =
  (figure: string): PictureDrawing =>
  ({ color = '#FFFFFF' }) => (
    <Scan width="100%" height="100%" color={color}>
      <Path
        d={`M7.3 10.4l3.6 4.1M10.9 10.4l-3.6 4.1${figure}`}
        stroke={color}
        strokeWidth={1.5}
        strokeLinecap="round"
        strokeLinejoin="round"
        fill="none"
      />
    </Scan>
  );

export const liveIcons = {
  done: icon(CircleCheck, WHITE),
  'eating-log': icon(ClipboardList),
  record: icon(Video, { disc: CREAM }),
  'record-white': icon(Video, WHITE),
  'sound-bag': icon(PaperBag, { disc: CREAM }),
  'sound-bag-white': icon(PaperBag, WHITE),
  'sound-can': icon(Can, { disc: CREAM }),
  'sound-can-white': icon(Can, WHITE),
  'sound-off': icon(VolumeX, WHITE),
  'sound-on': icon(Volume2, WHITE),
  'sound-wave': icon(AudioLines, WHITE),
  'take-photo': icon(Camera, { disc: CREAM }),
  'take-photo-white': icon(Camera, WHITE),
  talk: icon(Mic, { disc: CREAM }),
  'talk-white': icon(Mic, WHITE),
  'zoom-x1': zoom('M14 9.6l1.6-1.1v6'),
  'zoom-x2': zoom('M13.4 10.3c0-2.3 3.4-2.3 3.4 0c0 1.4-3.4 2.6-3.4 4.2h3.5'),
  'zoom-x3': zoom('M13.5 8.8h3l-1.8 2.2c3 .2 2.4 3.6-.1 3.5q-.8 0-1.4-.7'),
} satisfies Record<string, PictureDrawing>;
