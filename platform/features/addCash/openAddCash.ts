import { navigate } from '@/platform/core/navigation';
import { AddCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { AddCashEntry } from './routes';

export const openAddCash = (entry: AddCashEntry) => navigate(AddCashRoutes.ADD_CASH.mobileRoute, entry);

/**
 * Returns the parameters that add cash was opened with. `linkRoute` is set if a link opened it: as anyone can create a
 * link, only its amount is used.
 */
export function entryFromParams(params: (AddCashEntry & { linkRoute?: string }) | undefined): AddCashEntry {
  if (params?.linkRoute === undefined) return params ?? {};
  return { src: 'deeplink', amount: /^\d{1,7}$/.test(String(params.amount)) ? params.amount : undefined };
}
