import { useEffect, useState } from 'react';

import { EmptyView } from '#/components/EmptyView';
import { PageFrame } from '#/components/PageFrame';
import { StatusBarSpacer } from '#/components/Spacers';
import { MEDIA_TEST_URL } from '#/config/app';
import { View } from '#/kit/elements';
import { androidPermissions } from '#/platform/androidPermissions';
import { setStorage } from '#/runtime/api/storage';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { getLang } from '#/services/stored';

import { mediaPermissions } from './mediaPermissions';
import { originOf } from './messages';
import { TalkingFrame } from './TalkingFrame';

function addressOf(parameter: string | undefined): string | undefined {
  if (!parameter) return undefined;
  try {
    const address = decodeURIComponent(parameter);
    return originOf(address) && address;
  } catch {
    return undefined;
  }
}

interface Message {
  action?: string;
  params?: { key: string; value: unknown };
}

function Panes({ context, t }: { context: PageContext<object>; t: (text: string) => string }) {
  const [isAllowed, setAllowed] = useState(false);
  useEffect(() => {
    console.log('[WebRTCScreen] start', context.query);
    void androidPermissions.request(mediaPermissions).then((results) => {
      console.log('[webrtc] results', results);
      setAllowed(mediaPermissions.every((name) => results[name] === 'granted'));
    });
  }, [context]);

  async function receive(text: string): Promise<void> {
    console.log('[webrtc] message', text.slice(0, 150));
    try {
      const { action, params } = JSON.parse(text) as Message;
      if (action === 'navigateBack') context.navigateBack();
      if (action === 'setStorage' && params) await setStorage(params.key, params.value);
    } catch (error) {
      console.error('[webrtc]', error);
    }
  }

  const { url, url2 } = context.query;
  const first = url ? addressOf(url) : `${MEDIA_TEST_URL}#${getLang()}`;
  const second = addressOf(url2);
  const pane = (address: string, flex: number) => (
    <TalkingFrame
      url={address}
      style={{ flex }}
      onMessage={(text, sender) => {
        if (originOf(sender) === originOf(address)) void receive(text);
      }}
    />
  );
  if (!isAllowed || !first) {
    return (
      <EmptyView
        text={t(isAllowed ? '请提供 URL 参数' : '请授权使用')}
        buttonText={t('返回')}
        onClick={() => context.navigateBack()}
      />
    );
  }
  return (
    <View style={{ flex: 1 }}>
      {pane(first, 6)}
      {!!second && pane(second, 4)}
    </View>
  );
}

/** One web page, or two above each other, which use the phone's camera and microphone. */
export default createPage({
  pageKey: 'plugin-webrtc',
  workflowStoreOptionsFactory: () => ({ actions: {} }),
  render: ({ context, t }) => (
    <PageFrame>
      <StatusBarSpacer />
      <Panes context={context} t={t} />
    </PageFrame>
  ),
});
