/**
 * Stands in for the package `react-native-svg` in the browser (see metro.config.js): that draws shapes itself, and faster
 * than through the package. Attributes are those of SVG; the package's own, such as `rotation` or `onPress`, have no effect.
 */
export const Svg = 'svg';
export default Svg;

export const G = 'g';
export const Path = 'path';
export const Circle = 'circle';
export const Ellipse = 'ellipse';
export const Rect = 'rect';
export const Line = 'line';
export const Polyline = 'polyline';
export const Polygon = 'polygon';
