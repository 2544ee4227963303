import { canShowNotice, getNavigation, isRoute } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { isEntering } from './entry/enterBattle';

/** The open menu covers the lobby without changing the route. The navigator only records it in its history. */
const isMenuOpen = () =>
  getNavigation()
    ?.getRootState()
    ?.routes.some(({ state }) =>
      (state?.history as { type: string }[] | undefined)?.some(({ type }) => type === 'drawer'),
    );

/** Whether the player is looking at the lobby, with nothing open over it, and is not entering a battle. */
export function isLobbyIdle() {
  const { modal } = store.getState();
  return isRoute(ROUTE_NAMES.Lobby) && !isMenuOpen() && modal.name === 'NONE' && canShowNotice() && !isEntering();
}
