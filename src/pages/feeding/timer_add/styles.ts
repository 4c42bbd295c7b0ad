import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    done: { marginTop: pm(22) },

    day: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      height: pm(40),
      paddingHorizontal: pm(20),
    },
    dayChosen: { backgroundColor: '#F6F6F6' },
    dayText: { color: colors.text, fontSize: pm(13) },
    dayMark: { width: pm(14), height: pm(14), alignItems: 'center', justifyContent: 'center' },
    dayTick: { width: pm(14), height: pm(14) },
    dayDot: { width: pm(6), height: pm(6), borderRadius: pm(3), backgroundColor: '#E5E5E5' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
