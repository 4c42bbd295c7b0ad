/*
 * Turns a Lucide icon and a few looks into a drawing component that fills whatever box its user
 * gives it. The looks are settled once, when icon() is called, and only the colour can still be
 * replaced at render. Call it at module level: each call makes a new component type, so a call
 * during render would make React mount the icon anew each time.
 */
import { type LucideIcon } from 'lucide-react-native';
import { StyleSheet, View } from 'react-native';

import { colors } from '../colors';
import { type PictureDrawing } from './types';

export const PALE = colors.pale;
export const AMBER = colors.amber;
export const CREAM = '#FFF1C6';

/**
 * With no looks at all the icon is drawn in the text colour, without fill, disc or free margin.
 */
interface Look {
  color?: string;
  fill?: string;
  /** Colour of a disc behind the icon. */
  disc?: string;
  /** Part of the width that stays free on each side, in percent. */
  inset?: number;
  /**
   * Left out, it reaches the icon as undefined, and the library's own line width applies.
   */
  strokeWidth?: number;
}

export function icon(Icon: LucideIcon, look: Look = {}): PictureDrawing {
  // The default of inset reads disc, so disc has to be unpacked before it. A disc alone gives 22,
  // which leaves 100 - 2 * 22 = 56 percent of the width for the icon.
  const { color = colors.text, fill = 'none', disc, inset = disc ? 22 : 0, strokeWidth } = look;
  const Plain: PictureDrawing = ({ color: own }) => (
    <Icon width="100%" height="100%" color={own ?? color} {...{ fill, strokeWidth }} />
  );
  // An inset of 0 beside a disc still needs the box, since the box is what paints the disc.
  if (!inset && !disc) return Plain;
  const box = [styles.box, { padding: `${inset}%` as const, backgroundColor: disc }];
  return (props) => (
    <View style={box}>
      <Plain {...props} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', height: '100%', borderRadius: 999 },
});
