import { isRoute } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import type { NETWORK } from '@/src/network/enumerations';
import { gameTableVariables } from '../gameTableVariables';

/**
 * Reports how a socket is doing to the three screens that show it: the search, the table's loading screen and the result
 * of a tournament's round. On other screens it does nothing. `from` names the caller, for analytics.
 */
export function emitNetworkEvent(type: NETWORK, from: string) {
  const { OnGameTableLoader, OnTournamentEndGameScreen } = gameTableVariables;
  if (OnGameTableLoader || OnTournamentEndGameScreen || isRoute('GameSearch')) {
    uiEventBus.emit(EM_UI_EVENTS.NETWORK, { type, from });
  }
}
