import {
  type Handler,
  type InputProps,
  NativeInput,
  PivoracImage,
  type TapEvent,
  Text,
  View,
} from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { useCtrans } from '#/services/translations';

import { BottomSheet, type BottomSheetProps } from './BottomSheet';

export interface FieldSheetProps
  extends
    Omit<BottomSheetProps, 'children'>,
    Pick<InputProps, 'value' | 'placeholder' | 'maxLength' | 'onChange'> {
  /** The cross at the end of the field. */
  onClear: Handler<TapEvent>;
  /** What is wrong with the text. */
  tip?: string | null;
}

/** A bottom sheet that asks for one text, such as a name. */
export function FieldSheet({
  value,
  placeholder,
  maxLength,
  onChange,
  onClear,
  tip,
  ...sheet
}: FieldSheetProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  return (
    <BottomSheet {...sheet}>
      <View
        style={{
          flexDirection: 'row',
          alignItems: 'center',
          height: pm(44),
          marginHorizontal: pm(16),
          paddingLeft: pm(14),
          borderWidth: 1,
          borderColor: '#FFD355',
          borderRadius: pm(10),
        }}
      >
        <NativeInput
          value={value}
          placeholder={placeholder}
          maxLength={maxLength}
          accessibilityLabel={sheet.title}
          cursorColor="#FFD355"
          style={{ flex: 1, height: '100%', fontSize: pm(14) }}
          onChange={onChange}
        />
        <View
          accessibilityLabel={t('清空')}
          onClick={onClear}
          style={{ height: '100%', justifyContent: 'center', paddingHorizontal: pm(12) }}
        >
          <PivoracImage src="clear" style={{ width: pm(20), height: pm(20) }} />
        </View>
      </View>
      {!!tip && (
        <Text style={{ marginHorizontal: pm(16), marginTop: pm(6), color: '#FF6D6D', fontSize: pm(11) }}>
          {tip}
        </Text>
      )}
    </BottomSheet>
  );
}
