import { APP_CONFIG } from '@/src/core/constants/APP_CONFIG';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** Who goes to the tournaments sees what the cash edition offers, some times a day. */
export async function spendTournamentAdvert() {
  await gameLobbyVariables.getFreeAppTournamentAdsCount();
  const left = gameLobbyVariables.freeAppTournamentAdsCount;
  if (left <= 0) return;
  await gameLobbyVariables.setFreeAppTournamentAdsCount(left - 1);
  const downloaded = gameLobbyVariables.AppConfig?.freeAppData?.advertisementData?.tournamentLobbyBannerContainer;
  const advert = downloaded ?? APP_CONFIG.freeAppData.advertisementData.tournamentLobbyBannerContainer;
  updateDialogAction('ADVERTISEMENT_BANNER', { ...advert, comingFrom: 'TournamentTab' });
}
