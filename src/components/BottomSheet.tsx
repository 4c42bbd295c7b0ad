import { type ReactNode } from 'react';

import { colors } from '#/kit/colors';
import { Modal, PickerView, type PickerViewProps, ScrollView, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { PillButton } from './PillButton';
import { SafeAreaSpacer } from './Spacers';

export interface BottomSheetProps {
  /** The page's flag; the sheet never closes itself. */
  visible: boolean;
  title?: string;
  /** The cancel button, a tap beside the sheet, and the phone's back key. */
  onCancel: () => unknown;
  /** Without it the sheet has no buttons of its own. */
  onConfirm?: () => unknown;
  cancelText?: string;
  confirmText?: string;
  children?: ReactNode;
}

/** A panel that rises from the lower edge, and above the keyboard. */
export function BottomSheet({
  visible,
  title,
  onCancel,
  onConfirm,
  cancelText,
  confirmText,
  children,
}: BottomSheetProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <Modal
      value={visible}
      maskClosable
      appendKeyboardHeight
      rootStyle={{ justifyContent: 'flex-end' }}
      accessibilityLabel={title}
      onValueChange={onCancel}
    >
      <View
        style={{
          width: '100%',
          maxHeight: '100%',
          backgroundColor: colors.card,
          borderTopLeftRadius: pm(14),
          borderTopRightRadius: pm(14),
          overflow: 'hidden',
        }}
      >
        {!!title && (
          <Text
            style={{
              paddingVertical: pm(16),
              color: colors.text,
              fontSize: pm(15),
              fontWeight: 'bold',
              textAlign: 'center',
            }}
          >
            {title}
          </Text>
        )}
        <ScrollView style={{ flexGrow: 0 }}>{children}</ScrollView>
        {onConfirm && (
          <View
            style={{ flexDirection: 'row', gap: pm(12), paddingHorizontal: pm(13), paddingVertical: pm(16) }}
          >
            <PillButton look="quiet" text={cancelText ?? t('取消')} onClick={onCancel} style={{ flex: 1 }} />
            <PillButton
              text={confirmText ?? t('保存')}
              onClick={onConfirm}
              style={{ flex: 1, backgroundColor: '#FFDA67' }}
            />
          </View>
        )}
        <SafeAreaSpacer />
      </View>
    </Modal>
  );
}

export type WheelSheetProps = Omit<BottomSheetProps, 'children'> &
  Pick<PickerViewProps, 'range' | 'value' | 'nextLabel' | 'names' | 'onChange'>;

/** A bottom sheet to choose by turning wheels. */
export function WheelSheet({ range, value, nextLabel, names, onChange, ...sheet }: WheelSheetProps) {
  return (
    <BottomSheet {...sheet}>
      <PickerView
        {...{ range, value, nextLabel, onChange }}
        names={names ?? (sheet.title && range.length === 1 ? [sheet.title] : undefined)}
      />
    </BottomSheet>
  );
}
