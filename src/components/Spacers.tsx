import { useState } from 'react';

import { View } from '#/kit/elements';
import { getScreenInfo } from '#/kit/formatters';

interface SpacerProps {
  backgroundColor?: string;
}

/** Stands at the top of a screen, as high as the phone's status bar. */
export function StatusBarSpacer({ backgroundColor }: SpacerProps) {
  const [height] = useState(() => getScreenInfo().statusBarHeight);
  return <View style={{ backgroundColor, height }} />;
}
StatusBarSpacer.displayName = 'Pivorac168612';

/** Stands below the last row of a screen, as high as the phone's gesture bar. */
export function SafeAreaSpacer({ backgroundColor }: SpacerProps) {
  const [height] = useState(() => getScreenInfo().safeAreaHeight);
  return <View style={{ backgroundColor, height }} />;
}
SafeAreaSpacer.displayName = 'Pivorac168613';
