/** An article with its marks: each text between them has a translation of its own. */
export const translateArticle = (article: string | undefined, t: (text: string) => string): string =>
  (article ?? '').replace(/[^<>"]*[\u4e00-\u9fa5][^<>"]*/g, (text) => t(text));

/** A line that the server joined from its own words, names and figures: only the words have a translation. */
export const translateLine = (line: string | undefined, t: (text: string) => string): string =>
  (line ?? '')
    .split(/( |进食了|邀请您共享设备|克$)/)
    .map((part) => t(part))
    .join('');
