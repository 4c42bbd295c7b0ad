import { type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text as PlainText, type TextStyle } from 'react-native';

import { dateformat } from '#/kit/formatters';
import { textFont } from '#/kit/styles';

export interface TextProps {
  /** The text, when it isn't given as children. */
  text?: ReactNode;
  children?: ReactNode;
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
  allowFontScaling?: boolean;
  selectable?: boolean;
  /** A page's title. */
  accessibilityRole?: 'header';
  /** For words within a text; what stands alone is a `View` with `onClick`. */
  onPress?: () => void;
  testID?: string;
}

export function Text({
  text,
  children,
  style,
  allowFontScaling = false,
  selectable = false,
  ...rest
}: TextProps) {
  return (
    <PlainText
      allowFontScaling={allowFontScaling}
      selectable={selectable}
      style={[styles.text, style]}
      {...rest}
    >
      {children ?? text}
    </PlainText>
  );
}

export interface DisplayDateProps extends Omit<TextProps, 'text' | 'children'> {
  value: unknown;
  /** As `dateformat` takes it: "date", "datetime" or "time". */
  format?: string;
}

export function DisplayDate({ value, format, ...rest }: DisplayDateProps) {
  return <Text {...rest} text={dateformat(value, format)} />;
}

const styles = StyleSheet.create({ text: textFont });
