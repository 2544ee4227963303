import { currentRoute } from '@/platform/core/navigation';
import { TorvexPlatform } from '@/platform/core/registry/TorvexPlatform';
import { updateSettings } from './versionChecks';

const DEFAULT_NON_MANDATORY_UPDATE_ROUTES: Record<string, string[]> = {
  RUMMY: ['RummyGameLobby'],
  CASUAL: ['Lobby', 'GameLobby'],
};

export const getDefaultNonMandatoryUpdateRoutes = () =>
  DEFAULT_NON_MANDATORY_UPDATE_ROUTES[TorvexPlatform.getAppType() ?? ''] ?? [];

/** Whether optional updates are offered on this screen. */
export function canOfferUpdate(route: string = currentRoute() ?? ''): boolean {
  const { showUpdateInScreens = [] } = updateSettings();
  return (showUpdateInScreens.length > 0 ? showUpdateInScreens : getDefaultNonMandatoryUpdateRoutes()).includes(route);
}
