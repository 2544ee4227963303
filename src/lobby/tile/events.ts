import type { BattleTile } from '@/protocol/lobbyRecords';
import { CleverTapEvents } from '@/src/core/analytics/CleverTapEvents';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

/** What the analytics services hear of a battle's tile. */

export function prizesShown({ entryValue, numberOfPlayers, isScheduled, battleID }: BattleTile) {
  const facts = {
    entryFee: entryValue,
    numberOfPlayers,
    variant: 'Classic Zave',
    clickType: 'BREAKUP',
    isTimedTable: isScheduled,
    battleId: battleID,
  };
  mixpanelEvent(MixpanelEvents.CASUAL_CARD_DETAIL, facts);
  cleverTapEvent(CleverTapEvents.CASUAL_CARD_DETAIL, facts);
}

export const contestCardClicked = (battleId: number, isInstant: boolean, searchActiveOnCurrentTemplate: boolean) =>
  mixpanelEvent(MixpanelEvents.CONTEST_CARD_CLICK, { battleId, isInstant, searchActiveOnCurrentTemplate });
