import { FailureView, PageFrame } from '#/components';
import { DisplayRichtext } from '#/components/DisplayRichtext';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { translateArticle } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

function Message({ state: { item, failure }, s, t, pm, bind }: Page) {
  if (!item && failure) return <FailureView failure={failure} onRetry={bind('View1:onClick:onShow:')} />;
  if (!item) return null;
  return (
    <>
      <View style={s.head}>
        <PivoracImage src="message" style={s.icon} />
        <Text style={s.name}>{t(item.data.name)}</Text>
        <Text style={s.time}>{dateformat(item.created, 'datetimeseconds')}</Text>
      </View>
      <ScrollView showScrollbar style={s.body} contentStyle={s.content}>
        <DisplayRichtext
          value={translateArticle(item.data.description, t)}
          contentWidth={pm(292)}
          fontSize={pm(12)}
        />
      </ScrollView>
    </>
  );
}

export default createPage({
  pageKey: pageKey('service_messagedetail'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => (
    <PageFrame title={page.t('消息详情')} backgroundColor="#FFFFFF">
      <Message {...page} />
    </PageFrame>
  ),
});
