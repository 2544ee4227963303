import { getNavigation, type RouteName } from '@/platform';
import { isHomeTab } from '../home/isHomeTab';

/** Each edition has its own screens. */
export const hasScreen = (page: RouteName) =>
  isHomeTab(page) || Boolean(getNavigation()?.getRootState()?.routeNames.includes(page));
