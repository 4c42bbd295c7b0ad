import Building from 'lucide-react-native/icons/building-complex';
import Camera from 'lucide-react-native/icons/camera';
import ChartColumn from 'lucide-react-native/icons/chart-column';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import ExternalLink from 'lucide-react-native/icons/external-link';
import FileText from 'lucide-react-native/icons/file-text';
import GraduationCap from 'lucide-react-native/icons/graduation-cap';
import IdCard from 'lucide-react-native/icons/id-card';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import LogOut from 'lucide-react-native/icons/log-out';
import MessageSquareMore from 'lucide-react-native/icons/message-square-more';
import PackagePlus from 'lucide-react-native/icons/package-plus';
import Phone from 'lucide-react-native/icons/phone';
import UserRound from 'lucide-react-native/icons/user-round';
import UsersRound from 'lucide-react-native/icons/users-round';

import { colors } from '../../colors';
import { icon } from '../icon';
import { type PictureDrawing } from '../types';

const menu = (disc: string) => ({ color: '#FFFFFF', disc, inset: 25 });
const field = { color: colors.caption };

export const partnerIcons = {
  'menu-orders': icon(ClipboardList, menu('#4A90D9')),
  'menu-events': icon(ChartColumn, menu('#D9772B')),
  'menu-contracts': icon(FileText, menu('#8A63D2')),
  'menu-staff': icon(UsersRound, menu('#3E9B6E')),
  'menu-stock-in': icon(PackagePlus, menu('#C98500')),
  'menu-academy': icon(GraduationCap, menu('#E2574C')),
  'menu-sign-out': icon(LogOut, menu('#8C8C8C')),
  nickname: icon(UserRound, field),
  agency: icon(Building, field),
  role: icon(IdCard, field),
  phone: icon(Phone, field),
  code: icon(MessageSquareMore, field),
  password: icon(LockKeyhole, field),
  'avatar-badge': icon(Camera, { color: '#FFFFFF', disc: colors.red }),
  document: icon(FileText),
  'open-file': icon(ExternalLink),
} satisfies Record<string, PictureDrawing>;
