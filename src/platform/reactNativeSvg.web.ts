import { createElement, type SVGProps } from 'react';

/**
 * Stands in for the package `react-native-svg` in the browser (see metro.config.js): that draws shapes itself, and faster
 * than through the package. Attributes are those of SVG; the package's own, such as `rotation` or `onPress`, have no effect.
 */
export const Svg = ({ testID: _phoneOnly, ...attributes }: SVGProps<SVGSVGElement> & { testID?: string }) =>
  createElement('svg', attributes);
export default Svg;

export const G = 'g';
export const Path = 'path';
export const Circle = 'circle';
export const Ellipse = 'ellipse';
export const Rect = 'rect';
export const Line = 'line';
export const Polyline = 'polyline';
export const Polygon = 'polygon';
export const Text = 'text';
export const TSpan = 'tspan';
export const Use = 'use';
export const Defs = 'defs';
export const LinearGradient = 'linearGradient';
export const RadialGradient = 'radialGradient';
export const Stop = 'stop';
export const ClipPath = 'clipPath';
export const Mask = 'mask';
