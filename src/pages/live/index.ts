export const livePages = {};
