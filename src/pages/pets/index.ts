export const petPages = {};
