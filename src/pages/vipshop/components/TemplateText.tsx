import { type StyleProp, type TextStyle } from 'react-native';

import { Text } from '#/kit/elements';
import { filters } from '#/kit/formatters';

export interface TemplateTextProps {
  /** "Order ${t1}"; a placeholder may lead into a record or list, "${t2.names[0]}". */
  template: string;
  t1?: unknown;
  t2?: unknown;
  t3?: unknown;
  t4?: unknown;
  textStyle?: StyleProp<TextStyle>;
}

/** A text with up to four values in it, in the order that the template's language wants. */
export const TemplateText = ({ template, textStyle, ...slots }: TemplateTextProps) => (
  <Text numberOfLines={1} style={textStyle}>
    {filters.formatByTemplate(template, slots)}
  </Text>
);
TemplateText.displayName = 'Pivorac179553';
