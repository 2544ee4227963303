import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { openAdvert } from './openAdvert';
import { refillAdverts } from './refillAdverts';

/** Who goes to the tournaments sees what the cash edition offers, some times a day. */
export async function spendTournamentAdvert() {
  await refillAdverts();
  await gameLobbyVariables.getFreeAppTournamentAdsCount();
  const left = gameLobbyVariables.freeAppTournamentAdsCount;
  if (left <= 0) return;
  await gameLobbyVariables.setFreeAppTournamentAdsCount(left - 1);
  openAdvert('tournamentLobbyBannerContainer', 'TournamentTab');
}
