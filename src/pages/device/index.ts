/**
 * Exports an empty object, so iterating over it yields no entries.
 */
export const devicePages = {};
