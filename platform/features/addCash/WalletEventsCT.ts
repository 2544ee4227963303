import { eventNames } from '@/platform/core/analytics/eventNames';

/** Engagement events for opening add cash. */
export const WalletEventsCT = eventNames('engagement', {
  WALLET_CLICK: 'CT_WALLET_CLICK',
  ADD_CASH_INIT: 'CT_ADD_CASH_INITIATED',
});
