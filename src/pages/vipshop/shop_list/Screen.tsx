import { PageFrame } from '#/components';
import { pageKey } from '#/config/pages';
import { Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { createStyles } from './styles';

/** Holds the place of the shop that is to come. */
export default createPage({
  pageKey: pageKey('shop_list'),
  createStyles,
  workflowStoreOptionsFactory: () => ({ actions: {} }),
  render: ({ s, t }) => (
    <PageFrame title={t('商城列表')}>
      <View style={s.middle}>
        <Text numberOfLines={1} style={s.text}>
          {t('敬请期待......')}
        </Text>
      </View>
    </PageFrame>
  ),
});
