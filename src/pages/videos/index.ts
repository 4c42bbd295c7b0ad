export const videoPages = {};
