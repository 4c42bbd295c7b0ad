/*
 * Lays out the portion page as a column: a rule text, a picture that can shrink, and a panel that
 * grows into the remaining height and holds the portion and the save button. A second group of
 * styles covers the whole area with a dimmed layer for the tip and its button. The page type is
 * derived from these styles together with the workflow, so a renamed style or action shows up as a
 * type error in the parts that use it.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * The automatic top margin of save pushes the button to the bottom of the panel, however tall the
 * panel has grown. The idle style sets just a background, so it has to be laid over the button's
 * other styles. The tip's button has a radius of 19, half its height of 38, which gives it round
 * ends.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { flex: 1, alignItems: 'center' },
    rule: {
      width: pm(200),
      marginTop: pm(20),
      color: colors.text,
      fontSize: pm(15),
      lineHeight: pm(22),
      textAlign: 'center',
    },
    // Gives way on small phones, so that the ruler and the button always show.
    picture: { width: pm(240), height: pm(240), flexShrink: 1, marginVertical: pm(16) },

    panel: { width: '100%', flexGrow: 1, alignItems: 'center', gap: pm(8), backgroundColor: colors.card },
    caption: { marginTop: pm(16), color: colors.secondary, fontSize: pm(13) },
    portion: {
      color: colors.text,
      fontSize: pm(40),
      lineHeight: pm(48),
      fontWeight: 'bold',
    },
    unit: { fontSize: pm(14), fontWeight: 'normal' },
    save: { marginTop: 'auto', marginBottom: pm(10) },
    saveIdle: { backgroundColor: '#F0F0F0' },

    tip: {
      width: '100%',
      height: '100%',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: '#00000099',
    },
    tipPicture: { width: pm(184), height: pm(76) },
    tipText: { marginTop: pm(12), color: '#FFFFFF', fontSize: pm(13) },
    tipButton: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: pm(6),
      width: pm(123),
      height: pm(38),
      marginTop: pm(20),
      borderRadius: pm(19),
      backgroundColor: '#FFDA67',
    },
    tipButtonText: { color: colors.text, fontSize: pm(13), fontWeight: '600' },
    tipPaw: { width: pm(22), height: pm(22) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
