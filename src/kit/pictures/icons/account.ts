/*
 * Names the icons of the account pages and binds each to its fixed look, using the shared helper
 * when the module loads.
 */
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Film from 'lucide-react-native/icons/film';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import Settings from 'lucide-react-native/icons/settings';
import ShieldCheck from 'lucide-react-native/icons/shield-check';

import { PALE, icon } from '../icon';
import { type PictureDrawing } from '../types';

/**
 * The two login entries give a disc but no inset, so their icons take the helper's 22 percent
 * margin and fill 56 percent of the disc's width.
 */
export const accountIcons = {
  film: icon(Film),
  help: icon(MessageCircleQuestionMark),
  'login-other': icon(Ellipsis, { color: PALE, disc: '#F8F8F8' }),
  'login-wechat': icon(MessageCircle, { color: '#FFFFFF', disc: '#07C160' }),
  security: icon(ShieldCheck),
  settings: icon(Settings),
} satisfies Record<string, PictureDrawing>;
