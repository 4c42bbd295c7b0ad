import { type ReactNode, useEffect } from 'react';
import { Dimensions, StyleSheet } from 'react-native';

import { appConfigBase } from '#/config/app';
import { closeActionSheet } from '#/kit/actionSheet';
import { Text, View } from '#/kit/elements';
import { useInsets } from '#/kit/insets';
import { useResizeContext } from '#/kit/resize';
import { navigationBar } from '#/platform/navigationBar';
import { statusBar } from '#/platform/statusBar';
import { useCurrentPage } from '#/runtime/createPage';
import {
  dialogs,
  openSystemShare,
  showCustomShowModal,
  showPreviewImageSibling,
} from '#/runtime/overlays/requests';
import { useCtrans } from '#/services/translations';

import { BackArrow } from './BackArrow';

export interface ComNavBarProps {
  /** Shown translated. */
  title?: string;
  /** "dark": white status-bar icons, arrow and title; anything else dark ones. */
  theme?: string;
  /** "visible" or "hidden"; otherwise every page but a tab has the arrow. */
  backArrowVisibility?: string;
  statusBarBackgroundColor?: string;
  headerBackgroundColor?: string;
  hiddenStatusBar?: boolean;
  hiddenHeader?: boolean;
  /** Shows the children in place of the title. */
  showChildren?: boolean;
  /** "translucent", or "color" for the phone's own bar at the bottom. */
  systemBottomBarStyleType?: string;
  systemBottomBarColor?: string;
  children?: ReactNode;
}

const HEADER_HEIGHT = 56;
const TITLE_MARGIN = 124;
/** The system can set its own colours while a screen slides in. */
const SETTLE_MS = 200;

type Effects = Pick<
  ComNavBarProps,
  'theme' | 'statusBarBackgroundColor' | 'systemBottomBarStyleType' | 'systemBottomBarColor'
>;

/** Dresses the phone's bars for the page in front, and closes what an earlier page left open above itself. */
function useHeaderEffects({
  theme,
  statusBarBackgroundColor = '#FFF',
  systemBottomBarStyleType,
  systemBottomBarColor,
}: Effects): void {
  const { isTablet } = useResizeContext();
  const page = useCurrentPage();
  const navigation = page?._navigation;
  const dialogsBefore = page?.dialogsBefore;

  useEffect(() => {
    if (!navigation) return;
    let isShown = navigation.isFocused();
    if (isShown && dialogs.latest() === dialogsBefore) void showCustomShowModal(false);
    const stops = [
      navigation.addListener('blur', () => {
        isShown = false;
        closeActionSheet();
        void openSystemShare(false);
        showPreviewImageSibling([], '');
      }),
      navigation.addListener('focus', () => {
        // The event of the first show comes when the page may already have something to say.
        if (!isShown) void showCustomShowModal(false);
        isShown = true;
      }),
    ];
    return () => stops.forEach((stop) => stop());
  }, [navigation, dialogsBefore]);

  useEffect(() => {
    if (!navigation) return;
    const apply = () => {
      if (!navigation.isFocused()) return;
      if (isTablet) statusBar.set('light', '#000');
      else statusBar.set(theme === 'dark' ? 'light' : 'dark', statusBarBackgroundColor);
    };
    apply();
    const settled = setTimeout(apply, SETTLE_MS);
    const stopFocus = navigation.addListener('focus', apply);
    return () => {
      clearTimeout(settled);
      stopFocus();
    };
  }, [navigation, isTablet, theme, statusBarBackgroundColor]);

  useEffect(() => {
    if (!appConfigBase.pivoraOnly) return;
    if (systemBottomBarStyleType === 'translucent') navigationBar.setTranslucent();
    if (systemBottomBarStyleType === 'color' && systemBottomBarColor) {
      navigationBar.setColor(systemBottomBarColor);
    }
  }, [systemBottomBarStyleType, systemBottomBarColor]);
}

/** The plain page header: a strip under the phone's status bar, then a row with back arrow and title. */
export function ComNavBar(props: ComNavBarProps) {
  const {
    title = '',
    theme,
    backArrowVisibility,
    statusBarBackgroundColor = '#FFF',
    headerBackgroundColor,
    hiddenStatusBar = false,
    hiddenHeader = false,
    showChildren = false,
    children,
  } = props;
  useHeaderEffects(props);
  const { t } = useCtrans();
  const { top } = useInsets();
  const page = useCurrentPage();

  const color = theme === 'dark' ? '#FFF' : '#000';
  const hasArrow =
    backArrowVisibility === 'visible' || (backArrowVisibility !== 'hidden' && !page?.isTabBar());
  return (
    <View style={{ flexShrink: 0 }}>
      {!hiddenStatusBar && <View style={{ height: top, backgroundColor: statusBarBackgroundColor }} />}
      {!hiddenHeader && (
        <View style={[styles.header, { backgroundColor: headerBackgroundColor }]}>
          {hasArrow && <BackArrow color={color} onClick={() => page?.navigateBack()} />}
          {showChildren ? (
            children
          ) : (
            <Text
              numberOfLines={1}
              accessibilityRole={title ? 'header' : undefined}
              style={[styles.title, { color }]}
            >
              {t(title)}
            </Text>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { height: HEADER_HEIGHT, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: {
    width: Dimensions.get('window').width - TITLE_MARGIN,
    fontSize: 17,
    fontWeight: 'bold',
    lineHeight: HEADER_HEIGHT,
    textAlign: 'center',
  },
});
