import Bluetooth from 'lucide-react-native/icons/bluetooth';
import Cable from 'lucide-react-native/icons/cable';
import DropletOff from 'lucide-react-native/icons/droplet-off';
import Flashlight from 'lucide-react-native/icons/flashlight';
import Gauge from 'lucide-react-native/icons/gauge';
import Languages from 'lucide-react-native/icons/languages';
import Megaphone from 'lucide-react-native/icons/megaphone';
import Music from 'lucide-react-native/icons/music';
import PawPrint from 'lucide-react-native/icons/paw-print';
import Pointer from 'lucide-react-native/icons/pointer';
import Ruler from 'lucide-react-native/icons/ruler';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import UsersRound from 'lucide-react-native/icons/users-round';
import Wifi from 'lucide-react-native/icons/wifi';
import { Path } from 'react-native-svg';

import { colors } from '../../colors';
import { icon } from '../icon';
import { type PictureDrawing } from '../types';

const TorchOn: PictureDrawing = ({ color = colors.secondary }) => (
  <Flashlight width="100%" height="100%" color={color}>
    <Path
      d="M3 3l1.5 1.5M1.5 9h2M20.5 9h2M21 3l-1.5 1.5"
      stroke={color}
      strokeWidth={2}
      strokeLinecap="round"
    />
  </Flashlight>
);

export const deviceIcons = {
  basics: icon(SlidersHorizontal),
  bluetooth: icon(Bluetooth),
  dry: icon(DropletOff),
  language: icon(Languages),
  melody: icon(Music),
  pets: icon(PawPrint),
  progress: icon(Gauge),
  ruler: icon(Ruler),
  sharing: icon(UsersRound),
  reminder: icon(Megaphone),
  socket: icon(Cable),
  tap: icon(Pointer),
  'torch-off': icon(Flashlight, { color: '#FFFFFF' }),
  'torch-on': TorchOn,
  wifi: icon(Wifi),
} satisfies Record<string, PictureDrawing>;
