/*
 * Names the icons of the account pages and binds each to its look when the module loads. Most come
 * from the shared helper, which lets the caller replace the colour at render. The large avatar is
 * a component of its own, because its ground fills all the space it gets and need not be round; it
 * takes no colour from the caller.
 */
import BrushCleaning from 'lucide-react-native/icons/brush-cleaning';
import CircleArrowUp from 'lucide-react-native/icons/circle-arrow-up';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import Film from 'lucide-react-native/icons/film';
import ImagePlus from 'lucide-react-native/icons/image-plus';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessageCircleQuestionMark from 'lucide-react-native/icons/message-circle-question-mark';
import ScrollText from 'lucide-react-native/icons/scroll-text';
import Settings from 'lucide-react-native/icons/settings';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import UserRound from 'lucide-react-native/icons/user-round';
import Sparkles from 'lucide-react-native/icons/sparkles';
import Store from 'lucide-react-native/icons/store';
import UserRoundX from 'lucide-react-native/icons/user-round-x';
import X from 'lucide-react-native/icons/x';
import { StyleSheet, View } from 'react-native';

import { colors } from '../../colors';
import { CREAM, PALE, icon } from '../icon';
import { type PictureDrawing } from '../types';

/** A figure before a wide ground. */
const AvatarLarge: PictureDrawing = () => (
  <View style={styles.ground}>
    <UserRound width="40%" height="40%" color={colors.caption} />
  </View>
);

/**
 * The ground grows with flex, so it needs a parent with a height of its own. The figure is centred
 * at 40 percent of both sides, which leaves 30 percent free around it.
 */
const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: CREAM },
});

/**
 * Where a disc is given, as for 'remove-badge', the helper adds its 22 percent margin, so the
 * cross covers 56 percent of the badge.
 */
export const accountIcons = {
  'account-delete': icon(UserRoundX),
  'add-picture': icon(ImagePlus, { color: colors.caption }),
  'avatar-large': AvatarLarge,
  clean: icon(BrushCleaning),
  film: icon(Film),
  help: icon(MessageCircleQuestionMark),
  'login-other': icon(Ellipsis, { color: PALE, disc: '#F8F8F8' }),
  'login-wechat': icon(MessageCircle, { color: '#FFFFFF', disc: '#07C160' }),
  'remove-badge': icon(X, { color: '#FFFFFF', disc: colors.red }),
  'partner-shop': icon(Store),
  policy: icon(ScrollText),
  security: icon(ShieldCheck),
  settings: icon(Settings),
  'try-out': icon(Sparkles),
  upgrade: icon(CircleArrowUp),
} satisfies Record<string, PictureDrawing>;
