import { type ReactNode } from 'react';
import { type StyleProp, type TextStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { type TapEvent, Text, View } from '#/kit/elements';
import { TITLE_BAR } from '#/kit/styles';

import { BackArrow } from './BackArrow';
import { builderComponent } from './builderComponent';
import { StatusBarSpacer } from './Spacers';

export interface TitleBarProps {
  /** Shown as given. */
  title?: string;
  titleStyle?: StyleProp<TextStyle>;
  onClickTitle?: () => unknown;
  /** In place of the back arrow. */
  left?: ReactNode;
  /** Name of a packaged picture, or a stored key. */
  backIcon?: string;
  backgroundColor?: string;
  /** "portrait" leaves room for the phone's status bar above it; anything else does not. */
  screenType?: string;
  /** Shows the children at the right end. */
  isCuzBtn?: boolean;
  /** A tap at the right end that no child takes itself; carries the platform's event. */
  onClickCuzBtn?: (platformEvent: unknown) => unknown;
  /** Asks before it goes back, with the texts below. */
  backConfirm?: boolean;
  confirmTitle?: string;
  confirmText?: string;
  cancelText?: string;
  /** Handed to the dialog, which shows its buttons in the phone's colours. */
  confirmColor?: string;
  cancelColor?: string;
  children?: ReactNode;
}

/** The title bar of the app's pages: back arrow, title, and room for buttons at the right. */
export const TitleBar = builderComponent<TitleBarProps>()({
  displayName: 'Pivorac176286',
  configFactory: (context) => ({
    type: 'pivorac',
    methods: {
      async onBack() {
        const { backConfirm, confirmTitle, confirmText, confirmColor, cancelText, cancelColor } = this;
        if (backConfirm) {
          const answer = await context.showModal({
            title: confirmTitle,
            content: '',
            confirmText,
            confirmColor,
            showCancel: true,
            cancelText,
            cancelColor,
          });
          if (!answer.confirm) return;
        }
        context.navigateBack({ delta: 1 });
      },
      onCuz(event: TapEvent) {
        this.triggerEvent('onClickCuzBtn', event.platformEvent);
      },
    },
  }),
  createStyles: (pm) => ({
    bar: { width: '100%' } as const,
    header: { height: pm(TITLE_BAR.height), alignItems: 'center', justifyContent: 'center' } as const,
    titlePlace: { maxWidth: '100%' } as const,
    title: {
      marginHorizontal: pm(45),
      fontSize: pm(TITLE_BAR.fontSize),
      lineHeight: pm(TITLE_BAR.lineHeight),
      fontWeight: '600',
      color: colors.text,
    } as const,
    end: { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row', alignItems: 'center' } as const,
    left: { left: pm(7) },
    right: { right: pm(7) },
  }),
  render({ instance, s }) {
    const { screenType = 'portrait', backgroundColor, backIcon = 'back', title, titleStyle } = instance.data;
    const isPortrait = screenType === 'portrait';
    return (
      <View style={[s.bar, { backgroundColor }]}>
        {isPortrait && <StatusBarSpacer />}
        <View style={s.header}>
          <View accessibilityRole="none" style={s.titlePlace} onClick={instance.data.onClickTitle}>
            <Text
              numberOfLines={1}
              accessibilityRole={title ? 'header' : undefined}
              style={[s.title, titleStyle]}
            >
              {title}
            </Text>
          </View>
          {instance.data.left ? (
            <View style={[s.end, s.left]}>{instance.data.left}</View>
          ) : (
            <BackArrow icon={backIcon} onClick={instance.onBack} />
          )}
          {instance.data.isCuzBtn && (
            <View style={[s.end, s.right]} onClick={instance.data.onClickCuzBtn && instance.onCuz}>
              {instance.data.children}
            </View>
          )}
        </View>
      </View>
    );
  },
});
