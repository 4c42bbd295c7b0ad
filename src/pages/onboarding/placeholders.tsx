import { type ReactNode } from 'react';

import { PageFrame } from '#/components';
import { pageKey, type PageSlug } from '#/config/pages';
import { type Pm } from '#/kit/resize';
import { PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

/** A page that keeps its place for what is to come. */
const placeholder = (
  slug: PageSlug,
  title = '测试自定义标题',
  draw: (view: { t: (text: string) => string; pm: Pm }) => ReactNode = ({ t, pm }) => (
    <Text numberOfLines={1} style={{ padding: pm(16) }}>
      {t('这是一个文本组件')}
    </Text>
  ),
) => ({
  default: createPage({
    pageKey: pageKey(slug),
    workflowStoreOptionsFactory: () => ({ actions: {} }),
    render: (page) => <PageFrame title={page.t(title)}>{draw(page)}</PageFrame>,
  }),
});

export const net_wifi_step2 = placeholder('net_wifi_step2');
export const net_wifi_step3 = placeholder('net_wifi_step3');
export const wifi_net_config_debugapp = placeholder('wifi_net_config_debugapp');
export const ble = placeholder('ble', '调试页面', ({ pm }) => (
  <View style={{ alignItems: 'center', paddingTop: pm(20) }}>
    <PivoracImage src="pet-unknown" style={{ width: pm(100), height: pm(100), borderRadius: pm(50) }} />
  </View>
));
