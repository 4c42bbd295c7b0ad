import { PageFrame } from '#/components/PageFrame';
import { Text } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { WebFrame } from './WebFrame';

/** A plain browser for one web address, with the app's own header. */
export default createPage({
  pageKey: 'plugin-webview',
  workflowStoreOptionsFactory: () => ({ actions: {} }),
  render({ context, t }) {
    const { url = '', title } = context.query;
    if (!/^https?:/i.test(url)) return <Text>{t('请提供 URL')}</Text>;
    return (
      <PageFrame title={t(title || '预览')}>
        <WebFrame url={url} />
      </PageFrame>
    );
  },
});
