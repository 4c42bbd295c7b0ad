import { type ReactNode, useEffect, useRef, useState } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';
import { showToast } from '#/runtime/api/dialogs';
import { useCurrentPage } from '#/runtime/createPage';
import { useCtrans } from '#/services/translations';

import { createLexicalEditorState, LexicalEditorEvent, type LexicalEditorState } from './lexicalEditorStates';

export interface PivoracLexicalEditorProps {
  /** A document of the rich-text editor; only the first one reaches the editor. */
  value?: string;
  onValueChange?: (event: { detail: string }) => unknown;
  style?: StyleProp<ViewStyle>;
  /** In place of the field's own look. */
  children?: ReactNode;
}

/** A rich text in a form: it tells how long the text is, and opens it on a screen of its own. */
export function PivoracLexicalEditor({ value, onValueChange, style, children }: PivoracLexicalEditorProps) {
  const { pm } = useResizeContext();
  const { t } = useCtrans();
  const page = useCurrentPage();
  const [state] = useState(() => createLexicalEditorState(value));

  const tell = useRef(onValueChange);
  useEffect(() => {
    tell.current = onValueChange;
  });
  useEffect(
    () =>
      LexicalEditorEvent.on('valueChange', (changed: LexicalEditorState) => {
        if (changed.id !== state.id) return;
        state.value = changed.value;
        if (!tell.current) return;
        tell.current({ detail: changed.value });
        showToast({ title: '富文本已更新' });
      }),
    [state],
  );

  const edit = () => page?.goToHref(`plugin-lexical?mode=edit&id=${state.id}`);
  if (children) {
    return (
      <View style={style} onClick={edit}>
        {children}
      </View>
    );
  }
  const paragraphs = value?.match(/"paragraph"/gi)?.length ?? 0;
  const text = { fontSize: pm(11), lineHeight: pm(30) };
  return (
    <View
      style={[
        { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: pm(10) },
        { borderWidth: pm(0.5), borderColor: colors.pale },
        style,
      ]}
    >
      <Text
        style={[text, { color: colors.text }]}
      >{`${t('富文本')}(${paragraphs}${t('段', paragraphs)})`}</Text>
      <View onClick={edit}>
        <Text style={[text, { color: '#2196F3' }]}>{t('点击编辑')}</Text>
      </View>
    </View>
  );
}
