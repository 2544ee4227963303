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
import { hasEnded, launchRound, markEnded, wasOpened } from './launchRound';
import { RoundCard } from './RoundCard';
import { markAnnounced } from './state/announceEnds';
import { fetchTournaments } from './state/fetchTournaments';
import { refreshOpenDetail } from './state/refreshOpenDetail';
import { TOURNAMENT_ACTIONS } from './state/tournament';

const TOAST_GAP_MS = 10_000;
/** Long enough to see how the match has ended. */
const RESULT_MS = 3_000;
/** The table opens within this time after the countdown. */
const TABLE_TIMEOUT_MS = 3_000;

/** Announces the player's next round on any screen, and opens its table unless a match is being played. */
export function NextRound() {
  const isAtTable = useIsAtTable();
  const { battleUrl, showFloatingInfo } = useShallowSelector(({ tournament }) => ({
    battleUrl: tournament.tournamentRoundInfo.battleUrl,
    showFloatingInfo: tournament.showFloatingInfo,
  }));
  const lastToast = useRef(0);
  useEffect(() => {
    if (!showFloatingInfo) return;
    if (battleUrl && hasEnded(battleUrl)) return void sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
    if (!isPlaying()) {
      if (battleUrl) launchRound(false);
    } else if (currentRoute() === ROUTE_NAMES.GameTable && Date.now() - lastToast.current > TOAST_GAP_MS) {
      lastToast.current = Date.now();
      ShowToast(battleUrl ? 'Zave tournament has started' : 'Zave tournament is about to start');
    }
  }, [battleUrl, showFloatingInfo]);
  useWaitingRound(isAtTable);
  return showFloatingInfo && !isAtTable ? <RoundCard /> : null;
}

/** Opens a round that started during another match once that is over. Its table only waits for a few seconds. */
function useWaitingRound(isAtTable: boolean) {
  const isResultShown = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  const isMatchOver = isResultShown || !isAtTable;
  useEffect(() => {
    const { gameTable } = store.getState();
    const { id } = gameTable.tournamentInfo;
    if (isResultShown && isRoute(ROUTE_NAMES.TournamentTable)) markEnded();
    if (isResultShown && id && ownResult(gameTable)?.winAmount) markAnnounced(id);
  }, [isResultShown]);
  useEffect(() => {
    // The server's message that this round is over may have been missed while offline.
    const battleUrl = roundTable();
    if (!isResultShown || !battleUrl || !wasOpened(battleUrl)) return;
    sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
    // Otherwise the next list would announce what the result screen already shows.
    void fetchTournaments();
  }, [isResultShown]);
  useEffect(() => {
    const next = isResultShown && nextRoundOf(store.getState());
    if (!next) return;
    // If no table opens, the tournament's record says why.
    const timer = setTimeout(refreshOpenDetail, next.startsInMs + TABLE_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [isResultShown]);
  useEffect(() => {
    if (!isMatchOver) return;
    const timer = setTimeout(() => {
      const battleUrl = roundTable();
      // A player who has left a round is not taken back to it.
      if (battleUrl && !wasOpened(battleUrl)) launchRound(false);
      // If the server has ended the connection, the session has expired and no further round is announced. At Home the
      // player finds out, and can sign in again in time.
      else if (isRoute(ROUTE_NAMES.TournamentTable) && gameLobbyVariables.lobbyConnection?.isEnded) resetToHome();
    }, RESULT_MS);
    return () => clearTimeout(timer);
  }, [isMatchOver]);
}

const roundTable = () => store.getState().tournament.tournamentRoundInfo.battleUrl;

function useIsAtTable() {
  const [isAtTable, setIsAtTable] = useState(() => isTable(currentRoute()));
  useEffect(
    () => uiEventBus.on(EM_UI_EVENTS.SCREEN_CHANGE, ({ isGameTable = false }) => setIsAtTable(isGameTable)),
    [],
  );
  return isAtTable;
}
