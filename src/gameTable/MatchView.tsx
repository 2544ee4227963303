import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { onBackKey } from '@/device/backKey';
import { actionCreator } from '@/platform';
import { CLOSE_TYPE, PLAYER_STATE } from '@/protocol/tableValues';
import { updateDialogAction } from '@/src/core/dialogs/lobbyDialogs';
import { updateGameTableModal } from '@/src/core/dialogs/tableDialogs';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { IS_FREE_APP } from '@/src/core/environment';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { sendAction } from '@/src/core/sendAction';
import { store, useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { DEFAULT_LOBBY_THEME } from '@/src/ui/theme/DEFAULT_LOBBY_THEME';
import { ModalPopup } from './dialogs/ModalPopup';
import { clientReadyAction, closeConnection } from './engine/connection/clientActions';
import { GameTableWsHandler } from './engine/connection/GameTableWsHandler';
import { GAME_TABLE_ACTIONS } from './engine/gameTableSlice';
import { gameTableVariables } from './engine/gameTableVariables';
import { battleLogger } from './engine/logs/battleLogger';
import { extractBattleIdFromWsUrl } from './engine/tableFunctions';
import { EmojiWalkthroughController } from './engine/walkthroughs/EmojiWalkthroughController';
import { boardLoaded } from './events';
import { prepareTable } from './prepareTable';
import { EndGame } from './result/EndGame';
import { GameTableContainer } from './screen/GameTableContainer';
import { setGameBoardConfig } from './setGameBoardConfig';

const NOT_STARTED = 0;

interface Props {
  /** The address of the table socket. */
  battleURL: string;
}

/** One match, from connecting to its result. Needs a `key`, so that another match mounts a new instance. */
export function MatchView({ battleURL }: Props) {
  const isReady = usePreparedTable(battleURL);
  return (
    <View style={styles.page}>
      {isReady && (
        <>
          <Board />
          <EndGame />
          <GameTableWsHandler battleURL={battleURL} />
        </>
      )}
      <MatchWatcher />
      <ModalPopup />
    </View>
  );
}

/** Resets the table for this match. Returns true once it can be shown. */
function usePreparedTable(battleURL: string) {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    gameTableVariables.BattleId = extractBattleIdFromWsUrl(battleURL) ?? '';
    // Clear the previous match, so that nothing of it shows at this table.
    sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
    void prepareTable().then(() => setIsReady(true));
    // From now on, the free edition's lobby may suggest the cash edition.
    if (IS_FREE_APP) void gameLobbyVariables.setUserPlayedGame(true);
    return () => gameTableVariables.countMatchForTips();
  }, [battleURL]);
  return isReady;
}

/** The board and everything around it. Unmounts permanently once the result page covers it. */
function Board() {
  const isCovered = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  const [isGone, setIsGone] = useState(false);
  if (isCovered && !isGone) setIsGone(true);
  useEffect(() => {
    boardLoaded();
    EmojiWalkthroughController.onGameStart();
  }, []);
  const height = useMeasuredHeight();
  // Remount on a new height: the layers read the board's measures only when they are first rendered.
  return isGone ? null : <GameTableContainer key={height} />;
}

const RESIZE_DELAY_MS = 100;

/** Returns the height that the board was measured for. After a resize the board is measured again. */
function useMeasuredHeight(): number {
  const { height } = useWindowDimensions();
  const [measured, setMeasured] = useState(height);
  useEffect(() => {
    if (height === measured) return;
    const timer = setTimeout(() => {
      setGameBoardConfig();
      setMeasured(height);
    }, RESIZE_DELAY_MS);
    return () => clearTimeout(timer);
  }, [height, measured]);
  return measured;
}

/** Connects the match to device and server events. Renders nothing. */
function MatchWatcher() {
  useReportReady();
  useCloseWhenOffline();
  useConfirmLeaving();
  const isOver = useShallowSelector(({ gameTable }) => Boolean(gameTable.gameResult.endGameInfo));
  useEffect(() => {
    // Close the platform's dialogs, which must not cover the start of a match or its result.
    store.dispatch(actionCreator.dialogActions.closeDialog());
    if (isOver) return;
    // Keep the screen on during the match.
    uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: 'ACQUIRE_LOCK' });
    return () => uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: 'RELEASE_LOCK' });
  }, [isOver]);
  return null;
}

/** Reports that the player is ready, and repeats it if a later snapshot shows that the server has missed it. */
function useReportReady() {
  const { state, isMarkedReady, userInfo } = useShallowSelector(({ gameTable }) => {
    const { userInfo } = gameTable;
    const isMarkedReady = gameTable.players[userInfo.playerId ?? 0]?.playerState === PLAYER_STATE.PLAYER_READY;
    return { state: gameTable.gameState.gameState, isMarkedReady, userInfo };
  });
  const previousState = useRef<number>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs for each snapshot, which replaces `userInfo`.
  useEffect(() => {
    // Always report it once: some servers mark every seated player as ready, but still wait for this message.
    const isFirstReport = previousState.current !== NOT_STARTED;
    if (state === NOT_STARTED && (isFirstReport || !isMarkedReady)) clientReadyAction();
    previousState.current = state;
  }, [state, userInfo]);
}

function useCloseWhenOffline() {
  useEffect(() => {
    let wasReachable = true;
    return uiEventBus.on(EM_UI_EVENTS.NETINFO, ({ isReachable }) => {
      if (wasReachable && !isReachable) {
        battleLogger.write('NETINFO :: ', { isReachable });
        // The socket itself would only notice after several unanswered pings.
        closeConnection(CLOSE_TYPE.INTERNET_UNREACHABLE);
      }
      wasReachable = isReachable;
    });
  }, []);
}

/** The back key asks before leaving a match. On the result page it does nothing. */
function useConfirmLeaving() {
  const isFocused = useIsFocused();
  const isCovered = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  useEffect(() => {
    if (!isFocused) return;
    // Close the lobby's dialog, if one is still open.
    updateDialogAction('NONE');
    return onBackKey(() => {
      if (!isCovered) updateGameTableModal('FORFEIT');
      return true;
    });
  }, [isFocused, isCovered]);
}

const styles = StyleSheet.create({
  page: { backgroundColor: DEFAULT_LOBBY_THEME.gameTable.background, flex: 1 },
});
