import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** How many adverts of this kind the free edition shows per day. */
function dailyLimit(place: 'tournamentLobbyBannerContainer' | 'gameEndBannerContainer'): number {
  const downloaded = gameLobbyVariables.AppConfig?.freeAppData?.advertisementData?.[place]?.adShownMaxCount;
  return downloaded || gameConfigDefaults.freeAppData.advertisementData[place].adShownMaxCount;
}

/** Resets the counters once a day. Called before each advert: when Home opens, the configured limits are missing. */
export async function resetAdvertCounts() {
  const today = new Date().toDateString();
  await gameLobbyVariables.getFreeAppAdsLastDate();
  if (gameLobbyVariables.freeAppLastDate === today) return;
  await gameLobbyVariables.setFreeAppAdsLastDate(today);
  await gameLobbyVariables.setFreeAppTournamentAdsCount(dailyLimit('tournamentLobbyBannerContainer'));
  await gameLobbyVariables.setFreeAppEndGameAdsCount(dailyLimit('gameEndBannerContainer'));
}
