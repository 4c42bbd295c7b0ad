/*
 * Shows one message: a fixed head with name and time, and its article in a scrolling body below.
 * LoadedView stands between the state and Article, which is thus given a message that is there.
 */
import { PageFrame } from '#/components';
import { DisplayRichtext } from '#/components/DisplayRichtext';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { type Message, translateArticle } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The text width of 292 and the padding of 14 on either side in styles.ts make 320, so these
 * change together.
 */
const Article = ({ page: { s, t, pm }, message }: { page: Page; message: Message }) => (
  <>
    <View style={s.head}>
      <PivoracImage src="message" style={s.icon} />
      <Text style={s.name}>{t(message.data.name)}</Text>
      <Text style={s.time}>{dateformat(message.created, 'datetimeseconds')}</Text>
    </View>
    <ScrollView showScrollbar style={s.body} contentStyle={s.content}>
      <DisplayRichtext
        value={translateArticle(message.data.description, t)}
        contentWidth={pm(292)}
        fontSize={pm(12)}
      />
    </ScrollView>
  </>
);

export default createPage({
  pageKey: pageKey('service_messagedetail'),
  createStyles,
  workflowStoreOptionsFactory,
  // Trying again runs onShow as a whole, so a message that loads then is also marked as read.
  render: (page) => (
    <PageFrame title={page.t('消息详情')} backgroundColor="#FFFFFF">
      <LoadedView state={page.state} onRetry={page.bind('View1:onClick:onShow:')}>
        {(message) => <Article page={page} message={message} />}
      </LoadedView>
    </PageFrame>
  ),
});
