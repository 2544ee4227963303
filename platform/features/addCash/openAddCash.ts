import { navigate } from '@/platform/core/navigation';
import { AddCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { AddCashEntry } from './routes';

export const openAddCash = (entry: AddCashEntry) => navigate(AddCashRoutes.ADD_CASH.mobileRoute, entry);

/** `linkRoute` is set if a link opened add cash. Anyone can create a link, so only its amount is used. */
export function entryFromParams(params: (AddCashEntry & { linkRoute?: string }) | undefined): AddCashEntry {
  if (params?.linkRoute === undefined) return params ?? {};
  return { src: 'deeplink', amount: /^\d{1,7}$/.test(String(params.amount)) ? params.amount : undefined };
}
