import { colors } from '#/kit/colors';
import { type Handler, type InputProps, NativeInput, type TapEvent, Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

import { BottomSheet, type BottomSheetProps } from './BottomSheet';
import { ClearButton } from './ClearButton';

export interface FieldSheetProps
  extends
    Omit<BottomSheetProps, 'children'>,
    Pick<InputProps, 'type' | 'value' | 'placeholder' | 'maxLength' | 'onChange'> {
  /** The clear button at the end of the field. */
  onClear: Handler<TapEvent>;
  /** What is wrong with the text. */
  tip?: string | null;
}

/** A bottom sheet that asks for one text, such as a name. */
export function FieldSheet({
  type,
  value,
  placeholder,
  maxLength,
  onChange,
  onClear,
  tip,
  ...sheet
}: FieldSheetProps) {
  const { pm } = useResizeContext();
  return (
    <BottomSheet {...sheet}>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          height: pm(44),
          marginHorizontal: pm(13),
          paddingHorizontal: pm(13),
          borderWidth: 1,
          borderColor: colors.yellow,
          borderRadius: pm(10),
        }}
      >
        <NativeInput
          type={type}
          value={value}
          placeholder={placeholder}
          maxLength={maxLength}
          accessibilityLabel={sheet.title}
          cursorColor={colors.yellow}
          style={{ flex: 1, height: '100%', fontSize: pm(14) }}
          onChange={onChange}
          onConfirm={() => sheet.onConfirm?.()}
        />
        <ClearButton onClick={onClear} />
      </View>
      {!!tip && (
        <Text style={{ marginHorizontal: pm(13), marginTop: pm(6), color: colors.red, fontSize: pm(11) }}>
          {tip}
        </Text>
      )}
    </BottomSheet>
  );
}
