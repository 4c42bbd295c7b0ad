import {
  BottomTabBar,
  type BottomTabBarProps,
  createBottomTabNavigator,
} from '@react-navigation/bottom-tabs';
import { PlatformPressable } from '@react-navigation/elements';
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { getHeaderStylesByRouteName, tabbar, tabbarPaths, type TabItem } from '#/config/pages';
import { appSettings } from '#/config/release';
import { appStatics } from '#/config/resources';
import { useInert } from '#/kit/cover';
import { Image, ModalLayers, Text, View } from '#/kit/elements';
import { Layers, LayerStack } from '#/kit/layers';
import { textFont } from '#/kit/styles';
import { useTabbar, useTabbarBadges, useTabBarItems, useTabbarStyle } from '#/runtime/api/navigator';
import { useCtrans } from '#/services/translations';

import { screenOf } from './PageScreens';

type TabBarRenderer = (props: BottomTabBarProps) => ReactNode;
let customTabbar: TabBarRenderer | undefined;

/** Renders the tab bar in place of the standard one. */
export const setCustomTabbarComponent = (renderer: TabBarRenderer | undefined) =>
  void (customTabbar = renderer);
export const getCustomTabbarComponent = () => customTabbar;

const BAR_HEIGHT = 56;

const Tab = createBottomTabNavigator<Record<string, object | undefined>>();

export function BottomTabNavigator() {
  const { t } = useCtrans();
  const [isShown] = useTabbar();
  const badges = useTabbarBadges();
  const style = useTabbarStyle();
  const items = useTabBarItems();
  const { bottom } = useSafeAreaInsets();
  const Bar = getCustomTabbarComponent() ?? BottomTabBar;
  /** The modals of each tab; those of the one in front are rendered over the tab bar. */
  const [modals] = useState(() => Object.fromEntries(tabbarPaths.map((path) => [path, new Layers()])));

  return (
    <Tab.Navigator
      initialRouteName={tabbar.list[0]!.pagePath}
      backBehavior={appSettings.data.backBehavior ?? 'firstRoute'}
      screenLayout={({ children, route }) => (
        <ModalLayers value={modals[route.name]!}>
          <TabGround>{children}</TabGround>
        </ModalLayers>
      )}
      tabBar={(props) => (
        <>
          {isShown && <Bar {...props} />}
          <LayerStack layers={modals[props.state.routeNames[props.state.index]!]!} />
        </>
      )}
      screenOptions={{
        tabBarStyle: { height: BAR_HEIGHT + bottom },
        // A slow thumb means the tab, too, and a phone's browser tells of no click after it.
        tabBarButton: (tab) => <PlatformPressable {...tab} onLongPress={tab.onPress} delayLongPress={300} />,
        // No entrance animation: the bar is already in place.
        tabBarVisibilityAnimationConfig: { show: { animation: 'timing', config: { duration: 0 } } },
        tabBarLabelStyle: styles.label,
        tabBarAllowFontScaling: false,
        tabBarActiveTintColor: style?.selectedColor ?? tabbar.selectedColor,
        tabBarInactiveTintColor: style?.color ?? tabbar.color,
        tabBarActiveBackgroundColor: style?.backgroundColor,
        tabBarInactiveBackgroundColor: style?.backgroundColor,
      }}
    >
      {tabbar.list.map((item, index) => (
        <Tab.Screen
          key={item.pagePath}
          name={item.pagePath}
          component={screenOf(item.pagePath)}
          options={{
            title: t(items[index]?.text || item.text),
            // The first tab launches the app, also when its address has opened another one.
            lazy: index > 0,
            ...getHeaderStylesByRouteName(item.pagePath),
            tabBarIcon: ({ focused }) => <TabIcon item={item} isFocused={focused} badge={badges[index]} />,
          }}
        />
      ))}
    </Tab.Navigator>
  );
}

/** The tabs that were open before stay rendered behind the one in front. */
function TabGround({ children }: { children: ReactNode }) {
  const ground = useInert(!useIsFocused());
  return (
    <View ref={ground} style={styles.ground}>
      {children}
    </View>
  );
}

function TabIcon({ item, isFocused, badge }: { item: TabItem; isFocused: boolean; badge?: string }) {
  const key = isFocused ? (item.selectedIconPathKey ?? item.selectedIconPath) : item.iconPathKey;
  return (
    <View>
      <Image source={key ? appStatics[key] : null} style={styles.icon} />
      {!!badge && (
        <View style={styles.badge}>
          <Text style={styles.badgeText}>{badge}</Text>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1 },
  icon: { width: 25, height: 25 },
  label: { ...textFont, fontSize: 11, lineHeight: 15 },
  badge: {
    position: 'absolute',
    top: -4,
    right: -8,
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'red',
  },
  badgeText: { color: 'white', fontSize: 10, fontWeight: 'bold' },
});
