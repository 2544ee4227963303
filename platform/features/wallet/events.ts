import { eventNames } from '@/platform/core/analytics/eventNames';
import { sendCTEvent } from '@/platform/core/analytics/sendCTEvent';
import { trackAnalyticsEvent } from '@/platform/core/analytics/trackAnalyticsEvent';
import { CLEVERTAP_ADD_CASH_SOURCE } from '@/platform/core/constants';
import { currentRoute } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { platformState } from '@/platform/core/store/platformState';
import { AddCashEvents } from '../addCash/AddCashEvents';
import { WalletEventsCT } from '../addCash/WalletEventsCT';
import { TdsCertificateEventsCT, TdsEvents } from '../tax/events';
import { CT_EVENTS, TransactionsEvents } from '../transactions/events';
import type { TdsNotice } from './tdsNotice';

/** The analytics events of the wallet, one function per event. */

const WalletEvents = eventNames('analytics', {
  MPF_GST_I_BUTTON_PLAYER_GAME_BALANCE: 'MPF_GST_I_BUTTON_PLAYER_GAME_BALANCE',
});

export const gameBalanceExplained = () =>
  trackAnalyticsEvent('MY_WALLET', WalletEvents.MPF_GST_I_BUTTON_PLAYER_GAME_BALANCE);

/** `route`: the label of the pressed button. Only the GST wallet passes it, as it has two that open the history. */
export function transactionsOpened(route?: 'All Transactions' | 'View History') {
  const source = 'wallet';
  trackAnalyticsEvent('TRANSACTIONS', TransactionsEvents.MPF_ALL_TXN_CLICK, { source, ...(route && { route }) });
  if (route !== 'View History') sendCTEvent(CT_EVENTS.ALL_TXN_CLICK, { source });
}

/** Tracks a press on the balance in the lobby's header. Returns the parameters for opening the add-cash screen. */
export function balancePressed() {
  const from_screen = currentRoute();
  const { userId } = platformState().authStore;
  const source = { src: CLEVERTAP_ADD_CASH_SOURCE.WALLET, from_screen };
  sendCTEvent(WalletEventsCT.WALLET_CLICK, { screen: from_screen });
  sendCTEvent(WalletEventsCT.ADD_CASH_INIT, { userId, ...source });
  trackAnalyticsEvent('ADD_CASH', AddCashEvents.MPF_ADD_CASH_INITIATED, {
    userId,
    ...source,
    ...TorvexPlatform.getAddCashExpInfo(),
  });
  return source;
}

function trackTaxNotice(step: 'VIEW' | 'CLICK', { record, tdsEligibilityType }: TdsNotice) {
  const tdsSource = 'wallet';
  const properties = { ...record, tdsEligibilityType, tdsSource };
  // `tdsSource` is also attached to all later events.
  trackAnalyticsEvent('WALLET_TDS', TdsEvents[`MPF_TDS_INFO_BOX_${step}`], properties, true, { tdsSource });
  sendCTEvent(TdsCertificateEventsCT[`CT_TDS_INFO_BOX_${step}`], properties);
}
export const taxNoticeSeen = (notice: TdsNotice) => trackTaxNotice('VIEW', notice);
export const taxNoticePressed = (notice: TdsNotice) => trackTaxNotice('CLICK', notice);
