import Crown from 'lucide-react-native/icons/crown';
import ReceiptText from 'lucide-react-native/icons/receipt-text';

import { colors } from '../../colors';
import { icon } from '../icon';
import { type PictureDrawing } from '../types';

export const shopIcons = {
  orders: icon(ReceiptText),
  vip: icon(Crown),
  'vip-badge': icon(Crown, { disc: colors.yellow }),
} satisfies Record<string, PictureDrawing>;
