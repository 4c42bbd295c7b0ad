import { View } from '#/kit/elements';
import { useInsets } from '#/kit/insets';

interface SpacerProps {
  backgroundColor?: string;
}

/** Stands at the top of a screen, as high as the phone's status bar. */
export function StatusBarSpacer({ backgroundColor }: SpacerProps) {
  return <View style={{ backgroundColor, height: useInsets().top }} />;
}
StatusBarSpacer.displayName = 'Pivorac168612';

/** Stands below the last row of a screen, as high as the phone's gesture bar. */
export function SafeAreaSpacer({ backgroundColor }: SpacerProps) {
  return <View style={{ backgroundColor, height: useInsets().bottom }} />;
}
SafeAreaSpacer.displayName = 'Pivorac168613';
