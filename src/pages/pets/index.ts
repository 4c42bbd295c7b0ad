/**
 * Maps page names to dynamic imports, so that this map loads a screen's module only when its
 * function is called.
 */
export const petPages = {
  edit_petinfo: () => import('./edit_petinfo/Screen'),
  edit_nickname: () => import('./edit_nickname/Screen'),
  edit_type: () => import('./edit_type/Screen'),
  edit_sex: () => import('./edit_sex/Screen'),
  edit_birthday: () => import('./edit_birthday/Screen'),
  edit_weight: () => import('./edit_weight/Screen'),
  edit_breed: () => import('./edit_breed/Screen'),
  edit_petfood: () => import('./edit_petfood/Screen'),
};
