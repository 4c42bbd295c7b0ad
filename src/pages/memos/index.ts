/**
 * Loads the code of a memo page only when its function is called.
 */
export const memoPages = {
  memorandum_list: () => import('./memorandum_list/Screen'),
  memorandum_type: () => import('./memorandum_type/Screen'),
  memorandum_create: () => import('./memorandum_create/Screen'),
};
