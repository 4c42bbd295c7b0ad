import { View } from 'react-native';

import { lazyPart } from '#/kit/lazy';

import { type PinchAreaProps } from './PinchArea';

const StillArea = ({ style, children }: PinchAreaProps) => <View style={style}>{children}</View>;

/**
 * Pinch and drag to look closer; when the fingers lift, the content springs back to its size and place. What follows the
 * fingers is large, and few starts of the app need it.
 */
export const ZoomArea = lazyPart(async () => (await import('./PinchArea')).PinchArea, StillArea);
