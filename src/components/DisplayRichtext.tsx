import { useState } from 'react';
import { type StyleProp, type ViewStyle } from 'react-native';

import { appConfigBase } from '#/config/app';
import { View } from '#/kit/elements';
import { Html } from '#/kit/html';
import { readWebMessage } from '#/kit/webMessage';
import { isEditorDocument } from '#/runtime/api/system';
import { previewImage } from '#/runtime/overlays/requests';

import { WebView } from './WebView';

interface PreviewPayload {
  urls: string[];
  current: string;
}

interface DocumentProps {
  value: string;
  disablePreviewImage?: boolean;
  disableSelect?: boolean;
  onPreviewImage?: (pictures: PreviewPayload) => unknown;
  /** The view itself opens no link of a document. */
  onOpenLink?: (link: unknown) => unknown;
}

export interface DisplayRichtextProps extends Omit<DocumentProps, 'value'> {
  /** HTML, or a document of the rich-text editor. */
  value?: string | null;
  contentWidth: number;
  /** Of paragraphs in HTML. */
  fontSize?: number;
  style?: StyleProp<ViewStyle>;
}

interface Message {
  type?: string;
  payload?: Partial<PreviewPayload> & { height?: number };
}

/** A document of the editor, rendered by the server's preview page and as high as its content. */
export function PivoracLexicalPreview({
  value,
  disablePreviewImage,
  disableSelect,
  onPreviewImage,
  onOpenLink,
}: DocumentProps) {
  const [height, setHeight] = useState(0);
  const data = JSON.stringify({ value, disableSelect });

  function receive(text: string) {
    const message = readWebMessage<Message>(text);
    const payload = message?.payload;
    if (!payload) return;
    console.log('PivoracLexicalPreview', message);
    if (message.type === 'heightChange' && typeof payload.height === 'number') setHeight(payload.height);
    if (message.type === 'openLink') onOpenLink?.(payload);
    if (message.type === 'previewImage' && Array.isArray(payload.urls)) {
      const pictures = { urls: payload.urls, current: payload.current ?? '' };
      onPreviewImage?.(pictures);
      if (!disablePreviewImage) previewImage(pictures);
    }
  }

  return (
    <WebView
      // The page reads its data only once.
      key={data}
      uri={`${appConfigBase.rootUrl}/qapi/fapp/ilexical?scene=zolapp&mode=preview`}
      scriptBefore={`window.injectedJavaScriptBeforeContentLoadedData=${data}`}
      onMessage={receive}
      style={{ height }}
    />
  );
}

/** A text with markup from the server. */
export function DisplayRichtext({ value, contentWidth, fontSize, style, ...document }: DisplayRichtextProps) {
  return (
    <View style={style}>
      {value && isEditorDocument(value) ? (
        <PivoracLexicalPreview value={value} {...document} />
      ) : (
        <Html html={value ?? ''} contentWidth={contentWidth} tagStyles={{ p: { fontSize } }} />
      )}
    </View>
  );
}
