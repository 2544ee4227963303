import { isRoute } from '@/platform';
import { BATTLE_RESULT_TYPE, CONTEST_TYPE, GAME_TYPE, UPSELL_EVENT_TYPE } from '@/protocol/lobbyValues';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { fetchUpsellDetail } from '@/src/network/lobbyCalls';
import { offersReceived } from './events';
import { isMatched } from './searchReaction';

/** Tells the player that a contest has found no players, and offers other battles. */
export async function endContestSearch(battleId: number | string) {
  const { gameState } = store.getState().gameSearch;
  const result = await fetchUpsellDetail({
    templateId: String(battleId),
    gameType: GAME_TYPE.BATTLE,
    // The request must contain a result, although there was no match. The server ignores a win without an amount.
    resultType: BATTLE_RESULT_TYPE.WIN,
    winAmount: 0,
    upsellEventType: UPSELL_EVENT_TYPE.SEARCH_TIMEOUT,
  });
  offersReceived(result);
  // Meanwhile, the player may have left, or another search or match may have started.
  const { status } = store.getState().gameSearch;
  if (!isRoute(ROUTE_NAMES.GameSearch) || status === 'SEARCHING' || isMatched(status)) return;
  const offers = result.isError ? [] : result.data.battleTileList;
  updateDialogAction('CONTEST_SEARCH_TIMEOUT', {
    isInstant: gameState.contestDetails?.type === CONTEST_TYPE.INSTANT,
    ...(offers.length > 0 && { upsellTemplateList: offers }),
  });
}
