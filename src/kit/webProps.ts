import { Platform } from 'react-native';

/** Properties that only the browser's elements know: keys, focus order, data attributes. */
export const webProps = (props: Record<string, unknown>): object => (Platform.OS === 'web' ? props : {});
