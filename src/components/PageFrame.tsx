import { type ReactNode } from 'react';
import { type StyleProp, type TextStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { KeyboardAvoidingView, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCurrentPage } from '#/runtime/createPage';
import { useBackKey } from '#/runtime/overlays/useBackKey';

import { ComNavBar } from './ComNavBar';
import { ConfirmToastBox } from './ConfirmToastBox';
import { SafeAreaSpacer } from './Spacers';
import { TitleBar } from './TitleBar';

export interface PageFrameProps {
  /**
   * Title bar with back arrow. If the prop is present, so is the bar, also while the title is undefined; without it the
   * page renders its own top, from the screen's upper edge on.
   */
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  /** Hidden entrance: a tap on the title. */
  onClickTitle?: () => unknown;
  /** In place of the title bar's back arrow. */
  left?: ReactNode;
  /** Buttons at the right end of the title bar. */
  right?: ReactNode;
  /** Behind the title bar. */
  barColor?: string;
  /** In place of the title bar: a row of the page's own below the phone's status bar, without a back arrow. */
  header?: ReactNode;
  /** Behind everything. */
  backgroundColor?: string;
  /** "dark": white status-bar icons. */
  theme?: 'default' | 'dark';
  /** What the phone's back key does while the page is in front; without it the key goes back. */
  onBackKey?: () => unknown;
  /** Keeps the lower edge free for the phone's gesture bar. Tabs stand above it anyway. */
  safeArea?: boolean;
  /** Buttons at the lower edge, below what scrolls. */
  foot?: ReactNode;
  children?: ReactNode;
}

/**
 * What every page stands in. Title bar and message box are there from the first render on, before any data and
 * also when loading fails, so that the user can always read what is wrong and go back.
 */
export function PageFrame(props: PageFrameProps) {
  const {
    title,
    titleStyle,
    onClickTitle,
    left,
    right,
    barColor = colors.card,
    header,
    backgroundColor = colors.page,
    theme = 'default',
    onBackKey,
    safeArea,
    foot,
    children,
  } = props;
  const page = useCurrentPage();
  const { pm } = useResizeContext();
  useBackKey(() => {
    if (!onBackKey || !page?.isInFront()) return false;
    void onBackKey();
    return true;
  });
  return (
    <View style={{ flex: 1, backgroundColor }}>
      <KeyboardAvoidingView style={{ flex: 1 }}>
        <ComNavBar
          theme={theme}
          statusBarBackgroundColor="#ffffff00"
          backArrowVisibility="hidden"
          hiddenStatusBar={!header}
          hiddenHeader={!header}
          showChildren
        >
          {header}
        </ComNavBar>
        {'title' in props && (
          <TitleBar
            title={title}
            titleStyle={titleStyle}
            onClickTitle={onClickTitle}
            backgroundColor={barColor}
            left={left}
            isCuzBtn={Boolean(right)}
          >
            {right}
          </TitleBar>
        )}
        <View style={{ flex: 1 }}>{children}</View>
        {!!foot && (
          <View style={{ width: pm(300), alignSelf: 'center', gap: pm(12), paddingVertical: pm(10) }}>
            {foot}
          </View>
        )}
      </KeyboardAvoidingView>
      {(safeArea ?? !page?.isTabBar()) && <SafeAreaSpacer />}
      <ConfirmToastBox
        onInit={(box) => {
          if (page) page.messageBox = box;
        }}
      />
    </View>
  );
}
