import { Children, Fragment, type ReactNode } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

import { type Handler, PivoracImage, ShadowView, type TapEvent, Text, View } from '#/kit/elements';
import { colors } from '#/kit/colors';
import { useResizeContext } from '#/kit/resize';

export interface MenuRowProps {
  label: string;
  /** The label stands out from what is set beside it. */
  strong?: boolean;
  /** A word on red after the label. */
  badge?: string;
  /** Small words under the label. */
  hint?: string;
  /** Packaged picture before the label, by its name. */
  icon?: string;
  /** At the right end: a text, or a control such as a switch. */
  value?: ReactNode;
  /** What the row asks for while its value is empty. */
  placeholder?: string;
  arrow?: boolean;
  onClick?: Handler<TapEvent>;
  dataset?: Record<string, unknown>;
}

/** A row that shows a setting or leads on. */
export function MenuRow({
  label,
  strong,
  badge,
  hint,
  icon,
  value,
  placeholder,
  arrow = true,
  onClick,
  dataset,
}: MenuRowProps) {
  const { pm } = useResizeContext();
  return (
    <View
      onClick={onClick}
      dataset={dataset}
      pressedStyle={{ backgroundColor: colors.page }}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        minHeight: pm(50),
        paddingHorizontal: pm(14),
        paddingVertical: pm(10),
        gap: pm(8),
      }}
    >
      {!!icon && <PivoracImage src={icon} style={{ width: pm(18), height: pm(18) }} />}
      <View style={{ flex: 1, flexDirection: 'row', alignItems: 'center', gap: pm(8) }}>
        <View style={{ flex: 1, gap: pm(2) }}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: pm(6) }}>
            <Text style={{ color: colors.text, fontSize: pm(14), fontWeight: strong ? 'bold' : 'normal' }}>
              {label}
            </Text>
            {!!badge && (
              <View style={{ paddingHorizontal: pm(5), borderRadius: pm(7), backgroundColor: colors.red }}>
                <Text style={{ color: '#FFFFFF', fontSize: pm(9), lineHeight: pm(14) }}>{badge}</Text>
              </View>
            )}
          </View>
          {!!hint && <Text style={{ color: colors.caption, fontSize: pm(10) }}>{hint}</Text>}
        </View>
        {(!value || typeof value !== 'object') && (
          <Text
            style={{
              maxWidth: '65%',
              color: value ? colors.secondary : colors.placeholder,
              fontSize: pm(13),
              textAlign: 'right',
            }}
          >
            {value || placeholder}
          </Text>
        )}
      </View>
      {typeof value === 'object' && value}
      {arrow && <PivoracImage src="row-arrow" style={{ width: pm(16), height: pm(16) }} />}
    </View>
  );
}

/** A white card around rows, with thin lines between them. */
export function SettingsCard({ children, style }: { children?: ReactNode; style?: StyleProp<ViewStyle> }) {
  const { pm } = useResizeContext();
  const rows = Children.toArray(children);
  return (
    <ShadowView containerStyle={{ alignSelf: 'center' }}>
      <View
        style={[
          {
            width: pm(300),
            borderRadius: pm(10),
            overflow: 'hidden',
            backgroundColor: colors.card,
          },
          style,
        ]}
      >
        {rows.map((row, index) => (
          <Fragment key={index}>
            {index > 0 && (
              <View style={{ height: 1, marginHorizontal: pm(14), backgroundColor: colors.hairline }} />
            )}
            {row}
          </Fragment>
        ))}
      </View>
    </ShadowView>
  );
}
