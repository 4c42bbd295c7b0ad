/*
 * Draws the player's controls in two forms, upright and full screen, around one `Clip` that holds
 * the position and does the seeking and toggling. Favourite, share and the switch between the
 * forms go to the page's actions through `bind`. Both forms show the same side buttons and expect
 * `state.video` to be loaded before they are rendered.
 */
import { useEffect } from 'react';

import { type Clip } from '#/components/ClipPlayer';
import { ProgressBar, SpriteProgressBar } from '#/components/SeekBars';
import { NativeButton, PivoracImage, Text, View } from '#/kit/elements';
import { clock } from '#/kit/formatters';

import { type Page } from './styles';

/** What a member recorded can be neither shared nor a favourite. */
const isRecording = ({ context }: Page) => context.query.page === 'camera_video_list';

function SideButtons(page: Page) {
  const { state, s, t, bind } = page;
  // The query's `page` is set by the list that opened the player, so the buttons go missing just
  // for videos opened from `camera_video_list`.
  if (isRecording(page)) return null;
  const isFavourite = state.video!.data.is_collect;
  return (
    <View style={[s.side, state.fullScreen ? s.sideFull : s.sideUpright]}>
      <NativeButton
        style={s.sideButton}
        accessibilityState={{ selected: isFavourite }}
        onClick={bind('View5:onClick:func15:')}
      >
        <PivoracImage
          src={isFavourite ? 'star-on' : 'star-off'}
          color={isFavourite ? undefined : '#FFFFFF'}
          style={s.sideIcon}
        />
        <Text style={s.text}>{t('收藏', 'add')}</Text>
      </NativeButton>
      <NativeButton style={s.sideButton} onClick={bind('View6:onClick:func9:')}>
        <PivoracImage src="share" color="#FFFFFF" style={s.sideIcon} />
        <Text style={s.text}>{t('分享')}</Text>
      </NativeButton>
    </View>
  );
}

interface ControlsProps {
  page: Page;
  clip: Clip;
}

/** Going to full screen, or back from it, plays a paused clip on. */
function usePlayOn({ isPlaying, progress, toggle }: Clip) {
  // The empty dependencies make this run on mount alone. With `isPlaying` among them, a pause
  // would be undone at once. A clip at its end, with `progress` 1, is left there.
  useEffect(() => {
    if (!isPlaying && progress < 1) toggle();
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
}

export function UprightControls({ page, clip }: ControlsProps) {
  const { s, t, bind } = page;
  usePlayOn(clip);
  // The slider's handle appears while the clip is paused; during play the bar just shows progress.
  return (
    <>
      <View style={s.seekBar}>
        <ProgressBar currentProgress={clip.progress} showSlider={!clip.isPlaying} onProgress={clip.seek} />
      </View>
      <NativeButton style={s.fullScreen} onClick={bind('Image1:onClick:func14:')}>
        <PivoracImage src="full-screen" color="#FFFFFF" style={s.fullScreenIcon} />
        <Text style={s.text}>{t('全屏')}</Text>
      </NativeButton>
      <SideButtons {...page} />
    </>
  );
}

export function FullScreenControls({ page, clip }: ControlsProps) {
  const { state, s, t, bind } = page;
  usePlayOn(clip);
  // This return must stay below the hook, which React needs to be called on each render. Hiding
  // the tools does not unmount this component, so showing them again does not start a paused clip.
  if (!state.showTool) return null;
  // The clip counts in milliseconds, the clock and the progress bar in seconds: a position of
  // 65000 is passed on as 65.
  return (
    <>
      <NativeButton
        style={s.exit}
        accessibilityLabel={t('退出全屏')}
        onClick={bind('Image2:onClick:exitScreenFull:')}
      >
        <PivoracImage src="back" color="#FFFFFF" style={s.exitIcon} />
      </NativeButton>
      <SideButtons {...page} />
      <View style={s.tools}>
        <NativeButton
          style={s.toggle}
          accessibilityLabel={t(clip.isPlaying ? '暂停' : '播放')}
          onClick={clip.toggle}
        >
          <PivoracImage src={clip.isPlaying ? 'pause' : 'play'} style={s.toggleIcon} />
        </NativeButton>
        <Text style={s.time}>{clock(clip.position / 1000)}</Text>
        <View style={s.track}>
          <SpriteProgressBar
            sprite={state.video!.data.sprite}
            currentProgress={clip.progress}
            totalSeconds={clip.duration / 1000}
            onProgress={clip.seek}
          />
        </View>
        <Text style={s.time}>{clock(clip.duration / 1000)}</Text>
      </View>
    </>
  );
}
