import { eventNames, setUserProperties } from '@/platform';
import { cleverTapEvent } from '@/src/core/analytics/cleverTapEvent';
import { mixpanelEvent } from '@/src/core/analytics/mixpanelEvent';
import { store } from '@/src/core/store';

// "DAZO_ZIRU_DOWNLOAD" is the offer to install the cash edition.

export const CleverTapEvents = eventNames('engagement', {
  GAME_LOBBY_LOADED: 'CT_GAME_LOBBY_LOADED',
  EXPERIMENT_GAME_LOBBY_LOADED: 'CT_EXPERIMENT_GAME_LOBBY_LOADED',
  CASUAL_TAB_CLICK: 'CT_CASUAL_TAB_CLICK',
  DAZO_ZIRU_DOWNLOAD_MODAL_CLICK: 'CT_DAZO_ZIRU_DOWNLOAD_MODAL_CLICK',
});

export const MixpanelEvents = eventNames('analytics', {
  GAME_LOBBY_LOADED: 'MPF_CASH_GAME_LOBBY_LOADED',
  EXPERIMENT_GAME_LOBBY_LOADED: 'MPF_EXPERIMENT_GAME_LOBBY_LOADED',
  HOW_TO_PLAY_SEARCH: 'MPF_HOW_TO_PLAY_SEARCH',
  WS_ERROR_MSG: 'MPF_WS_ERROR_MSG',
  CASUAL_REMIND_ME_CLICK: 'MPF_CASUAL_REMIND_ME_CLICK',
  CASUAL_OTHER_GAMES_CLICK: 'MPF_CASUAL_OTHER_GAMES_CLICK',
  CASUAL_TAB_CLICK: 'MPF_CASUAL_TAB_CLICK',
  HOW_TO_PLAY_START_SEARCHING: 'MPF_HOW_TO_PLAY_START_SEARCHING',
  DAZO_ZIRU_DOWNLOAD_MODAL_CLICK: 'MPF_DAZO_ZIRU_DOWNLOAD_MODAL_CLICK',
  SET_BATTLE_REMINDER_SUCCESS: 'SET_BATTLE_REMINDER_SUCCESS',
  SET_BATTLE_REMINDER_CLICK: 'SET_BATTLE_REMINDER_CLICK',
  MPF_ADD_CASH_INITIATED: 'MPF_ADD_CASH_INITIATED',
  CLAIM_NOW_CLICKED_IN_FREE_APP_WALLET: 'MPF_CLAIM_NOW_CLICKED_IN_FREE_APP_WALLET',
  GAME_LOBBY_MODAL: 'GAME_LOBBY_MODAL',
  CASH_GAME_SUB_TAB: 'MPF_CASH_GAME_SUB_TAB',
  CASH_GAME_SUB_TAB_FILTER: 'MPF_CASH_GAME_SUB_TAB_FILTER',
});

export function tabPressed(Tab: 'Cash Games' | 'Free Games' | 'Tournament') {
  mixpanelEvent(MixpanelEvents.CASUAL_TAB_CLICK, { Tab });
  cleverTapEvent(CleverTapEvents.CASUAL_TAB_CLICK, { Tab });
}

/** Called each time the lobby gets the focus, for example when the player returns to it. */
export function lobbyEntered() {
  const { isUserPresent: isInExperiment, targetGroupName = '' } = store.getState().experiment.lobby_variant;
  const lobbyExperimentType = isInExperiment ? targetGroupName : 'userNotPresent';
  // The last argument is also added to all later events.
  mixpanelEvent(MixpanelEvents.GAME_LOBBY_LOADED, { tab: 'Cash Games' }, { lobbyExperimentType });
  cleverTapEvent(CleverTapEvents.GAME_LOBBY_LOADED);
}

/** The same as `lobbyEntered`, for the free edition. */
export function freeLobbyEntered() {
  mixpanelEvent(MixpanelEvents.GAME_LOBBY_LOADED, { tab: 'Free Games' });
  cleverTapEvent(CleverTapEvents.GAME_LOBBY_LOADED);
}

/** Called when the lobby is mounted. Stores the player's group in the lobby experiment with their analytics profile. */
export function lobbyOpened() {
  const { isUserPresent: isInExperiment, targetGroupName = '' } = store.getState().experiment.lobby_variant;
  if (isInExperiment) setUserProperties({ lobbyExperimentType: targetGroupName });
}

export const variantChosen = (subtab: string) => mixpanelEvent(MixpanelEvents.CASH_GAME_SUB_TAB, { subtab });

export const filterChosen = (subtab: string, filter: string) =>
  mixpanelEvent(MixpanelEvents.CASH_GAME_SUB_TAB_FILTER, { subtab, filter });
