import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { EM_UI_EVENTS } from '@/src/core/EM_UI_EVENTS';
import { sendAction } from '@/src/core/sendAction';
import { type RootState, useShallowSelector } from '@/src/core/store';
import { uiEventBus } from '@/src/core/uiEventBus';
import { GAME_TABLE_ACTIONS } from '@/src/gameTable/engine/gameTableSlice';
import { clientReadyAction, closeConnection } from './engine/clientActions';
import { CLOSE_TYPE } from './engine/enumerations';
import { GameTableWsHandler } from './engine/GameTableWsHandler';
import { gameTableVariables } from './engine/gameTableVariables';
import { extractBattleIdFromWsUrl } from './engine/tableFunctions';
import { GameTableContainer } from './screen/GameTableContainer';
import { SOCKET_CLOSE_END_GAME } from './screen/timings';

/** One match from its first sign of life to its result. */
export function MatchView({ battleURL }: { battleURL: string }) {
  const [openURL, setOpenURL] = useState('');
  useEffect(() => {
    gameTableVariables.BattleId = extractBattleIdFromWsUrl(battleURL) ?? '';
    // Nothing of the match before must show at this table.
    sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
    setOpenURL(battleURL);
    // "Play again" opens the next table on this same screen.
    return () => gameTableVariables.countTable();
  }, [battleURL]);

  useEffect(() => {
    uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: 'ACQUIRE_LOCK' });
    return () => uiEventBus.emit(EM_UI_EVENTS.GLOBAL, { type: 'RELEASE_LOCK' });
  }, []);

  if (openURL !== battleURL) return null;
  return (
    <View style={styles.page}>
      <GameTableContainer />
      <GameTableWsHandler battleURL={battleURL} />
      <MatchWatcher />
    </View>
  );
}

/** Tells the server that the player is here, and lets the line go some time after the result. Draws nothing. */
function MatchWatcher() {
  const { gameState, snapshot, isOver } = useShallowSelector(({ gameTable }: RootState) => ({
    gameState: gameTable.gameState.gameState,
    snapshot: gameTable.userInfo,
    isOver: Boolean(gameTable.gameResult.endGameInfo),
  }));
  useEffect(() => {
    if (gameState === 0 && snapshot) clientReadyAction();
  }, [gameState, snapshot]);
  useEffect(() => {
    if (!isOver) return;
    const timer = setTimeout(() => closeConnection(CLOSE_TYPE.NO_RECONN), SOCKET_CLOSE_END_GAME);
    return () => clearTimeout(timer);
  }, [isOver]);
  useEffect(() => {
    let wasReachable = true;
    return uiEventBus.on(EM_UI_EVENTS.NETINFO, ({ isReachable }) => {
      // By itself the line would notice only after some pings without an answer.
      if (wasReachable && !isReachable) closeConnection(CLOSE_TYPE.INTERNET_UNREACHABLE);
      wasReachable = isReachable;
    });
  }, []);
  return null;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
