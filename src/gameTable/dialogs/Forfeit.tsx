import { useSelector } from 'react-redux';
import { currentRoute, type DialogProps, isRoute, normalize, refreshMoney, Sheet, showToastMessage } from '@/platform';
import { isTable } from '@/src/core/matchRoutes';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { type RootState, store } from '@/src/core/store';
import { END_GAME_POPUP } from '@/src/images/tableImages';
import { markAbandoned } from '@/src/matchmaking/abandonedMatch';
import { SEARCH_STATUS } from '@/src/matchmaking/state/searchState';
import { Image } from '@/src/ui/Image';
import { DEFAULT } from '@/src/ui/texts/DEFAULT';
import { clientForefiet } from '../engine/connection/clientActions';
import { gameAbandoned } from '../events';
import { leaveTableForHome } from '../leaveTable';
import { isTournament } from '../result/endingOf';
import { activeSeating } from '../screen/players/seating';

const OUTCOME_UNKNOWN = 'It is unclear whether you have left. The match may go on without you.';

/** The dialog that asks whether to leave the match. Leaving usually forfeits it. */
export function Forfeit({ onClose }: DialogProps) {
  const consequence = useSelector(({ gameTable, gameSearch }: RootState) => {
    // Still connecting, for example after a restart of the app.
    if (gameTable.userInfo.playerId === undefined) {
      const isLost =
        gameSearch.status === SEARCH_STATUS.RESUME_GAME ||
        isRoute(ROUTE_NAMES.TournamentTable) ||
        // In a battle for four, the others play on without this player.
        (gameSearch.gameState.battleTemplate?.numberOfPlayers ?? 2) > 2;
      return isLost ? DEFAULT.matchWillBeLost : undefined;
    }
    const seating = activeSeating(gameTable);
    const isOver = gameTable.gameResult.endGameInfo !== undefined;
    if (isOver || !seating.includes(gameTable.userInfo.playerId)) return undefined;
    // The others play on without this player, even if the match has not started.
    if (seating.length > 2) return DEFAULT.matchWillBeLost;
    // Leaving makes the opponent win only while the match is running with both players and, in a battle, only once the
    // start is announced: before that, the match is cancelled.
    const isDecisive = isTournament(gameTable) || gameTable.gameTimer.startTime !== undefined;
    return isDecisive && seating.length === 2 ? DEFAULT.opponentWillBeWinner : undefined;
  });
  const leave = () => {
    gameAbandoned();
    const { battleTemplate, battleURL } = store.getState().gameSearch.gameState;
    const isPaid = Boolean(battleTemplate?.entryFee);
    // For a moment, the server may still report the match as running.
    markAbandoned(battleURL);
    void clientForefiet().then((outcome) => {
      // Home may have fetched the balance before the fee was refunded.
      void refreshMoney();
      // At the next table, these messages would seem to be about the new match.
      if (isTable(currentRoute())) return;
      if (outcome === 'unclear') showToastMessage(OUTCOME_UNKNOWN);
      if (outcome === 'cancelled' && isPaid) showToastMessage('The match had not begun. Your buy-in is back.');
    });
    leaveTableForHome();
  };
  return (
    <Sheet
      picture={<Image source={END_GAME_POPUP.logout} width={normalize(70)} height={normalize(70)} />}
      title={DEFAULT.wantToLeave}
      text={consequence}
      main={{ title: DEFAULT.continuePlaying, onPress: onClose }}
      second={{ title: DEFAULT.leaveTheGame, onPress: leave }}
      onClose={onClose}
    />
  );
}
