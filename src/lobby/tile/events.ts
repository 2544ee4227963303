import { eventNames } from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';

export const CleverTapEvents = eventNames('engagement', {
  CASUAL_CARD_DETAIL: 'CT_CASUAL_CARD_DETAIL',
});

export const MixpanelEvents = eventNames('analytics', {
  CASUAL_CARD_DETAIL: 'MPF_CASUAL_CARD_DETAIL',
  CONTEST_CARD_CLICK: 'MPF_CONTEST_CARD_CLICK',
});

/** Called when the player opens the list of prizes on a tile. */
export function prizesShown({ entryValue, numberOfPlayers, isScheduled, battleID }: BattleTile) {
  const properties = {
    entryFee: entryValue,
    numberOfPlayers,
    variant: 'Classic Zave',
    clickType: 'BREAKUP',
    isTimedTable: isScheduled,
    battleId: battleID,
  };
  mixpanelEvent(MixpanelEvents.CASUAL_CARD_DETAIL, properties);
  cleverTapEvent(CleverTapEvents.CASUAL_CARD_DETAIL, properties);
}

export const contestCardClicked = (battleId: number, isInstant: boolean, searchActiveOnCurrentTemplate: boolean) =>
  mixpanelEvent(MixpanelEvents.CONTEST_CARD_CLICK, { battleId, isInstant, searchActiveOnCurrentTemplate });
