import { pageKeys } from './pages';

/** What a web page is rendered from. All of them are empty: the server gives their content. */
const emptySlide = { components: {}, components_layout: [], css: '', template: '<div></div>' };

export const PAGE_BUNDLE = {
  slides: Object.fromEntries(pageKeys.map((key) => [key, emptySlide])),
  version: 2,
};
