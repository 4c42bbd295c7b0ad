import { type ReactNode } from 'react';

import { PictureBox } from '#/components';
import { View } from '#/kit/elements';

interface ChoiceCardProps {
  /** Packaged picture, by its name. */
  image: string;
  /** What the picture says. */
  label: string;
  isChosen: boolean;
  onClick: () => unknown;
  children?: ReactNode;
}

/** One of a few answers, as a wide picture. */
export const ChoiceCard = ({ image, label, isChosen, onClick, children }: ChoiceCardProps) => (
  <View
    accessibilityRole="radio"
    accessibilityLabel={label}
    accessibilityState={{ checked: isChosen }}
    onClick={onClick}
  >
    <PictureBox image={image} width={292} height={100}>
      {children}
    </PictureBox>
  </View>
);
