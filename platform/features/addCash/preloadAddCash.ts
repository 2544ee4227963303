/** Ahead of its first visit, which then need not wait for it. */
export const preloadAddCash = () => import('./screens/AddCash');
