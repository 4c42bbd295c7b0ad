import { type ReactNode } from 'react';
import { type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { Modal, Text, View } from '#/kit/elements';
import { toast } from '#/kit/toast';
import { type MessageBox } from '#/runtime/context';
import { useCurrentPage } from '#/runtime/createPage';
import { useBackKey } from '#/runtime/overlays/useBackKey';
import { translateNow } from '#/services/translations';

import { builderComponent, type Instance } from './builderComponent';

interface BoxProps {
  containerStyle?: StyleProp<ViewStyle>;
  valueStyle?: StyleProp<ViewStyle>;
  valueInputStyle?: StyleProp<TextStyle>;
  /** Hands over the box, once it has been mounted. */
  onInit?: (box: XcModal) => unknown;
}

interface BoxData {
  /** Nobody can be asked any more. */
  isGone: boolean;
  isVisible: boolean;
  message: string;
  resolveFunc?: (answer: boolean) => void;
}

/** What pages hold of their box: a question with two answers, and short notices. */
export class XcModal implements MessageBox {
  constructor(readonly ctx: Instance<BoxProps & BoxData, { handleCancel(): boolean }>) {}

  /** True for "确认". False for whatever else ends the question: "取消", the next question, the page's end. */
  popUp(message: string): Promise<boolean> {
    this.ctx.handleCancel();
    if (this.ctx.data.isGone) return Promise.resolve(false);
    return new Promise((resolveFunc) => this.ctx.setData({ isVisible: true, message, resolveFunc }));
  }

  /** Stays readable when the page goes back. */
  toastPopUp(text: string, duration = 1500): void {
    toast.show(translateNow(text), { duration });
  }
}

/** The back key answers a question of the page in front. */
function BackCancels({ cancel, children }: { cancel: () => boolean; children: ReactNode }) {
  const page = useCurrentPage();
  useBackKey(() => page?.isInFront() !== false && cancel());
  return children;
}

export const ConfirmToastBox = builderComponent<BoxProps, BoxData>()({
  displayName: 'Pivorac275104',
  configFactory: () => ({
    type: 'pivorac',
    data: () => ({ isGone: false, isVisible: false, message: '' }),
    methods: {
      /** False when no question was open. */
      answer(value: boolean): boolean {
        const { resolveFunc } = this.data;
        if (!resolveFunc) return false;
        this.setData({ isVisible: false, resolveFunc: undefined });
        resolveFunc(value);
        return true;
      },
      handleCancel(): boolean {
        return this.answer(false);
      },
      handleConfirm(): boolean {
        return this.answer(true);
      },
    },
    mounted() {
      this.triggerEvent('onInit', new XcModal(this));
    },
    unmounted() {
      this.handleCancel();
      this.setData({ isGone: true });
    },
  }),
  createStyles: (pm) => ({
    box: {
      width: pm(238),
      marginHorizontal: pm(41),
      marginBottom: pm(18),
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    message: {
      paddingHorizontal: pm(30),
      paddingVertical: pm(12),
      borderBottomWidth: 0.5,
      borderBottomColor: colors.hairline,
    },
    text: {
      width: pm(178),
      color: '#333333',
      fontSize: pm(12),
      lineHeight: pm(20),
      textAlign: 'center',
    } as const,
    buttons: { flexDirection: 'row', paddingBottom: pm(2) } as const,
    button: { flex: 1, alignItems: 'center', paddingVertical: pm(12) } as const,
    cancel: { borderRightWidth: 0.5, borderRightColor: colors.hairline },
    cancelText: { color: colors.caption, fontSize: pm(12), lineHeight: pm(20) },
    confirmText: { color: colors.text, fontSize: pm(12), lineHeight: pm(20) },
  }),
  render({ instance, s, t }) {
    const { isVisible, message, containerStyle, valueStyle, valueInputStyle } = instance.data;
    return (
      <Modal value={isVisible}>
        <BackCancels cancel={instance.handleCancel}>
          <View style={[s.box, containerStyle]}>
            <View style={[s.message, valueStyle]}>
              <Text style={[s.text, valueInputStyle]}>{t(message)}</Text>
            </View>
            <View style={s.buttons}>
              <View style={[s.button, s.cancel]} accessibilityRole="button" onClick={instance.handleCancel}>
                <Text style={s.cancelText}>{t('取消')}</Text>
              </View>
              <View style={s.button} accessibilityRole="button" onClick={instance.handleConfirm}>
                <Text style={s.confirmText}>{t('确认')}</Text>
              </View>
            </View>
          </View>
        </BackCancels>
      </Modal>
    );
  },
});
