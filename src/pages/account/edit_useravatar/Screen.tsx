import { PageFrame, PictureBox } from '#/components';
import { pageKey } from '#/config/pages';
import { ScrollView } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

export default createPage({
  pageKey: pageKey('edit_useravatar'),
  workflowStoreOptionsFactory: () => ({ actions: { onCreateState: () => ({}) } }),
  render: ({ t }) => (
    <PageFrame title={t('编辑头像')}>
      <ScrollView>
        <PictureBox
          image="avatar-large"
          fop="e,500,500"
          width={320}
          height={300}
          accessibilityLabel={t('头像')}
        />
      </ScrollView>
    </PageFrame>
  ),
});
