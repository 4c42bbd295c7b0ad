/*
 * Scans a code with the camera and hands it back by two routes, storage and a global event, before
 * it leaves the page. The query may set the prompt's text, colour and size, and the id that ties
 * the result to its request. The camera view is mounted once permission is granted; the button
 * back is there throughout.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { CodeScanner, useCameraPermission } from '#/components/CodeScanner';
import { PageFrame } from '#/components/PageFrame';
import { SafeAreaSpacer, StatusBarSpacer } from '#/components/Spacers';
import { globalEvents } from '#/kit/events';
import { Text, View } from '#/kit/elements';
import { type ScannedCode } from '#/platform/types';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { getNextScanId, SCAN_EVENT } from '#/runtime/navigation';

const SCANNED_CODE = 'zolapp:plugin-barcode:data';

/**
 * Text that is no valid encoding, such as 100%, makes decodeURIComponent throw and is shown as it
 * came.
 */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

function Scanner({ context, t }: { context: PageContext<object>; t: (text: string) => string }) {
  const { text, color, fontSize, scanId: wanted } = context.query;
  // The initialiser runs once per mount, so rendering again does not draw a new id. A missing or
  // unreadable id gives NaN, and that or 0 falls through to getNextScanId.
  const [scanId] = useState(() => parseInt(String(wanted)) || getNextScanId());
  const permission = useCameraPermission();
  const back = () => context.navigateBack();

  async function handOver({ type, data }: ScannedCode) {
    const record = { type, data, scanId };
    // Stored before the event goes out, so a listener can already read the record from storage.
    await context.setStorage(SCANNED_CODE, record);
    globalEvents.emit(SCAN_EVENT, record);
    back();
  }

  // parseInt takes 20px as 20; nothing usable, or 0, gives 16.
  const promptStyle = [
    styles.prompt,
    { color: color ? decode(color) : '#FFFFFF', fontSize: parseInt(fontSize ?? '') || 16 },
  ];
  // States other than denied count as still asking; once granted, neither text is shown.
  const notice = permission === 'denied' ? '请授予使用摄像头扫码权限' : '正在请求使用摄像头扫码权限';
  return (
    <>
      {permission === 'granted' && (
        <CodeScanner kinds={['qr', 'pdf417']} onCode={(code) => void handOver(code)}>
          <View pointerEvents="none" style={styles.top}>
            <StatusBarSpacer />
            <Text style={promptStyle}>{text ? decode(text) : t('请对准二维码/条形码扫描')}</Text>
          </View>
        </CodeScanner>
      )}
      <View pointerEvents="box-none" style={styles.bottom}>
        {permission !== 'granted' && <Text style={styles.notice}>{t(notice)}</Text>}
        <View style={styles.button} onClick={back}>
          <Text style={styles.buttonText}>{t('返回')}</Text>
        </View>
        <SafeAreaSpacer />
      </View>
    </>
  );
}

/** Reads one code for whoever called `scanCode`, or for a web page. */
export default createPage({
  pageKey: 'plugin-barcode',
  workflowStoreOptionsFactory: () => ({ actions: {} }),
  render: ({ context, t }) => (
    <PageFrame backgroundColor="#000000" theme="dark" safeArea={false}>
      <Scanner context={context} t={t} />
    </PageFrame>
  ),
});

/**
 * The prompt's box starts at 56 + 30 = 86 from the top, and the status bar spacer inside it moves
 * the text further down.
 */
const HEADER_HEIGHT = 56;

const styles = StyleSheet.create({
  top: { position: 'absolute', top: HEADER_HEIGHT + 30, left: 20, right: 20 },
  prompt: { textAlign: 'center' },
  bottom: { position: 'absolute', bottom: 30, left: 0, right: 0, alignItems: 'center', gap: 16 },
  notice: { color: '#FFFFFF', fontSize: 14 },
  button: {
    width: 200,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: '#FFFFFF',
  },
  buttonText: { color: '#000000', fontSize: 16 },
});
