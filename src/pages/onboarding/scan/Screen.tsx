import { useEffect } from 'react';

import { PageFrame } from '#/components';
import { BackArrow } from '#/components/BackArrow';
import { CodeScanner, useCameraPermission } from '#/components/CodeScanner';
import { pageKey } from '#/config/pages';
import { PivoracImage, View } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { statusBar } from '#/platform/statusBar';
import { createPage, type ViewOf } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

const createStyles = (pm: Pm) =>
  pageStyles({
    bar: { position: 'absolute', left: 0, top: pm(12), height: pm(38) },
    icon: { width: 20, height: 20 },
    torch: {
      position: 'absolute',
      bottom: 100,
      alignSelf: 'center',
      padding: 12,
      borderRadius: pm(30),
      backgroundColor: '#00000033',
    },
    torchOn: { backgroundColor: '#FFFFFF' },
  });
type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;

function Scanner({ state: { torch }, s, t, bind, context }: Page) {
  const permission = useCameraPermission();
  useEffect(() => {
    if (permission === 'denied') {
      void context.showModal({
        title: '提示',
        content: '请授权允许使用相机权限, 以支持扫码功能',
        showCancel: false,
        confirmText: '确定',
      });
    }
    if (permission !== 'granted') return undefined;
    statusBar.setHidden(true);
    return () => statusBar.setHidden(false);
  }, [permission, context]);

  const onCode = bind('LumappCloud1:input:func1:');
  return (
    <>
      {permission === 'granted' && (
        <CodeScanner kinds={['qr']} isTorchOn={torch} onCode={({ data }) => void onCode(data)}>
          <View
            accessibilityRole="switch"
            accessibilityLabel={t('手电筒')}
            accessibilityState={{ checked: torch }}
            style={[s.torch, torch && s.torchOn]}
            onClick={bind('View1:onClick:func3:')}
          >
            <PivoracImage src={torch ? 'torch-on' : 'torch-off'} style={s.icon} />
          </View>
        </CodeScanner>
      )}
      <View style={s.bar}>
        <BackArrow color="#FFFFFF" onClick={bind('LumappCloud1:goBack:func2:')} />
      </View>
    </>
  );
}

/** Reads one QR code for the page that opened it. */
export default createPage({
  pageKey: pageKey('scan'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => (
    <PageFrame backgroundColor="#000000" theme="dark" safeArea={false}>
      <Scanner {...page} />
    </PageFrame>
  ),
});
