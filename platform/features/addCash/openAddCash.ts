import { navigate } from '@/platform/core/navigation';
import { AddCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { AddCashEntry } from './routes';

/** Opens add cash. Only links and missions navigate to its route directly. */
export const openAddCash = (entry: AddCashEntry) => navigate(AddCashRoutes.ADD_CASH.mobileRoute, entry);

/** Anyone can create a link, so only the amount is taken from its parameters. */
export function entryFromParams(params: (AddCashEntry & { linkRoute?: string }) | undefined): AddCashEntry {
  if (params?.linkRoute === undefined) return params ?? {};
  return { src: 'deeplink', amount: /^\d{1,7}$/.test(String(params.amount)) ? params.amount : undefined };
}
