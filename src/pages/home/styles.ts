import { StyleSheet } from 'react-native';

import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    page: { flex: 1 },
    // Cut off where the page ends: a browser would scroll the page to show the rest of it.
    backdrop: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
    background: { position: 'absolute', top: 0, left: 0, width: '100%', aspectRatio: 320 / 693 },
    unseen: { opacity: 0 },

    header: {
      flexDirection: 'row',
      alignItems: 'center',
      width: pm(300),
      height: pm(56),
      alignSelf: 'center',
    },
    greeting: { flex: 1, color: colors.text, fontSize: pm(19), fontWeight: 'bold' },
    entry: { alignItems: 'center', gap: pm(3), paddingHorizontal: pm(10), paddingVertical: pm(6) },
    /** Its words end where the cards do. */
    lastEntry: { marginRight: -pm(10) },
    entryIcon: { width: pm(17), height: pm(17) },
    entryText: { color: colors.text, fontSize: pm(10), lineHeight: pm(14) },
    entryRule: { width: 1, height: pm(20), backgroundColor: '#0000001A' },
    dot: {
      position: 'absolute',
      top: -pm(1),
      right: -pm(3),
      width: pm(5),
      height: pm(5),
      borderRadius: pm(3),
      backgroundColor: colors.red,
    },
    heading: { color: colors.text, fontSize: pm(15), lineHeight: pm(21), fontWeight: 'bold' },
    title: { flex: 1 },

    list: { width: pm(300), alignSelf: 'center', paddingTop: pm(4), paddingBottom: pm(20) },
    listInEditMode: { paddingBottom: pm(127) },
    empty: { height: pm(300) },
    signIn: { marginTop: pm(120), alignSelf: 'center', backgroundColor: 'rgba(255, 218, 103, 1)' },

    item: { marginTop: pm(15) },
    card: {
      flexDirection: 'row',
      justifyContent: 'space-between',
      width: pm(300),
      height: pm(148),
      padding: pm(14),
      borderRadius: pm(14),
      backgroundColor: colors.card,
    },
    facts: { width: pm(106), justifyContent: 'space-between' },
    device: { flexDirection: 'row', alignItems: 'center', gap: pm(6), height: pm(42) },
    deviceIcon: { width: pm(28), height: pm(42) },
    /** Five characters, and a little more for browsers that round them up. */
    deviceName: { maxWidth: pm(72), color: colors.text, fontSize: pm(14), lineHeight: pm(19) },
    fact: { flexDirection: 'row', alignItems: 'baseline', gap: pm(6) },
    factLabel: { color: colors.caption, fontSize: pm(10) },
    factValue: { color: '#000000', fontSize: pm(14), fontWeight: 'bold' },
    factPaused: { color: colors.caption },
    mode: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: pm(3),
      width: pm(73),
      height: pm(20),
      borderRadius: pm(10),
      backgroundColor: '#FAF4E9',
    },
    modeIcon: { width: pm(16), height: pm(16) },
    modeText: { color: colors.text, fontSize: pm(10) },
    picture: {
      width: pm(160),
      height: pm(120),
      borderRadius: pm(14),
      overflow: 'hidden',
    },
    noPicture: { backgroundColor: '#000000' },
    fill: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0 },
    captionLine: {
      position: 'absolute',
      left: 0,
      right: 0,
      bottom: 0,
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(6),
      height: pm(36),
      paddingHorizontal: pm(8),
    },
    caption: { flex: 1, color: '#FFFFFF', fontSize: pm(10) },
    captionIcon: { width: pm(20), height: pm(20) },
    tick: { position: 'absolute', top: 0, right: 0, padding: pm(8) },
    tickIcon: { width: pm(17), height: pm(17), borderRadius: pm(9), backgroundColor: colors.card },
    warning: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(6),
      width: pm(300),
      height: pm(27),
      marginTop: pm(8),
      paddingHorizontal: pm(14),
      borderRadius: pm(7),
      backgroundColor: '#FFFCF6',
    },
    warningIcon: { width: pm(15), height: pm(15) },
    warningText: { flex: 1, color: colors.text, fontSize: pm(11) },

    editBar: { position: 'absolute', left: 0, right: 0, bottom: 0, backgroundColor: colors.card },
    editActions: { flexDirection: 'row', height: pm(107) },
    editAction: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: pm(8) },
    editIcon: { width: pm(24), height: pm(24) },
    editText: { color: colors.text, fontSize: pm(12) },

    guide: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, backgroundColor: colors.card },
    // In a low window, the room above the picture and the picture itself give way.
    slides: { flexBasis: pm(460), flexShrink: 1 },
    slide: { flex: 1, alignItems: 'center', paddingBottom: pm(12) },
    slideTop: { flexBasis: pm(109), flexShrink: 1 },
    slidePicture: { width: pm(303), flexBasis: pm(262), flexShrink: 1 },
    slideTitle: { height: pm(36), justifyContent: 'center' },
    slideTitleStroke: {
      position: 'absolute',
      left: -pm(6),
      right: -pm(6),
      bottom: pm(6),
      height: pm(10),
      borderRadius: pm(5),
      backgroundColor: colors.yellow,
    },
    slideTitleText: { color: colors.text, fontSize: pm(22), lineHeight: pm(30), fontWeight: 'bold' },
    slideSummary: { marginTop: pm(10), color: colors.secondary, fontSize: pm(17), fontWeight: 'bold' },
    dots: { flexDirection: 'row', alignSelf: 'center' },
    guideDotArea: { marginVertical: -pm(16), paddingVertical: pm(16), paddingHorizontal: pm(4.5) },
    guideDot: { width: pm(7), height: pm(7), borderRadius: pm(4), backgroundColor: '#E8E8E8' },
    guideDotActive: { width: pm(14), backgroundColor: colors.yellow },
    guideFoot: {
      flexGrow: 1,
      minHeight: pm(79),
      alignItems: 'center',
      justifyContent: 'flex-end',
      paddingBottom: pm(29),
    },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
