/** "2027.01.31" for a time. */
export const dotted = (time: string) => time.slice(0, 10).replaceAll('-', '.');
