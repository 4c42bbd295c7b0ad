import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/** Three tiles in a row fill the screen, but for a hair: as a phone rounds, the third one would wrap. */
export const TILE_WIDTH = 103.9;

export const createStyles = (pm: Pm) =>
  pageStyles({
    tiles: { flexDirection: 'row', flexWrap: 'wrap', gap: pm(4) },
    unfinished: {
      width: pm(TILE_WIDTH),
      height: pm(TILE_WIDTH * 0.75),
      borderRadius: pm(4),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: '#353535',
    },
    unfinishedText: { color: '#FFFFFF', fontSize: pm(12) },
  });
