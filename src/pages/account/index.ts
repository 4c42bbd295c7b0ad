export const accountPages = {
  dcenter: () => import('./dcenter/Screen'),
};
