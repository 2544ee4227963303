import { isRoute } from '@/platform';
import { BATTLE_RESULT_TYPE, CONTEST_TYPE, GAME_TYPE, UPSELL_EVENT_TYPE } from '@/protocol/lobbyValues';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { store } from '@/src/core/store';
import { fetchUpsellDetail } from '@/src/network/lobbyCalls';
import { offersCame } from './events';
import { isMatched } from './searchReaction';

/** Tells that a contest has found nobody, with what else the server offers. */
export async function endContestSearch(battleId: number | string) {
  const { gameState } = store.getState().gameSearch;
  const result = await fetchUpsellDetail({
    templateId: String(battleId),
    gameType: GAME_TYPE.BATTLE,
    resultType: BATTLE_RESULT_TYPE.WIN,
    winAmount: 0,
    upsellEventType: UPSELL_EVENT_TYPE.SEARCH_TIMEOUT,
  });
  offersCame(result);
  // Meanwhile something else may have begun. Nobody else tells that this search is over, whatever the line has repeated.
  const { status } = store.getState().gameSearch;
  if (!isRoute(ROUTE_NAMES.GameSearch) || status === 'SEARCHING' || isMatched(status)) return;
  const offers = result.isError ? [] : result.data.battleTileList;
  updateDialogAction('CONTEST_SEARCH_TIMEOUT', {
    isInstant: gameState.contestDetails?.type === CONTEST_TYPE.INSTANT,
    ...(offers.length > 0 && { upsellTemplateList: offers }),
  });
}
