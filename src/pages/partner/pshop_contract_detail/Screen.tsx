/*
 * Draws a fixed title and one line of text in a scroll view. It loads nothing: its state is an
 * empty object and onCreateState is its only action.
 */
import { PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView, Text } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

/** Nothing leads here yet. */
export default createPage({
  pageKey: pageKey('pshop_contract_detail'),
  workflowStoreOptionsFactory: () => ({ actions: { onCreateState: () => ({}) } }),
  render: ({ t }) => (
    <PageFrame title={t('测试自定义标题')}>
      <ScrollView>
        <Text>{t('这是一个文本组件')}</Text>
      </ScrollView>
    </PageFrame>
  ),
});
