export const memoPages = {};
