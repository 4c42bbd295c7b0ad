import Calculator from 'lucide-react-native/icons/calculator';
import Info from 'lucide-react-native/icons/info';
import Lightbulb from 'lucide-react-native/icons/lightbulb';
import Mars from 'lucide-react-native/icons/mars';
import NotebookPen from 'lucide-react-native/icons/notebook-pen';
import PawPrint from 'lucide-react-native/icons/paw-print';
import Venus from 'lucide-react-native/icons/venus';

import { AMBER, CREAM, icon } from '../icon';
import { type PictureDrawing } from '../types';

export const recordIcons = {
  calculate: icon(Calculator),
  'custom-food': icon(NotebookPen),
  female: icon(Venus),
  info: icon(Info),
  male: icon(Mars),
  paw: icon(PawPrint, { disc: CREAM }),
  tip: icon(Lightbulb, { color: AMBER }),
} satisfies Record<string, PictureDrawing>;
