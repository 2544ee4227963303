import { setUserProperties } from '@/platform';
import { CleverTapEvents } from '@/src/core/analytics/CleverTapEvents';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { MixpanelEvents } from '@/src/core/analytics/MixpanelEvents';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { store } from '@/src/core/store';

// What the analytics services hear of the lobby: one function for each moment.

export function tabPressed(Tab: 'Cash Games' | 'Free Games' | 'Tournament') {
  mixpanelEvent(MixpanelEvents.CASUAL_TAB_CLICK, { Tab });
  cleverTapEvent(CleverTapEvents.CASUAL_TAB_CLICK, { Tab });
}

/** Each time the lobby is entered. */
export function lobbyEntered() {
  const { isUserPresent, targetGroupName = '' } = store.getState().experiment.lobby_variant;
  const lobbyExperimentType = isUserPresent ? targetGroupName : 'userNotPresent';
  mixpanelEvent(MixpanelEvents.GAME_LOBBY_LOADED, { tab: 'Cash Games' }, { lobbyExperimentType });
  cleverTapEvent(CleverTapEvents.GAME_LOBBY_LOADED);
}

/** The same in the free edition. */
export function freeLobbyEntered() {
  mixpanelEvent(MixpanelEvents.GAME_LOBBY_LOADED, { tab: 'Free Games' });
  cleverTapEvent(CleverTapEvents.GAME_LOBBY_LOADED);
}

/** Once for each lobby: who belongs to the experiment keeps that mark. */
export function lobbyOpened() {
  const { isUserPresent, targetGroupName = '' } = store.getState().experiment.lobby_variant;
  if (isUserPresent) setUserProperties({ lobbyExperimentType: targetGroupName });
}

export const variantChosen = (subtab: string) => mixpanelEvent(MixpanelEvents.CASH_GAME_SUB_TAB, { subtab });

export const filterChosen = (subtab: string, filter: string) =>
  mixpanelEvent(MixpanelEvents.CASH_GAME_SUB_TAB_FILTER, { subtab, filter });
