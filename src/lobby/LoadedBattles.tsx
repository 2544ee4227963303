import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { onAppState } from '@/device/appState';
import {
  firstViewDrawn,
  normalize,
  onWalletSwitch,
  refreshMoney,
  Shimmer,
  Trouble,
  useConnectionBack,
} from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store, useShallowSelector } from '@/src/core/store';
import { fetchGameDetail, visitBattles } from './state/fetchGameDetail';
import { keepBattles } from './state/lastBattles';
import { useNextDay } from './useNextDay';

interface LoadedBattlesProps {
  gameId?: number;
  /** Of what stands above the first tile. */
  headerHeight: number;
  children: (tiles: readonly BattleTile[]) => ReactNode;
}

/** Asks for the battles at each visit. Those of the last answer stay in sight meanwhile. */
export function LoadedBattles({ gameId = GAME_ID.VEVO, headerHeight, children }: LoadedBattlesProps) {
  const tiles = useShallowSelector((state) => state.cashGame.gameInfo.battleTileList);
  const { isLoading, errorMessage } = useShallowSelector((state) => state.cashGame);
  const isEmpty = !tiles?.length;

  useFocusEffect(
    useCallback(() => {
      void gameLobbyVariables.initDontShowHowToPlay();
      visitBattles(gameId);
      // What they cost may have changed while the player was in another app.
      return onAppState((state) => state === 'active' && void fetchGameDetail(gameId));
    }, [gameId]),
  );
  useNextDay(gameId, tiles);
  useEffect(() => {
    if (tiles) void keepBattles({ battleTileList: tiles });
  }, [tiles]);
  // Which purses pay, and what is missing, is another sum by now.
  useEffect(
    () =>
      onWalletSwitch(() => {
        void refreshMoney();
        void fetchGameDetail(gameId);
      }),
    [gameId],
  );
  const isAnswered = !isEmpty || Boolean(errorMessage);
  useEffect(() => {
    if (isAnswered) firstViewDrawn();
  }, [isAnswered]);
  useConnectionBack(() => {
    // The visit may have begun just now, and asked already.
    const { cashGame } = store.getState();
    if (!cashGame.isLoading && !cashGame.gameInfo.battleTileList?.length) void fetchGameDetail(gameId);
  });

  if (isEmpty && errorMessage)
    return <Trouble isPart isBusy={isLoading} onRetry={() => void fetchGameDetail(gameId)} />;
  if (isEmpty && (isLoading || !tiles)) return <WaitingTiles top={headerHeight} />;
  return children(tiles ?? []);
}

const WAITING = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

/** As tall as what they stand for. */
const WaitingTiles = ({ top }: { top: number }) => (
  <View aria-busy style={[styles.waiting, { paddingTop: top }]}>
    {WAITING.map((key) => (
      <Shimmer key={key} height={normalize(104)} width="100%" style={styles.tile} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  waiting: { gap: normalize(10), paddingHorizontal: normalize(16) },
  tile: { borderRadius: normalize(10) },
});
