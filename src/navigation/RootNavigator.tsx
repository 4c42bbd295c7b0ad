/*
 * Declares the app's stack: the tabs as Root at the bottom, a few fixed screens, and one screen
 * for each page that opens on top of the tabs. Shared options set the slide and a header sized to
 * the screen; a page's title and header styles are laid over them. Titles and options set at run
 * time come in through hooks, so a change renders the navigator again and shows on screens already
 * open.
 */
import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';

import { BackArrow } from '#/components/BackArrow';
import { getHeaderStylesByRouteName, getTitleByRouteName, tabbar } from '#/config/pages';
import { View } from '#/kit/elements';
import { useInsets } from '#/kit/insets';
import { useResizeContext } from '#/kit/resize';
import { textFont, TITLE_BAR } from '#/kit/styles';
import { useScreenOptionsMap } from '#/runtime/api/navigator';
import { screenId } from '#/runtime/navigation';
import { useCtrans } from '#/services/translations';
import { useNavbarTitles } from '#/web/titles';

import { BottomTabNavigator } from './BottomTabNavigator';
import { lazyScreen } from './lazyScreen';
import { NotFoundScreen } from './NotFoundScreen';
import { PageScreens, screenOf, simplePages } from './PageScreens';

// These lines run once, when the module is loaded, and need at least one tab in the config.
console.log('navigation:INITIAL_ROUTE_NAME:', tabbar.list[0]!.pagePath);
console.log('navigation:tabbar:', tabbar.list.map((item) => item.pagePath).join(','));
console.log('navigation:PageScreens:', Object.keys(PageScreens).join(','));

const Stack = createStackNavigator<Record<string, object | undefined>>();

/**
 * Made outside the component: a lazy screen built during a render would be a new component each
 * time, and React would remount it and lose its state.
 */
const DebugScreen = lazyScreen('debug', () => import('#/pages/tools/debug/Screen'));
const PluginWebViewScreen = lazyScreen('plugin-webview', () => import('#/web/PluginWebViewScreen'));

/**
 * Milliseconds, for opening and closing alike. The navigation tests wait for slides to end, so a
 * much longer one needs more waiting there.
 */
const slide = { animation: 'timing', config: { duration: 150 } } as const;
const screenOptions: StackNavigationOptions = {
  animation: 'slide_from_right',
  transitionSpec: { open: slide, close: slide },
  headerMode: 'screen',
  headerTitleAlign: 'center',
  headerShadowVisible: false,
  // In a browser, pages would else grow with their content, and nothing in them scroll.
  cardStyle: { flex: 1 },
};

/**
 * Key of the first Root route that asked for its options, kept as long as the module lives. If a
 * reset makes a Root with another key, the comparison fails and that one slides in.
 */
let firstRoot: string | undefined;

/** What the app starts with is there at once; only what comes later moves. */
const rootOptions = ({ route }: { route: { key: string } }): StackNavigationOptions => ({
  title: '',
  headerShown: false,
  ...(route.key === (firstRoot ??= route.key) && { animation: 'none' }),
});

export function RootNavigator() {
  const { t } = useCtrans();
  const titles = useNavbarTitles();
  const optionsMap = useScreenOptionsMap();
  const { pm } = useResizeContext();

  // The bar's scaled height plus the inset at the top, so that the title stays clear of the status
  // bar.
  const headerSize = { height: pm(TITLE_BAR.height) + useInsets().top };
  const header: StackNavigationOptions = {
    headerStyle: headerSize,
    headerTitleAllowFontScaling: false,
    headerTitleStyle: {
      ...textFont,
      fontSize: pm(TITLE_BAR.fontSize),
      lineHeight: pm(TITLE_BAR.lineHeight),
      fontWeight: '600',
    },
    // Draws nothing on a screen with no way back. The click's event isn't passed on, as onPress is
    // called without arguments.
    headerLeft: ({ canGoBack, onPress, tintColor }) =>
      canGoBack && (
        <View style={{ width: pm(48), height: pm(TITLE_BAR.height) }}>
          <BackArrow color={tintColor} onClick={() => onPress?.()} />
        </View>
      ),
  };

  // Where getId is given, routes of one name but different ids are separate screens, so two
  // records of the same page can lie on one another. Screens without it are told apart by name
  // alone.
  return (
    <Stack.Navigator initialRouteName="Root" screenOptions={{ ...screenOptions, ...header }}>
      <Stack.Screen name="Root" component={BottomTabNavigator} options={rootOptions} />
      <Stack.Screen name="NotFound" component={NotFoundScreen} options={{ title: 'Oops!' }} />
      <Stack.Screen name="Modal" component={screenOf('Modal')} options={{ presentation: 'modal' }} />
      <Stack.Screen name="debug" component={DebugScreen} options={{ title: '调试页面' }} />
      <Stack.Screen
        name="charge"
        component={screenOf('charge')}
        getId={screenId}
        options={{ title: t('立即支付') }}
      />
      <Stack.Screen
        name="plugin-lexical"
        component={screenOf('plugin-lexical')}
        getId={screenId}
        options={{ title: t('编辑富文本') }}
      />
      <Stack.Screen
        name="plugin-webview"
        component={PluginWebViewScreen}
        getId={screenId}
        options={{ headerShown: false }}
      />
      <Stack.Screen
        name="plugin-barcode"
        component={screenOf('plugin-barcode')}
        options={{ title: t('扫码'), headerShown: false }}
      />
      <Stack.Screen
        name="plugin-webrtc"
        component={screenOf('plugin-webrtc')}
        getId={screenId}
        options={{ title: t('网页'), headerShown: false }}
      />
      {simplePages.map((key) => (
        <Stack.Screen
          key={key}
          name={key}
          component={screenOf(key)}
          getId={screenId}
          options={() => {
            // The height is merged in after the page's own headerStyle, so a page may change the
            // colour of its header but not its size. Options set at run time come last: a
            // headerStyle among them replaces the merged one whole, height included. A page
            // without an entry spreads undefined, which adds nothing.
            const { headerStyle, ...rest } = getHeaderStylesByRouteName(key);
            return {
              title: t(getTitleByRouteName(key, titles)),
              ...rest,
              headerStyle: { ...headerStyle, ...headerSize },
              ...optionsMap[key],
            };
          }}
        />
      ))}
    </Stack.Navigator>
  );
}
