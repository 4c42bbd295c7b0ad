/*
 * Builds the sheet for what lies over the live picture, from the cover and the notices to the
 * menus and the photo preview. Sizes pass through `pm`, so a sheet belongs to the `Pm` it was made
 * with. The full-screen page spreads this sheet first and its own after it: a name in both, such
 * as `corner` or `choices`, there takes the later entry whole, with nothing merged. It also passes
 * its own cover colour, whose alpha B3 is 179 of 255, about 70%, where the default is opaque.
 * `LivePage` joins these styles to the state and actions, through imports of types only.
 */
import { StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type PageView } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './live/actions';
import { type State } from './state';

/**
 * Used as a style of its own and also spread into `cover` and `menu`, so it has to be a plain
 * object. A registered style number would spread to nothing, and both would lose their absolute
 * position and stand in the layout like ordinary boxes.
 */
const fill = StyleSheet.absoluteFill;
/**
 * A radius of half the height, 12 to 24, makes the ends round, and with no width set the label
 * grows with its text. `as const` keeps 'row' and 'center' as literal types; widened to string
 * they would no longer fit a style. It enters the sheet as `notice`, so the full-screen page's own
 * `label` does not replace it.
 */
const label = (pm: Pm) =>
  ({
    flexDirection: 'row',
    alignItems: 'center',
    gap: pm(5),
    paddingHorizontal: pm(9),
    height: pm(24),
    borderRadius: pm(12),
    backgroundColor: '#00000099',
  }) as const;

/** What both pages show over the picture. `coverColor` lies over it until it moves. */
export const createLiveStyles = (pm: Pm, coverColor = '#000000') =>
  pageStyles({
    fill,
    frame: { overflow: 'hidden', backgroundColor: '#000000' },
    cover: {
      ...fill,
      alignItems: 'center',
      justifyContent: 'center',
      gap: pm(10),
      backgroundColor: coverColor,
    },
    loading: { width: pm(160), height: pm(20) },
    coverText: { color: '#FFFFFFB3', fontSize: pm(11) },
    offline: { color: '#FFFFFF', fontSize: pm(13) },
    retry: { width: pm(84), height: pm(30), marginTop: pm(4) },

    notice: label(pm),
    noticeText: { color: '#FFFFFF', fontSize: pm(11) },
    noticeIcon: { width: pm(12), height: pm(12) },
    dot: { width: pm(7), height: pm(7), borderRadius: pm(4), backgroundColor: '#FF3737' },
    above: { position: 'absolute', top: pm(48), left: 0, right: 0, alignItems: 'center' },
    center: { position: 'absolute', left: 0, right: 0, bottom: pm(14), alignItems: 'center', gap: pm(8) },
    corner: { position: 'absolute', left: pm(10), bottom: pm(48), gap: pm(6), alignItems: 'flex-start' },
    wave: { width: pm(22), height: pm(22) },
    closeNotice: { width: pm(14), height: pm(14) },
    thumbnail: {
      padding: pm(3),
      borderRadius: pm(6),
      backgroundColor: '#FFFFFF',
      boxShadow: '0 2px 8px #00000066',
    },
    thumbnailPicture: { width: pm(41), height: pm(41), borderRadius: pm(4) },

    /** Over the whole picture: a tap beside the choices closes them. */
    menu: { ...fill, flexDirection: 'row', justifyContent: 'flex-end' },
    choices: { width: pm(118), justifyContent: 'center', gap: pm(10), backgroundColor: '#000000CC' },
    choice: { height: pm(46), alignItems: 'center', justifyContent: 'center' },
    choiceTitle: { color: '#FFFFFF', fontSize: pm(15), fontWeight: 'bold' },
    choiceName: { color: '#FFFFFF', fontSize: pm(11), marginTop: pm(2) },
    chosen: { color: colors.yellow },

    /** Darker than the mask alone, so that the line below the photo can be read. */
    previewGround: { backgroundColor: '#00000099' },
    preview: { alignItems: 'center' },
    previewFrame: { padding: pm(5), borderRadius: pm(4), backgroundColor: '#FFFFFF' },
    previewPicture: { width: pm(274), height: pm(206) },
    previewClose: { alignSelf: 'flex-end', padding: pm(8) },
    previewCloseIcon: { width: pm(22), height: pm(22) },
    previewLine: { flexDirection: 'row', alignItems: 'center', gap: pm(6), height: pm(40) },
    previewText: { color: '#FFFFFF', fontSize: pm(13) },

    box: { width: pm(224), borderRadius: pm(14), backgroundColor: '#FFFFFF', overflow: 'hidden' },
    boxText: {
      paddingHorizontal: pm(18),
      paddingVertical: pm(26),
      color: colors.text,
      fontSize: pm(14),
      lineHeight: pm(22),
      fontWeight: 'bold',
      textAlign: 'center',
    },
    boxButtons: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: colors.hairline },
    boxButton: { flex: 1, height: pm(44), alignItems: 'center', justifyContent: 'center' },
    boxButtonText: { color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    boxButtonQuiet: { color: colors.caption, fontWeight: 'normal' },
  });

/** What the parts that both pages share take. */
export type LivePage = PageView<
  State,
  ReturnType<typeof createLiveStyles>,
  ReturnType<typeof workflowStoreOptionsFactory>['actions']
>;
