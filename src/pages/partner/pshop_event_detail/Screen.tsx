/*
 * Renders one event as a scrolling picture, summary and rich text with a join button beneath.
 * `LoadedView` takes the load state and hands the loaded record to its child function; its retry
 * is bound to `onShow`, the same action that loads the page. The button runs `func2`, which joins
 * the event.
 */
import { PageFrame, PillButton } from '#/components';
import { LoadedView } from '#/components/LoadedView';
import { DisplayRichtext } from '#/components/DisplayRichtext';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, ScrollView, Text } from '#/kit/elements';
import { translateArticle } from '#/records';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('pshop_event_detail'),
  createStyles,
  workflowStoreOptionsFactory,
  // The title sits outside `LoadedView`, so it is rendered also while `state.data` is null and
  // falls back to an empty string then. The button is a sibling of the `ScrollView`, so it stays
  // in place while the content scrolls.
  render: ({ state, s, pm, t, bind }) => (
    <PageFrame title={t(state.data?.data.name ?? '')} barColor={colors.yellow}>
      <LoadedView state={state} onRetry={bind('View1:onClick:onShow:')}>
        {({ data: { image, summary, description } }) => (
          <>
            <ScrollView style={s.body} contentStyle={s.content}>
              <PivoracImage src={image} fop="e,640,640" style={s.picture} />
              <Text style={s.summary}>{t(summary)}</Text>
              <DisplayRichtext
                value={translateArticle(description, t)}
                contentWidth={pm(300)}
                fontSize={pm(12)}
                style={s.description}
              />
            </ScrollView>
            <PillButton
              text={t('参与')}
              width={100}
              height={35}
              style={s.join}
              onClick={bind('NativeButton1:onClick:func2:')}
            />
          </>
        )}
      </LoadedView>
    </PageFrame>
  ),
});
