/*
 * Holds the styles that the upright and the full-screen page of recordings share: the picture and
 * the tools on it, the month and the row of days, and the sheet for the recording mode. `Page`
 * ties them to the actions, so that both pages can hand the same props to the shared components.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/** White controls would be lost on a white cat. */
const SHADE = '#00000059';
/**
 * `as const` keeps 'absolute' a literal type; widened to a string it would no longer fit a style's
 * `position`.
 */
const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

/**
 * A day is 320 / 7 wide, about 45.7, so seven of them are as wide as the picture and further ones
 * need scrolling. `play` is centred by placing its corner at 50 percent and pulling it back by 25,
 * half its size of 50; a new size needs new margins and a new radius. `hidden` only makes a view
 * transparent, so it keeps its place in the layout. `chosenDate`, `futureText` and `chosenText`
 * override single values and must follow their base style in an array. The column of rates is
 * darker than `SHADE`: B3 is about 70 percent opacity, 59 about 35.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    fill,
    picture: { width: pm(320), height: pm(240), alignSelf: 'center', backgroundColor: '#000000' },
    nothing: { alignItems: 'center', justifyContent: 'center' },
    play: {
      position: 'absolute',
      top: '50%',
      left: '50%',
      width: pm(50),
      height: pm(50),
      marginTop: -pm(25),
      marginLeft: -pm(25),
      borderRadius: pm(25),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: SHADE,
    },
    playIcon: { width: pm(24), height: pm(24) },
    speed: {
      position: 'absolute',
      top: pm(8),
      right: pm(8),
      paddingHorizontal: pm(10),
      paddingVertical: pm(5),
      borderRadius: pm(14),
      backgroundColor: SHADE,
    },
    white: { color: '#FFFFFF', fontSize: pm(13) },
    fullScreen: {
      position: 'absolute',
      right: pm(8),
      bottom: pm(8),
      padding: pm(7),
      borderRadius: pm(15),
      backgroundColor: SHADE,
    },
    fullScreenIcon: { width: pm(16), height: pm(16) },
    rates: {
      position: 'absolute',
      top: 0,
      right: 0,
      bottom: 0,
      width: pm(90),
      paddingVertical: pm(8),
      justifyContent: 'space-evenly',
      backgroundColor: '#000000B3',
    },
    rate: { alignItems: 'center', paddingVertical: pm(6) },
    chosenRate: { color: colors.yellow },

    back: { position: 'absolute', top: pm(8), left: pm(14), padding: pm(6) },
    backIcon: { width: pm(24), height: pm(24) },
    band: { position: 'absolute', right: 0, bottom: 0, left: 0 },
    hidden: { opacity: 0 },

    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: pm(14),
      paddingVertical: pm(10),
    },
    month: { color: colors.text, fontSize: pm(16), fontWeight: 'bold' },
    mode: { flexDirection: 'row', alignItems: 'center', gap: pm(4), paddingVertical: pm(4) },
    modeIcon: { width: pm(14), height: pm(14) },
    modeText: { color: colors.secondary, fontSize: pm(12) },
    days: { paddingBottom: pm(12) },
    day: { width: pm(320 / 7), alignItems: 'center', gap: pm(6), paddingVertical: pm(4) },
    weekday: { color: colors.caption, fontSize: pm(12) },
    date: {
      width: pm(30),
      height: pm(30),
      borderRadius: pm(15),
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: colors.card,
    },
    chosenDate: { backgroundColor: colors.yellow },
    dateText: { color: colors.text, fontSize: pm(13) },
    futureText: { color: colors.pale },
    chosenText: { color: '#FFFFFF' },

    sheetRow: { alignItems: 'center', paddingVertical: pm(16) },
    sheetLine: { borderTopWidth: 1, borderColor: colors.hairline },
    sheetText: { color: colors.text, fontSize: pm(15) },
    cancel: { margin: pm(14) },
  });

/**
 * The factory is passed to the page as it is, so its own type serves here without `ReturnType`.
 */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
