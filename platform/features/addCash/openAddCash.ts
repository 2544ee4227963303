import { navigate } from '@/platform/core/navigation';
import { AddCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { AddCashEntry } from './routes';

/** The one way into add cash, for every screen and dialog. */
export const openAddCash = (entry: AddCashEntry) => navigate(AddCashRoutes.ADD_CASH.mobileRoute, entry);

/** Anybody can make a link: of its parameters only the amount counts. */
export function entryOf(params: (AddCashEntry & { linkRoute?: string }) | undefined): AddCashEntry {
  if (params?.linkRoute === undefined) return params ?? {};
  return { src: 'deeplink', amount: /^\d{1,7}$/.test(String(params.amount)) ? params.amount : undefined };
}
