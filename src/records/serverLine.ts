/** A line that the server joined from its own words, names and figures: only the words have a translation. */
export const translateLine = (line: string, t: (text: string) => string): string =>
  line
    .split(/( |进食了|邀请您共享设备|克$)/)
    .map((part) => t(part))
    .join('');
