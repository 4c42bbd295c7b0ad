import { PageFrame, PillButton } from '#/components';
import { pageKey, type PageSlug } from '#/config/pages';
import { ScrollView } from '#/kit/elements';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload, createPage } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

const items = [
  { slug: 'bt_net_config_debugapp', name: '蓝牙配网' },
  { slug: 'wifi_net_config_debugapp', name: 'wifi配网' },
] as const;

export default createPage({
  pageKey: pageKey('debugentrance'),
  workflowStoreOptionsFactory: (context: PageContext<object>) => ({
    actions: {
      func1: (_: unknown, { context: { eventData: slug } }: ActionPayload<unknown, PageSlug>) =>
        pageActions(context).openPage(slug),
    },
  }),
  render: ({ t, pm, bind }) => (
    <PageFrame title={t('调试入口')}>
      <ScrollView contentStyle={{ flexDirection: 'row', gap: pm(12), padding: pm(16) }}>
        {items.map(({ slug, name }) => (
          <PillButton
            key={slug}
            text={t(name)}
            style={{ flex: 1 }}
            onClick={bind('View1:onClick:func1:', { eventData: slug })}
          />
        ))}
      </ScrollView>
    </PageFrame>
  ),
});
