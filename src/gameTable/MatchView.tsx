import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GAME_TABLE_ACTIONS } from '@/src/app/actionTypes';
import { sendAction } from '@/src/app/sendAction';
import { type RootState, useShallowSelector } from '@/src/app/store';
import { extractBattleIdFromWsUrl } from '@/src/network/tableFunctions';
import { clientReadyAction } from './engine/clientActions';
import { GameTableWsHandler } from './engine/GameTableWsHandler';
import { gameTableVariables } from './engine/gameTableVariables';
import { GameTableContainer } from './screen/GameTableContainer';

/** What belongs to the match before this one must not show at its table. */
function openTable(battleURL: string) {
  gameTableVariables.BattleId = extractBattleIdFromWsUrl(battleURL) ?? '';
  sendAction(GAME_TABLE_ACTIONS.CLEAR_STORE);
}

export function MatchView({ battleURL }: { battleURL: string }) {
  useState(() => openTable(battleURL));
  const { gameState, snapshot } = useShallowSelector(({ gameTable }: RootState) => ({
    gameState: gameTable.gameState.gameState,
    snapshot: gameTable.userInfo,
  }));
  useEffect(() => {
    if (gameState === 0 && snapshot) clientReadyAction();
  }, [gameState, snapshot]);
  return (
    <View style={styles.page}>
      <GameTableContainer />
      <GameTableWsHandler battleURL={battleURL} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
