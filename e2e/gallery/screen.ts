/** What the navigator gives to the screen of a page; back leads to the gallery's list. */
export const screen = {
  route: { name: 'gallery', key: 'gallery' },
  navigation: {
    dispatch() {},
    goBack: () => (location.search = ''),
    canGoBack: () => true,
    isFocused: () => true,
    addListener: () => () => {},
  },
};
