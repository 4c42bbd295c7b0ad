/** Outline drawings of the bench, 24 by 24. */
const paths = {
  back: 'M15 5 7 12l8 7z',
  home: 'M12 5.5a6.5 6.5 0 1 0 0 13 6.5 6.5 0 0 0 0-13z',
  return: 'M6 6h12v12H6z',
  wifi: 'M3 9.5a13 13 0 0 1 18 0M6.2 13a8.4 8.4 0 0 1 11.6 0M9.4 16.4a3.8 3.8 0 0 1 5.2 0M12 19.5v.01',
  cellular: 'M4 19v-3M9 19v-6M14 19v-9.5M19 19V6',
  none: 'M4 4l16 16M6.2 13a8.4 8.4 0 0 1 4-2.2M17.8 13a8 8 0 0 0-1.6-1.2M9.4 16.4a3.8 3.8 0 0 1 5.2 0M12 19.5v.01',
  battery: 'M3 8h15v8H3zM21 10.5v3M6 11v2M9 11v2M12 11v2',
  close: 'M6 6l12 12M18 6 6 18',
  panel: 'M4 7h10M18 7h2M4 17h2M10 17h10M16 5v4M8 15v4',
};
/**
 * Follows the keys of `paths`, so a new drawing can be used by its name at once and a misspelt one
 * doesn't compile.
 */
export type IconName = keyof typeof paths;

export function icon(name: IconName): SVGElement {
  // Needs the namespace: `createElement('svg')` would give an unknown HTML element that draws
  // nothing.
  const drawing = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
  drawing.setAttribute('viewBox', '0 0 24 24');
  drawing.setAttribute('aria-hidden', 'true');
  drawing.classList.add('icon');
  // Parsed as SVG, because the element it goes into is SVG.
  drawing.innerHTML = `<path d="${paths[name]}" />`;
  return drawing;
}
