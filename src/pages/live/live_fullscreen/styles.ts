import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from '../live/actions';
import { createLiveStyles } from '../styles';

/** White words stand out from a bright picture, too. */
const textShadow = { textShadowColor: '#000000', textShadowRadius: 4 };

export const createStyles = (pm: Pm) => ({
  ...createLiveStyles(pm, '#000000B3'),
  ...pageStyles({
    page: { flex: 1, overflow: 'hidden', backgroundColor: '#000000' },
    head: {
      position: 'absolute',
      top: pm(10),
      left: pm(24),
      right: pm(24),
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(14),
    },
    disc: { padding: pm(5), borderRadius: pm(16), backgroundColor: '#00000066' },
    discIcon: { width: pm(22), height: pm(22) },
    /** That of the camera's picture. In a browser's upright window it is elsewhere, and the name takes the room. */
    clock: { width: pm(160), flexShrink: 1000 },
    name: { flexGrow: 1, flexShrink: 1 },
    nameText: {
      textAlign: 'center',
      color: '#FFFFFF',
      fontSize: pm(15),
      fontWeight: 'bold',
      ...textShadow,
    },
    label: {
      height: pm(24),
      paddingHorizontal: pm(9),
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: '#FFFFFF',
      borderRadius: pm(12),
      backgroundColor: '#00000066',
    },
    labelText: { color: '#FFFFFF', fontSize: pm(12) },
    column: { position: 'absolute', bottom: pm(12), gap: pm(10), alignItems: 'center' },
    left: { left: pm(24) },
    right: { right: pm(24) },
    control: { alignItems: 'center', gap: pm(2) },
    controlDisc: { padding: pm(7), borderRadius: pm(20), backgroundColor: '#00000066' },
    controlIcon: { width: pm(24), height: pm(24) },
    controlText: { color: '#FFFFFF', fontSize: pm(10), ...textShadow },
    idle: { opacity: 0.3 },
    /** By a menu, through which it would be seen. */
    covered: { opacity: 0 },

    /** Beside the column of buttons. */
    corner: { position: 'absolute', left: pm(92), bottom: pm(14), gap: pm(6), alignItems: 'flex-start' },
    choices: { width: pm(144), justifyContent: 'center', gap: pm(10), backgroundColor: '#000000CC' },
  }),
});

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
