/*
 * Builds the styles of the pet form and derives the type of what its parts receive. Page is
 * computed from both factories, so a new state field or style reaches the parts without a second
 * declaration. The actions are imported as a type only, so this import adds no dependency at run
 * time.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * idle is laid over propose and only dims the button; whether a press has an effect is decided in
 * the action.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingVertical: pm(12) },
    amount: { padding: pm(14) },
    amountHead: { flexDirection: 'row', alignItems: 'center', gap: pm(6) },
    amountIcon: { width: pm(18), height: pm(18) },
    title: { color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    hint: { marginTop: pm(8), color: colors.caption, fontSize: pm(11), lineHeight: pm(17) },
    grams: { flexDirection: 'row', alignItems: 'baseline', justifyContent: 'center', gap: pm(4) },
    number: { color: colors.text, fontSize: pm(40), fontWeight: 'bold' },
    unit: { color: colors.text, fontSize: pm(14) },
    heading: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      width: pm(300),
      marginVertical: pm(12),
    },
    existingText: { color: colors.caption, fontSize: pm(12) },
    propose: { marginTop: pm(24) },
    idle: { opacity: 0.5 },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
