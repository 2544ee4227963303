import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { openAdvert } from './openAdvert';
import { resetAdvertCounts } from './resetAdvertCounts';

/** Shows an advert for the cash edition when the player opens the tournaments, up to a daily limit. */
export async function showTournamentAdvert() {
  await resetAdvertCounts();
  // Loads `freeAppTournamentAdsCount` from storage.
  await gameLobbyVariables.getFreeAppTournamentAdsCount();
  const advertsLeftToday = gameLobbyVariables.freeAppTournamentAdsCount;
  if (advertsLeftToday <= 0) return;
  await gameLobbyVariables.setFreeAppTournamentAdsCount(advertsLeftToday - 1);
  openAdvert('tournamentLobbyBannerContainer', 'TournamentTab');
}
