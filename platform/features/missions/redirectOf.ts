import { navigate } from '@/platform/core/navigation';
import { AddCashRoutes } from '@/platform/core/routes/PlatformRoutes';
import type { Mission } from './mission';

const ADD_CASH_LINK = /^\/?addcash$/i;

/** Opens what the mission's button leads to; undefined for a place that the app does not know. */
export function redirectOf({ dl, redirect, params }: Mission): (() => void) | undefined {
  const leadsToAddCash = dl ? ADD_CASH_LINK.test(dl) : redirect === AddCashRoutes.ADD_CASH.mobileRoute;
  if (!leadsToAddCash) return undefined;
  const entry = { src: 'WALLET_POPUP', from_screen: 'Missions', amount: params?.amtRequired };
  return () => navigate(AddCashRoutes.ADD_CASH.mobileRoute, entry);
}
