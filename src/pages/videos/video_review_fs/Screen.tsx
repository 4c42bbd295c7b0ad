import { PageFrame } from '#/components';
import { RecordingTimeline } from '#/components/RecordingTimeline';
import { pageKey } from '#/config/pages';
import { NativeButton, PivoracImage, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';
import { useLandscape } from '#/runtime/landscape';

import { workflowStoreOptionsFactory } from '../review/actions';
import { Picture, Rates } from '../review/Picture';
import { createStyles, type Page } from '../review/styles';

function Review(page: Page) {
  const { state, s, t, bind } = page;
  useLandscape();
  return (
    <>
      <Picture {...page} />
      {state.showTool && (
        <NativeButton
          kind="back"
          style={s.back}
          accessibilityLabel={t('返回')}
          onClick={bind('Image1:onClick:clickToBack:')}
        >
          <PivoracImage src="back" color="#FFFFFF" style={s.backIcon} />
        </NativeButton>
      )}
      {/* Out of sight it keeps its place. */}
      <View style={[s.band, !state.showTool && s.hidden]} pointerEvents={state.showTool ? 'auto' : 'none'}>
        <RecordingTimeline
          day={state.day}
          recordings={state.videos}
          start={state.minute ?? undefined}
          onRest={bind('ScrollView1:onScroll:func9:')}
          onMove={bind('ScrollView1:onScroll:func10:')}
        />
      </View>
      <Rates {...page} />
    </>
  );
}

export default createPage({
  pageKey: pageKey('video_review_fs'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => (
    <PageFrame theme="dark" backgroundColor="#000000" safeArea={false}>
      <Review {...page} />
    </PageFrame>
  ),
});
