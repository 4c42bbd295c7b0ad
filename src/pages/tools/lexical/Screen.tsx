/*
 * Hosts a web text editor in a WebView and hands its result back to the field that the page was
 * opened for. The field's current text is looked up by `id` in the shared lexical editor state and
 * injected, with the language, before the web page loads. A `valueChange` message from the web
 * page emits the new text under the same `id` and then navigates back.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { OfflineView } from '#/components/EmptyView';
import { getLexicalEditorState, LexicalEditorEvent } from '#/components/lexicalEditorStates';
import { PageFrame } from '#/components/PageFrame';
import { WebView } from '#/components/WebView';
import { appConfigBase } from '#/config/app';
import { readWebMessage } from '#/kit/webMessage';
import { createPage } from '#/runtime/createPage';
import { getLang } from '#/services/stored';

interface EditorProps {
  mode: string;
  id: string;
  onDone: () => void;
}

function Editor({ mode, id, onDone }: EditorProps) {
  const [hasFailed, setFailed] = useState(false);
  // The initializer runs once per mount, so trying again after a failed load injects the same
  // text. An id without state gives an empty value.
  const [data] = useState(() =>
    JSON.stringify({ value: getLexicalEditorState(id)?.value ?? '', lang: getLang() }),
  );

  function receive(text: string) {
    const message = readWebMessage<{ type: string; payload: { value: string } }>(text);
    if (message?.type !== 'valueChange') return;
    // When the field's state has gone meanwhile, nothing is emitted, but the page still closes.
    if (getLexicalEditorState(id))
      LexicalEditorEvent.emit('valueChange', { id, value: message.payload.value });
    onDone();
  }

  if (hasFailed) return <OfflineView onRefresh={() => setFailed(false)} />;
  return (
    <WebView
      uri={`${appConfigBase.rootUrl}/qapi/fapp/ilexical?scene=zolapp&mode=${encodeURIComponent(mode)}`}
      scriptBefore={`window.injectedJavaScriptBeforeContentLoadedData=${data}`}
      onMessage={receive}
      onFailure={() => setFailed(true)}
      style={styles.editor}
    />
  );
}

/** Edits the text of a rich-text field. Leaving it by the back key saves nothing. */
export default createPage({
  pageKey: 'plugin-lexical',
  workflowStoreOptionsFactory: () => ({ actions: {} }),
  render({ context }) {
    const { mode = 'edit', id = 'lexical-editor-0' } = context.query;
    return (
      <PageFrame>
        <Editor mode={mode} id={id} onDone={() => context.navigateBack()} />
      </PageFrame>
    );
  },
});

const styles = StyleSheet.create({ editor: { flex: 1 } });
