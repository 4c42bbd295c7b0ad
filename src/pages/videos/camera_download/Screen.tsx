/*
 * Shows a fixed title and one line of fixed text, with no actions beyond creating its state.
 */
import { PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView, Text } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

/** Nothing leads here. */
export default createPage({
  pageKey: pageKey('camera_download'),
  createStyles: (pm) => ({ text: { maxWidth: pm(100) } }),
  // The page has nothing to remember, so its state starts as an empty object.
  workflowStoreOptionsFactory: () => ({ actions: { onCreateState: () => ({}) } }),
  render: ({ s, t }) => (
    <PageFrame title={t('首页')}>
      <ScrollView>
        <Text numberOfLines={1} style={s.text}>
          {t('这是一个文本组件')}
        </Text>
      </ScrollView>
    </PageFrame>
  ),
});
