import { CleverTapEvents } from '@/src/core/analytics/CleverTapEvents';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

/** What the analytics services hear on the way into a battle, one function for each moment. */

/** The battle as the reports of its search know it. */
export interface SearchRecord {
  gameID: number;
  battleId: number | string;
  entryFee: number;
  bonus: number;
  sufficientBalance: boolean;
  walletApplied: number;
  walletType: number;
  addCashRequired: number;
  isTimedTable: boolean;
  tagType?: string;
  source: string;
  templateStatus: string | null;
  /** Its place in the list, from 1; -1 outside one. */
  index: number;
}

export function searchStarted(record: SearchRecord, fromPage: string, isContest: boolean) {
  cleverTapEvent(CleverTapEvents.CASUAL_BATTLE_SEARCH, { ...record });
  // The record stays with all that is told of the battle.
  mixpanelEvent(MixpanelEvents.CASUAL_BATTLE_SEARCH_START, { fromPage, isContest }, { ...record });
}

export const howToPlayShown = () => mixpanelEvent(MixpanelEvents.HOW_TO_PLAY_LOAD);
export const howToPlayCrossed = () => mixpanelEvent(MixpanelEvents.HOW_TO_PLAY_CROSS);

export const lowBalanceShown = ({ gameID, entryFee, battleId, templateStatus, index }: SearchRecord) =>
  mixpanelEvent(MixpanelEvents.GAME_INSUFFICIENT_BALANCE_POPUP, { gameID, entryFee, battleId, templateStatus, index });

export const lowBalanceAnswered = (
  clickType: 'ADD CASH' | 'DISMISS',
  { battleId, entryValue }: { battleId?: number | string; entryValue: number },
) =>
  mixpanelEvent(MixpanelEvents.GAME_INSUFFICIENT_BALANCE_POPUP_CLICK, {
    sportType: 'CASUAL',
    battleId,
    entryfee: entryValue,
    clickType,
  });

export function paymentConfirmed(entryValue: number, walletApplied: number) {
  mixpanelEvent(MixpanelEvents.GST_TABLE_PLAY_NOW_CLICK, { entryValue, walletApplied });
  cleverTapEvent(CleverTapEvents.GST_TABLE_PLAY_NOW_CLICK, { entryValue, walletApplied });
}
