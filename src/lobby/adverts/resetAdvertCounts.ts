import { gameConfigDefaults } from '@/src/core/configDefaults/gameConfigDefaults';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';

/** Returns how many adverts the free edition may show in this place per day. */
function dailyLimit(place: 'tournamentLobbyBannerContainer' | 'gameEndBannerContainer'): number {
  const downloaded = gameLobbyVariables.AppConfig.get().freeAppData?.advertisementData?.[place]?.adShownMaxCount;
  return downloaded || gameConfigDefaults.freeAppData.advertisementData[place].adShownMaxCount;
}

/** Resets the counts once a day. Called before each limited advert, as configured limits are missing at start-up. */
export async function resetAdvertCounts() {
  const today = new Date().toDateString();
  // Loads `freeAppLastDate` from storage.
  await gameLobbyVariables.getFreeAppAdsLastDate();
  if (gameLobbyVariables.freeAppLastDate === today) return;
  await gameLobbyVariables.setFreeAppAdsLastDate(today);
  await gameLobbyVariables.setFreeAppTournamentAdsCount(dailyLimit('tournamentLobbyBannerContainer'));
  await gameLobbyVariables.setFreeAppEndGameAdsCount(dailyLimit('gameEndBannerContainer'));
}
