import { useFocusEffect } from '@react-navigation/native';
import { type ReactNode, useCallback, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { onAppState } from '@/device/appState';
import {
  ErrorView,
  markFirstViewShown,
  normalize,
  onWalletSwitch,
  refreshMoney,
  Shimmer,
  useOnReconnect,
} from '@/platform';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { GAME_ID } from '@/src/core/constants/GAME_ID';
import { gameLobbyVariables } from '@/src/core/gameLobbyVariables';
import { store, useShallowSelector } from '@/src/core/store';
import { fetchGameDetail, refreshBattles } from './state/fetchGameDetail';
import { storeBattles } from './state/lastBattles';
import { useNextDay } from './useNextDay';

interface LoadedBattlesProps {
  gameId?: number;
  /** The height of everything above the first tile. */
  headerHeight: number;
  children: (tiles: readonly BattleTile[]) => ReactNode;
}

/** Requests the battles on each visit. The previous ones stay visible in the meantime. */
export function LoadedBattles({ gameId = GAME_ID.VEVO, headerHeight, children }: LoadedBattlesProps) {
  const tiles = useShallowSelector((state) => state.cashGame.gameInfo.battleTileList);
  const { isLoading, errorMessage } = useShallowSelector((state) => state.cashGame);
  const isEmpty = !tiles?.length;

  useFocusEffect(
    useCallback(() => {
      void gameLobbyVariables.initDontShowHowToPlay();
      refreshBattles(gameId);
      // Entry fees may have changed while the player was in another app.
      return onAppState((state) => state === 'active' && void fetchGameDetail(gameId));
    }, [gameId]),
  );
  useNextDay(gameId, tiles);
  useEffect(() => {
    if (tiles) void storeBattles({ battleTileList: tiles });
  }, [tiles]);
  // After a wallet switch, entries are paid from other balances, so the missing amounts change.
  useEffect(
    () =>
      onWalletSwitch(() => {
        void refreshMoney();
        void fetchGameDetail(gameId);
      }),
    [gameId],
  );
  const hasResponse = !isEmpty || Boolean(errorMessage);
  useEffect(() => {
    if (hasResponse) markFirstViewShown();
  }, [hasResponse]);
  useOnReconnect(() => {
    // The visit may have just begun and already sent the request.
    const { cashGame } = store.getState();
    if (!cashGame.isLoading && !cashGame.gameInfo.battleTileList?.length) void fetchGameDetail(gameId);
  });

  if (isEmpty && errorMessage)
    return <ErrorView isPartOfPage isBusy={isLoading} onRetry={() => void fetchGameDetail(gameId)} />;
  if (isEmpty && (isLoading || !tiles)) return <WaitingTiles top={headerHeight} />;
  return children(tiles ?? []);
}

const WAITING = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

/** Placeholders of the same height as the tiles. */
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
