import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { createLiveStyles } from '../styles';
import { type workflowStoreOptionsFactory } from './actions';

const card = (pm: Pm) => ({ width: pm(300), borderRadius: pm(14), backgroundColor: colors.card }) as const;

export const createStyles = (pm: Pm) => ({
  ...createLiveStyles(pm),
  ...pageStyles({
    page: { flex: 1, backgroundColor: colors.page },
    body: { flex: 1 },
    settingsDot: {
      position: 'absolute',
      top: pm(4),
      right: pm(3),
      width: pm(6),
      height: pm(6),
      borderRadius: pm(3),
      backgroundColor: colors.red,
    },

    picture: { alignSelf: 'center', width: pm(320), height: pm(240) },
    /** The middle of the wide picture. */
    player: { position: 'absolute', top: 0, left: -pm(53.3), width: pm(426.6), height: pm(240) },
    tools: {
      position: 'absolute',
      top: pm(8),
      right: pm(8),
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(8),
    },
    tool: {
      width: pm(30),
      height: pm(30),
      padding: pm(6),
      borderRadius: pm(15),
      backgroundColor: '#00000066',
    },
    toolIcon: { width: pm(18), height: pm(18) },
    // Larger than it looks, for the finger.
    quality: { padding: pm(7), margin: -pm(7) },
    qualityBox: {
      height: pm(22),
      paddingHorizontal: pm(7),
      justifyContent: 'center',
      borderWidth: 1,
      borderColor: '#FFFFFF',
      borderRadius: pm(4),
      backgroundColor: '#00000066',
    },
    qualityText: { color: '#FFFFFF', fontSize: pm(11) },
    bottomLeft: { position: 'absolute', left: pm(8), bottom: pm(8) },
    bottomRight: { position: 'absolute', right: pm(8), bottom: pm(8) },

    private: { alignItems: 'center', paddingTop: pm(25) },
    privatePicture: { width: pm(236), height: pm(236) },
    turnOn: { minWidth: pm(100), paddingHorizontal: pm(14) },
    privateOffline: { height: pm(24), marginTop: pm(6), color: colors.red, fontSize: pm(11) },

    content: { alignItems: 'center', gap: pm(10), paddingBottom: pm(20) },
    controls: { flexDirection: 'row', width: pm(320), paddingVertical: pm(12), backgroundColor: colors.card },
    control: { width: '20%', alignItems: 'center', gap: pm(6) },
    controlIcon: { width: pm(41.5), height: pm(41.5) },
    controlText: { color: colors.text, fontSize: pm(11), fontWeight: 'bold' },
    idle: { opacity: 0.3 },

    alert: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(6),
      width: pm(300),
      minHeight: pm(27),
      paddingLeft: pm(12),
      borderRadius: pm(7),
      backgroundColor: '#FFFCF6',
    },
    alertIcon: { width: pm(15), height: pm(15) },
    alertText: { flex: 1, color: colors.text, fontSize: pm(11) },
    alertButton: { paddingHorizontal: pm(12), paddingVertical: pm(11), marginVertical: -pm(5) },
    alertButtonIcon: { width: pm(14), height: pm(14) },

    feeding: { ...card(pm), paddingHorizontal: pm(14) },
    feedingHead: { flexDirection: 'row', paddingVertical: pm(14), gap: pm(8) },
    facts: { flex: 1, justifyContent: 'space-between', gap: pm(10) },
    mode: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(4),
      marginVertical: -pm(6),
      paddingVertical: pm(6),
    },
    modeIcon: { width: pm(24), height: pm(24) },
    modeText: { flexShrink: 1, color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    arrow: { width: pm(14), height: pm(14) },
    paused: {
      flexShrink: 0,
      paddingHorizontal: pm(6),
      paddingVertical: pm(3),
      borderRadius: pm(10),
      color: '#C08A3E',
      fontSize: pm(10),
      backgroundColor: '#FAF4E9',
    },
    factRow: { flexDirection: 'row' },
    fact: { flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: pm(4) },
    factLabel: { color: colors.caption, fontSize: pm(10) },
    factValue: { flexShrink: 1, color: colors.text, fontSize: pm(12), fontWeight: 'bold' },
    factIdle: { color: colors.caption },
    feed: {
      width: pm(86),
      minHeight: pm(92),
      alignItems: 'center',
      justifyContent: 'center',
      gap: pm(4),
      borderRadius: pm(14),
      backgroundColor: colors.yellow,
    },
    bowl: { color: colors.text, fontSize: pm(10) },
    feedIcon: { width: pm(43), height: pm(28) },
    feedText: { color: colors.text, fontSize: pm(12), fontWeight: 'bold', textAlign: 'center' },
    links: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: colors.hairline },
    link: {
      flex: 1,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: pm(6),
      height: pm(44),
    },
    linkIcon: { width: pm(18), height: pm(18) },
    linkText: { color: colors.text, fontSize: pm(12) },
    resume: { color: '#E7BF89' },

    highlights: {
      ...card(pm),
      flexDirection: 'row',
      alignItems: 'center',
      gap: pm(8),
      paddingHorizontal: pm(14),
      paddingVertical: pm(10),
    },
    highlightsTitle: { color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
    badge: {
      minWidth: pm(18),
      paddingHorizontal: pm(5),
      borderRadius: pm(9),
      color: '#FFFFFF',
      fontSize: pm(11),
      lineHeight: pm(18),
      textAlign: 'center',
      backgroundColor: colors.red,
      overflow: 'hidden',
    },
    space: { flex: 1 },
    poster: { width: pm(76), height: pm(59), borderRadius: pm(8) },

    sheetRow: { height: pm(56), alignItems: 'center', justifyContent: 'center' },
    sheetOption: { borderTopWidth: 1, borderTopColor: colors.hairline },
    sheetTitle: { color: colors.caption, fontSize: pm(13) },
    sheetText: { color: colors.text, fontSize: pm(15), fontWeight: 'bold' },
  }),
});

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
