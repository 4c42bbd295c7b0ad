import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

import { PivoracImage, View } from '#/kit/elements';

export interface PlanCardProps {
  /** Packaged picture or stored key; it fills the card behind everything. */
  image?: string;
  /** How the server cuts a stored picture. */
  fop?: string;
  containerStyle?: StyleProp<ViewStyle>;
  slotStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A card before a picture. */
export const PlanCard = ({ image, fop, containerStyle, slotStyle, children }: PlanCardProps) => (
  <View style={containerStyle}>
    <PivoracImage src={image} fop={fop} style={styles.picture} />
    <View style={[styles.slot, slotStyle]}>{children}</View>
  </View>
);
PlanCard.displayName = 'Pivorac184617';

const styles = StyleSheet.create({
  picture: { position: 'absolute', width: '100%', height: '100%' },
  slot: { zIndex: 10 },
});
