/** The colours that the app's pages share. A shade that one page alone has stands there. */
export const colors = {
  text: '#181818',
  secondary: '#666666',
  caption: '#999999',
  disabled: '#AAAAAA',
  /** What an empty field asks for. What is chosen is darker: `secondary` in a row, `text` where it is typed. */
  placeholder: '#999999',
  /** Switched off, empty, or not there yet. */
  pale: '#CCCCCC',
  yellow: '#FFD355',
  /** Warnings, and marks among many. */
  amber: '#FFBA69',
  red: '#FF6D6D',
  card: '#FFFFFF',
  page: '#F8F8F8',
  hairline: '#EEEEEE',
} as const;
