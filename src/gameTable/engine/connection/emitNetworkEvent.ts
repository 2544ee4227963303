import { isRoute } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { uiEventBus } from '@/src/core/uiEventBus';
import type { NETWORK } from '@/src/network/enumerations';
import { gameTableVariables } from '../gameTableVariables';

/**
 * Emits the event only on the three screens that report it: the search, the loader and a tournament result. `from` is
 * the place in the code that noticed the change, for analytics.
 */
export function emitNetworkEvent(type: NETWORK, from: string) {
  const { OnGameTableLoader, OnTournamentEndGameScreen } = gameTableVariables;
  if (OnGameTableLoader || OnTournamentEndGameScreen || isRoute('GameSearch')) {
    uiEventBus.emit(EM_UI_EVENTS.NETWORK, { type, from });
  }
}
