import { useEffect, useRef, useState } from 'react';
import { currentRoute, isRoute } from '@/platform';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { isTable } from '@/src/core/matchRoutes';
import { resetToHome } from '@/src/core/navigation';
import { ROUTE_NAMES } from '@/src/core/ROUTE_NAMES';
import { ShowToast } from '@/src/core/ShowToast';
import { sendAction } from '@/src/core/sendAction';
import { store, useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { ownResult } from '@/src/gameTable/result/endingOf';
import { nextRoundOf } from '@/src/gameTable/result/rounds';
import { isPlaying } from './isPlaying';
import { isRoundFinished, launchRound, markRoundFinished, wasTableOpened } from './launchRound';
import { RoundCard } from './RoundCard';
import { markEndAnnounced } from './state/announceEnds';
import { fetchTournaments } from './state/fetchTournaments';
import { refreshOpenTournament } from './state/refreshOpenTournament';
import { TOURNAMENT_ACTIONS } from './state/tournament';

const MIN_TOAST_GAP_MS = 10_000;
/** Leaves the player time to see how the match has ended. */
const RESULT_PAUSE_MS = 3_000;
/** The next round's table opens within this time after the countdown. */
const TABLE_TIMEOUT_MS = 3_000;

/**
 * Takes the player from round to round of a tournament, whatever screen is open. Before a round, a small card counts
 * down; then its table opens. During a battle, a message announces the round instead, and its table opens afterwards.
 */
export function NextRound() {
  const isAtTable = useIsAtTable();
  const { battleUrl, showFloatingInfo } = useShallowSelector(({ tournament }) => ({
    battleUrl: tournament.tournamentRoundInfo.battleUrl,
    showFloatingInfo: tournament.showFloatingInfo,
  }));
  const lastToastAt = useRef(0);
  useEffect(() => {
    if (!showFloatingInfo) return;
    // The server may send a round again after the player has seen its result.
    if (battleUrl && isRoundFinished(battleUrl)) return void sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
    if (!isPlaying()) {
      if (battleUrl) launchRound({ isTapped: false });
    } else if (currentRoute() === ROUTE_NAMES.GameTable && Date.now() - lastToastAt.current > MIN_TOAST_GAP_MS) {
      lastToastAt.current = Date.now();
      ShowToast(battleUrl ? 'Zave tournament has started' : 'Zave tournament is about to start');
    }
  }, [battleUrl, showFloatingInfo]);
  useEndOfMatch(isAtTable);
  return showFloatingInfo && !isAtTable ? <RoundCard /> : null;
}

/**
 * When a match ends, remembers what its result shows, and opens the round that has started during the match, if any.
 */
function useEndOfMatch(isAtTable: boolean) {
  const isResultShown = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  const isMatchOver = isResultShown || !isAtTable;
  // What the result shows must not be announced again.
  useEffect(() => {
    const { gameTable } = store.getState();
    const { id } = gameTable.tournamentInfo;
    if (isResultShown && isRoute(ROUTE_NAMES.TournamentTable)) markRoundFinished();
    if (isResultShown && id && ownResult(gameTable)?.winAmount) markEndAnnounced(id);
  }, [isResultShown]);
  // Forget the round that is over. The server's message about that may have been lost while the player was offline.
  useEffect(() => {
    const battleUrl = currentBattleUrl();
    if (!isResultShown || !battleUrl || !wasTableOpened(battleUrl)) return;
    sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
    // The message would also have reloaded the list.
    void fetchTournaments();
  }, [isResultShown]);
  // If the next round's table has not opened in time, reload the tournament: it may have been cancelled.
  useEffect(() => {
    const nextRound = isResultShown && nextRoundOf(store.getState());
    if (!nextRound) return;
    const timer = setTimeout(refreshOpenTournament, nextRound.startsInMs + TABLE_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isResultShown]);
  // Open the round that has started during the match.
  useEffect(() => {
    if (!isMatchOver) return;
    const timer = setTimeout(() => {
      const battleUrl = currentBattleUrl();
      // A player who has left a round is not taken back to it.
      if (battleUrl && !wasTableOpened(battleUrl)) launchRound({ isTapped: false });
      // If the server has ended the lobby's connection, no further round would be announced. On Home, the player signs in
      // again, or the lobby reconnects.
      else if (isRoute(ROUTE_NAMES.TournamentTable) && gameLobbyVariables.lobbyConnection?.isEnded) resetToHome();
    }, RESULT_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [isMatchOver]);
}

/** The address of the table of the player's round, if it is ready. */
const currentBattleUrl = () => store.getState().tournament.tournamentRoundInfo.battleUrl;

function useIsAtTable() {
  const [isAtTable, setIsAtTable] = useState(() => isTable(currentRoute()));
  useEffect(
    () => uiEventBus.on(EM_UI_EVENTS.SCREEN_CHANGE, ({ isGameTable = false }) => setIsAtTable(isGameTable)),
    [],
  );
  return isAtTable;
}
