import { getNavigation, hasRoomForNotice, isRoute } from '@/platform';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { isEntering } from './entry/enterBattle';

/** It lies over the lobby, whose route stays. */
const isMenuOpen = () =>
  getNavigation()
    ?.getRootState()
    ?.routes.some(({ state }) =>
      (state?.history as { type: string }[] | undefined)?.some(({ type }) => type === 'drawer'),
    );

/** The player looks at the lobby, with nothing open over it, and is not on the way into a battle. */
export function isLobbyFree() {
  const { modal } = store.getState();
  return isRoute(ROUTE_NAMES.Lobby) && !isMenuOpen() && modal.name === 'NONE' && hasRoomForNotice() && !isEntering();
}
