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
import { hasEnded, launchRound, noteEnd, wasOpened } from './launchRound';
import { RoundCard } from './RoundCard';
import { fetchTournaments } from './state/fetchTournaments';
import { refreshOpenDetail } from './state/refreshOpenDetail';
import { endTold } from './state/tellEnds';
import { TOURNAMENT_ACTIONS } from './state/tournament';

const TOAST_GAP_MS = 10_000;
/** Long enough to see how the match has ended. */
const RESULT_MS = 3_000;
/** The table opens just as the countdown ends. */
const TABLE_WITHIN_MS = 3_000;

/** Announces the player's next round over whatever screen is open, and opens its table wherever nothing is played. */
export function NextRound() {
  const isAtTable = useIsAtTable();
  const { battleUrl, isWanted } = useShallowSelector(({ tournament }) => ({
    battleUrl: tournament.tournamentRoundInfo.battleUrl,
    isWanted: tournament.showFloatingInfo,
  }));
  const lastToast = useRef(0);
  useEffect(() => {
    if (!isWanted) return;
    if (battleUrl && hasEnded(battleUrl)) return void sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
    if (!isPlaying()) {
      if (battleUrl) launchRound(false);
    } else if (currentRoute() === ROUTE_NAMES.GameTable && Date.now() - lastToast.current > TOAST_GAP_MS) {
      lastToast.current = Date.now();
      ShowToast(battleUrl ? 'Zave tournament has started' : 'Zave tournament is about to start');
    }
  }, [battleUrl, isWanted]);
  useWaitingRound(isAtTable);
  return isWanted && !isAtTable ? <RoundCard /> : null;
}

/** A round that has begun during another match opens once that is over or left: its table waits only for seconds. */
function useWaitingRound(isAtTable: boolean) {
  const isResultShown = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  const isMatchOver = isResultShown || !isAtTable;
  useEffect(() => {
    const { gameTable } = store.getState();
    const { id } = gameTable.tournamentInfo;
    if (isResultShown && isRoute(ROUTE_NAMES.TournamentTable)) noteEnd();
    if (isResultShown && id && ownResult(gameTable)?.winAmount) endTold(id);
  }, [isResultShown]);
  useEffect(() => {
    // The lobby's line may have been away when it told that this round is over.
    const battleUrl = roundTable();
    if (!isResultShown || !battleUrl || !wasOpened(battleUrl)) return;
    sendAction(TOURNAMENT_ACTIONS.CLEAR_LAUNCH);
    // Or the next list would tell again what stands here.
    void fetchTournaments();
  }, [isResultShown]);
  useEffect(() => {
    const next = isResultShown && nextRoundOf(store.getState());
    if (!next) return;
    // Where no table opens, the tournament's own record tells why.
    const timer = setTimeout(refreshOpenDetail, next.startsInMs + TABLE_WITHIN_MS);
    return () => clearTimeout(timer);
  }, [isResultShown]);
  useEffect(() => {
    if (!isMatchOver) return;
    const timer = setTimeout(() => {
      const battleUrl = roundTable();
      // Who has left a round is not taken back to it.
      if (battleUrl && !wasOpened(battleUrl)) launchRound(false);
      // The next round calls nobody whose session has ended. At Home the player hears of that, and can sign in in time.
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
