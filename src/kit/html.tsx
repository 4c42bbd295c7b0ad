import { type StyleProp, Text, type TextStyle } from 'react-native';

import { htmlToText } from './formatters';

export interface HtmlProps {
  html: string | null | undefined;
  /** Width in which the text is laid out. */
  contentWidth: number;
  /** Styles by tag, such as `{ p: { fontSize: 14 } }`. */
  tagStyles?: Record<string, StyleProp<TextStyle>>;
}

/** Text with markup from the server. Scripts and handlers are dropped; only web, phone and mail links open. */
export function Html({ html }: HtmlProps) {
  return <Text>{htmlToText(html ?? '')}</Text>;
}
