/*
 * Holds the styles of both layouts of the player page, of its sheet and of its download box. It
 * also derives `Page`, the props that the page's components take, from the actions and these
 * styles, so that a change to either reaches the components through the types.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type playerActions } from './actions';

/**
 * Lengths go through `pm`, except for borders of 1 and insets of 0. `side` sets no vertical place
 * itself: it needs `sideUpright`, which hangs it from the bottom, or `sideFull`, which hangs it
 * from the top. In the tools row `time` has a fixed width and `track` takes the rest, so changing
 * digits do not shift the track. Colours of eight digits end in their opacity: 66 is 102 of 255,
 * or 40 percent, and 59 is 89 of 255, about 35 percent.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    more: { position: 'absolute', right: pm(7), padding: pm(6) },
    moreIcon: { width: pm(22), height: pm(22) },
    failure: { flex: 1, backgroundColor: colors.page },

    // In a low window the picture leaves room for what is below it.
    picture: {
      flexShrink: 1,
      alignSelf: 'center',
      width: pm(320),
      height: pm(240),
      marginTop: pm(40),
    },
    seekBar: { alignSelf: 'center', width: pm(300) },
    fullScreen: {
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      gap: pm(6),
      marginTop: pm(16),
      paddingHorizontal: pm(14),
      paddingVertical: pm(6),
      borderWidth: 1,
      borderColor: '#FFFFFF66',
      borderRadius: pm(16),
    },
    fullScreenIcon: { width: pm(14), height: pm(14) },
    text: { color: '#FFFFFF', fontSize: pm(12) },

    side: { position: 'absolute', right: pm(12), gap: pm(14) },
    sideUpright: { bottom: pm(60) },
    // The picture may reach beneath them.
    sideFull: {
      top: pm(90),
      paddingVertical: pm(8),
      borderRadius: pm(10),
      backgroundColor: '#00000059',
    },
    sideButton: { alignItems: 'center', gap: pm(3), width: pm(44) },
    sideIcon: { width: pm(26), height: pm(26) },

    fullPicture: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
    exit: { position: 'absolute', top: pm(14), left: pm(14), padding: pm(6) },
    exitIcon: { width: pm(24), height: pm(24) },
    tools: {
      position: 'absolute',
      right: 0,
      bottom: pm(16),
      left: 0,
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: pm(18),
    },
    toggle: { padding: pm(6) },
    toggleIcon: { width: pm(21), height: pm(21) },
    time: { width: pm(46), color: '#FFFFFF', fontSize: pm(12), textAlign: 'center' },
    track: { flex: 1, marginHorizontal: pm(4) },

    sheetRow: { alignItems: 'center', paddingVertical: pm(16) },
    sheetLine: { borderTopWidth: 1, borderColor: colors.hairline },
    sheetText: { color: colors.text, fontSize: pm(15) },
    cancel: { color: colors.caption },

    download: {
      gap: pm(14),
      width: pm(240),
      padding: pm(20),
      borderRadius: pm(12),
      backgroundColor: colors.card,
    },
    downloadTitle: { color: colors.text, fontSize: pm(15), fontWeight: 'bold', textAlign: 'center' },
    downloadText: { color: colors.secondary, fontSize: pm(13), textAlign: 'center' },
  });

/**
 * `playerActions` first takes `staysFull`, so the type comes from the function that it returns.
 */
export type Page = ViewOf<ReturnType<typeof playerActions>, typeof createStyles>;
