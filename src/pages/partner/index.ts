export const partnerPages = {};
