/** What a profit entry was for: words of the server, between numbers and names that have no translation. */
export const remarkText = (remark: string, t: (text: string) => string) => remark.split(' ').map(t).join(' ');
