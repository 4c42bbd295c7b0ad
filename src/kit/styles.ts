import { Platform, type StyleSheet } from 'react-native';

type Styles<Names> = StyleSheet.NamedStyles<Names>;

/**
 * The styles of one page. They stay plain records: `StyleSheet.create` has a browser learn a class for every value
 * in them first, which pays off for a control that is everywhere, not for a page that is rendered once.
 */
export const pageStyles = <Names extends Styles<Names>>(styles: Names & Styles<unknown>): Names => styles;

/**
 * Where nothing is named, a browser tries western fonts and then looks for another one for each new Chinese text: that
 * alone is half the time of laying out a page.
 */
export const textFont = Platform.select({
  web: { fontFamily: '"PingFang SC", "Microsoft YaHei", "Noto Sans CJK SC", system-ui, sans-serif' },
  default: {},
});

/**
 * Width of each of so many equal columns, where what is too much for a row begins the next one. It is a hair less than
 * their share: as a phone rounds, whole shares can be wider than the row, and the last column would wrap.
 */
export const columnWidth = (count: number) => `${99.9 / count}%` as const;

/** The bar with title and back arrow, in design units: pages render it, and the navigator where they don't. */
export const TITLE_BAR = { height: 38, arrow: 31, fontSize: 15, lineHeight: 21 };
