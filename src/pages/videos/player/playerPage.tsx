/*
 * Builds the page that plays one video, for two routes that differ in their key and in
 * `staysFull`. What is drawn follows from the state: a wait while there is neither video nor
 * failure, a failure that can be retried, or the player with the controls of its layout. The sheet
 * and the download box are rendered in every case and open by their own state.
 */
import { FailureView, PageFrame } from '#/components';
import { ClipPlayer } from '#/components/ClipPlayer';
import { LongWait } from '#/components/LongWait';
import { BackArrow } from '#/components/BackArrow';
import { pageKey } from '#/config/pages';
import { NativeButton, PivoracImage, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';
import { useLandscape } from '#/runtime/landscape';

import { playerActions } from './actions';
import { FullScreenControls, UprightControls } from './Controls';
import { ActionSheet, DownloadDialog } from './Dialogs';
import { createStyles, type Page } from './styles';

/**
 * The button waits for the video, because what the sheet offers works on `state.video`.
 */
const Header = ({ state, s, t, bind, context }: Page) => (
  <>
    <BackArrow color="#FFFFFF" onClick={() => context.navigateBack()} />
    {state.video && (
      <NativeButton style={s.more} accessibilityLabel={t('更多')} onClick={bind('View4:onClick:func18:')}>
        <PivoracImage src="more" color="#FFFFFF" style={s.moreIcon} />
      </NativeButton>
    )}
  </>
);

/** Both layouts hold the same player, which plays on when one takes the place of the other. */
function Player(page: Page) {
  // The page renders this only when `state.video` is set, which the `!` below rely on.
  const { state, s, bind } = page;
  useLandscape(state.fullScreen);
  // React mounts the controls anew when this type changes, but `ClipPlayer` keeps its position in
  // the tree and with it its state. Two separate `ClipPlayer` branches of different shape would
  // lose that.
  const Controls = state.fullScreen ? FullScreenControls : UprightControls;
  return (
    <ClipPlayer
      source={state.video!.data.url}
      poster={state.video!.data.poster}
      style={state.fullScreen ? s.fullPicture : s.picture}
      onTap={state.fullScreen ? bind('Video1:onClick:changeControlButtons:') : undefined}
    >
      {(clip) => <Controls {...{ page, clip }} />}
    </ClipPlayer>
  );
}

/** A page that plays one video; `staysFull` when it does so in full screen alone. */
export const playerPage = (slug: 'eat_video_player' | 'eat_video_player_fs', staysFull: boolean) =>
  createPage({
    pageKey: pageKey(slug),
    createStyles,
    workflowStoreOptionsFactory: playerActions(staysFull),
    render: (page) => {
      const { state, s, bind } = page;
      // With `staysFull` the state starts in full screen before anything is loaded. Asking for the
      // video as well keeps the header, and its way back, during the wait and after a failure.
      const isFull = state.fullScreen && !!state.video;
      return (
        <PageFrame
          theme="dark"
          backgroundColor="#000000"
          header={isFull ? undefined : <Header {...page} />}
          safeArea={!isFull}
          onBackKey={isFull ? bind('Page:onBackKey:exitScreenFull:') : undefined}
        >
          {state.video && <Player {...page} />}
          {!state.video && !state.failure && <LongWait />}
          {!!state.failure && !state.video && (
            <View style={s.failure}>
              <FailureView failure={state.failure} onRetry={bind('View7:onClick:onShow:')} />
            </View>
          )}
          <ActionSheet {...page} />
          <DownloadDialog {...page} />
        </PageFrame>
      );
    },
  });
