import { type ReactNode } from 'react';
import { Text } from 'react-native';

import { type ScreenProps } from '#/runtime/createPage';
import { type NavigationHandle } from '#/runtime/navigation';

/** The navigation of each page that has been shown, by page key. */
export const handles: Record<string, NavigationHandle> = {};

const screens: Record<string, (props: ScreenProps) => ReactNode> = {};

/** In place of the real pages in tests of the navigation: shows the page's key and query. */
export const screenOf = (key: string) =>
  (screens[key] ??= ({ route, navigation }) => {
    handles[key] = navigation;
    return <Text>{`${key} ${JSON.stringify(route.params ?? {})}`}</Text>;
  });
