import { colors } from '#/kit/colors';
import {
  type Handler,
  type InputProps,
  NativeInput,
  PivoracImage,
  type TapEvent,
  View,
} from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

import { ClearButton } from './ClearButton';

export interface SearchFieldProps extends InputProps {
  /** Told when the user empties the field with its clear button, which shows while there is a text. */
  onClear: Handler<TapEvent>;
}

/** A field for words to look for; it fills its row. */
export function SearchField({ onClear, ...input }: SearchFieldProps) {
  const { pm } = useResizeContext();
  return (
    <View
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        flexGrow: 1,
        flexShrink: 1,
        height: pm(36),
        paddingHorizontal: pm(12),
        borderRadius: pm(18),
        backgroundColor: colors.card,
      }}
    >
      <PivoracImage src="search" color={colors.caption} style={{ width: pm(16), height: pm(16) }} />
      <NativeInput
        cursorColor={colors.yellow}
        confirmType="search"
        accessibilityLabel={input.placeholder}
        style={{ flex: 1, height: '100%', marginLeft: pm(8), fontSize: pm(13) }}
        {...input}
      />
      {!!input.value && <ClearButton onClick={onClear} />}
    </View>
  );
}
