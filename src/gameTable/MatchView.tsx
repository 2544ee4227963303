import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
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
import { GAME_TABLE_ACTIONS } from './engine/gameTableSlice';
import { gameTableVariables } from './engine/gameTableVariables';
import { clientReadyAction, closeConnection } from './engine/line/clientActions';
import { GameTableWsHandler } from './engine/line/GameTableWsHandler';
import { battleLogger } from './engine/logs/battleLogger';
import { extractBattleIdFromWsUrl } from './engine/tableFunctions';
import { EmojiWalkthroughController } from './engine/walkthroughs/EmojiWalkthroughController';
import { boardLoaded } from './events';
import { prepareTable } from './prepareTable';
import { EndGame } from './result/EndGame';
import { GameTableContainer } from './screen/GameTableContainer';
import { setGameBoardConfig } from './setGameBoardConfig';

interface Props {
  battleURL: string;
  /** On the result page, in place of the server's offers. */
  nextGame?: ReactNode;
}

/** One match from its first sign of life to its result. Another match is another one of these: give it a key. */
export function MatchView({ battleURL, nextGame }: Props) {
  const isReady = usePreparedTable(battleURL);
  return (
    <View style={styles.page}>
      {isReady && (
        <>
          <Board />
          <EndGame nextGame={nextGame} />
          <GameTableWsHandler battleURL={battleURL} />
        </>
      )}
      <MatchWatcher />
      <ModalPopup />
    </View>
  );
}

function usePreparedTable(battleURL: string) {
  const [isReady, setIsReady] = useState(false);
  useEffect(() => {
    gameTableVariables.BattleId = extractBattleIdFromWsUrl(battleURL) ?? '';
    // Nothing of the match before must show at this table.
    sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
    void prepareTable().then(() => setIsReady(true));
    if (IS_FREE_APP) void gameLobbyVariables.setUserPlayedGame(true);
    return () => gameTableVariables.countTable();
  }, [battleURL]);
  return isReady;
}

/** Is taken down for good once the result page lies over it. */
function Board() {
  const isCovered = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  const [isGone, setIsGone] = useState(false);
  if (isCovered && !isGone) setIsGone(true);
  useEffect(() => {
    boardLoaded();
    EmojiWalkthroughController.onGameStart();
  }, []);
  const height = useMeasuredHeight();
  // Each layer reads the board's measures when it is first drawn.
  return isGone ? null : <GameTableContainer key={height} />;
}

const WINDOW_RESTS_MS = 100;

/** The height that the board was measured for: it stays in the middle when the window gets lower or higher. */
function useMeasuredHeight(): number {
  const { height } = useWindowDimensions();
  const [measured, setMeasured] = useState(height);
  useEffect(() => {
    if (height === measured) return;
    const timer = setTimeout(() => {
      setGameBoardConfig();
      setMeasured(height);
    }, WINDOW_RESTS_MS);
    return () => clearTimeout(timer);
  }, [height, measured]);
  return measured;
}

/** What the match asks of the phone and of the server. Draws nothing. */
function MatchWatcher() {
  useReadyFrame();
  useReachability();
  useBackKey();
  const isOver = useShallowSelector(({ gameTable }) => Boolean(gameTable.gameResult.endGameInfo));
  useEffect(() => {
    // Nothing of the platform's may lie over a match that begins, or over its result.
    store.dispatch(actionCreator.dialogActions.closeDialog());
    if (isOver) return;
    uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: 'ACQUIRE_LOCK' });
    return () => uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: 'RELEASE_LOCK' });
  }, [isOver]);
  return null;
}

/** Tells the server that the player is here: once, and again where a new line shows that it has not heard it. */
function useReadyFrame() {
  const { state, isHeard, snapshot } = useShallowSelector(({ gameTable }) => {
    const { playerId = 0 } = gameTable.userInfo;
    const isHeard = gameTable.players[playerId]?.playerState === PLAYER_STATE.PLAYER_READY;
    return { state: gameTable.gameState.gameState, isHeard, snapshot: gameTable.userInfo };
  });
  const before = useRef<number>(undefined);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each snapshot is looked at anew.
  useEffect(() => {
    // Some servers call everybody ready who has a seat, and wait for the word all the same.
    if (state === 0 && (state !== before.current || !isHeard)) clientReadyAction();
    before.current = state;
  }, [state, snapshot]);
}

function useReachability() {
  useEffect(() => {
    let wasReachable = true;
    return uiEventBus.on(EM_UI_EVENTS.NETINFO, ({ isReachable }) => {
      if (wasReachable && !isReachable) {
        battleLogger.write('NETINFO :: ', { isReachable });
        // By itself the line would notice only after some pings without an answer.
        closeConnection(CLOSE_TYPE.INTERNET_UNREACHABLE);
      }
      wasReachable = isReachable;
    });
  }, []);
}

/** The back key never leaves a match: it asks. On the result page it does nothing. */
function useBackKey() {
  const isFocused = useIsFocused();
  const isCovered = useShallowSelector(({ gameTable }) => gameTable.endGameScreenVisible);
  useEffect(() => {
    if (!isFocused) return;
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
