/*
 * Draws the chosen recording and the choice of its speed. `Picture` and `Rates` keep nothing
 * themselves: taps go to the page's actions, and the changed state decides which tools are
 * visible, which recording plays and how fast.
 */
import { ClipPlayer } from '#/components/ClipPlayer';
import { NativeButton, PivoracImage, Text, View } from '#/kit/elements';

import { NOTHING, rates } from './actions';
import { type Page } from './styles';

/** The recording that was chosen, over all of its place, with a button in its middle. */
export function Picture({ state, s, t, bind }: Page) {
  const { currentVideo, shown, rate, showTool } = state;
  const tap = bind('View1:onClick:func11:');
  const keepTools = bind('NativeButton1:onClick:func10:');
  // The empty area still takes taps, so the tools can be called up and sent away here too. The
  // notice waits for `ready`, or it would show while a day is loading.
  if (!currentVideo) {
    return (
      <View accessibilityRole="none" style={[s.fill, s.nothing]} onClick={tap}>
        {state.ready && !state.videos.length && <Text style={s.white}>{t(NOTHING)}</Text>}
      </View>
    );
  }
  // A changed `key` makes React mount a new player: when `shown` goes from 3 to 4, playback starts
  // over even if the source is the same.
  return (
    <ClipPlayer
      key={shown}
      source={currentVideo.data.url}
      poster={currentVideo.data.poster}
      rate={rate}
      isLooping
      style={s.fill}
      onTap={tap}
    >
      {({ isPlaying, toggle }) =>
        showTool && (
          <NativeButton
            style={s.play}
            accessibilityLabel={t(isPlaying ? '暂停' : '播放')}
            onClick={(event) => {
              // Besides pausing or playing, the tap asks for the tools anew, to keep the button at
              // hand for the next one.
              toggle();
              return keepTools(event);
            }}
          >
            <PivoracImage src={isPlaying ? 'pause' : 'play'} style={s.playIcon} />
          </NativeButton>
        )
      }
    </ClipPlayer>
  );
}

/** A word at the upper right that opens the column of rates. */
export function Rates({ state, s, t, bind }: Page) {
  // The word goes away with the other tools, but an open column stays until a rate is chosen or
  // the picture is tapped.
  if (!state.ratePop) {
    return (
      state.showTool && (
        <NativeButton style={s.speed} onClick={bind('Text1:onClick:func16:')}>
          <Text style={s.white}>{t('倍速')}</Text>
        </NativeButton>
      )
    );
  }
  return (
    <View style={s.rates}>
      {rates.map((label) => {
        // Compared as numbers, since the label '1.0' has to match the rate 1 that the state starts
        // with.
        const isChosen = Number(label) === state.rate;
        return (
          <NativeButton
            key={label}
            style={s.rate}
            accessibilityState={{ selected: isChosen }}
            onClick={bind('View9:onClick:func18:', { eventData: Number(label) })}
          >
            <Text style={[s.white, isChosen && s.chosenRate]}>{label}X</Text>
          </NativeButton>
        );
      })}
    </View>
  );
}
