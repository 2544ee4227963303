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
import { useMidnightReload } from './useMidnightReload';

interface LoadedBattlesProps {
  gameId?: number;
  /** The height of everything above the first tile. */
  headerHeight: number;
  children: (tiles: readonly BattleTile[]) => ReactNode;
}

/** Requests the battles each time the lobby is opened. The previous ones stay visible in the meantime. */
export function LoadedBattles({ gameId = GAME_ID.VEVO, headerHeight, children }: LoadedBattlesProps) {
  const tiles = useShallowSelector((state) => state.cashGame.gameInfo.battleTileList);
  const { isLoading, errorMessage } = useShallowSelector((state) => state.cashGame);
  const isEmpty = !tiles?.length;

  useFocusEffect(
    useCallback(() => {
      void gameLobbyVariables.initDontShowHowToPlay();
      // Unlike `fetchGameDetail`, sends no request if one was sent just before the lobby opened.
      refreshBattles(gameId);
      // Entry fees may have changed while the player was in another app.
      return onAppState((state) => state === 'active' && void fetchGameDetail(gameId));
    }, [gameId]),
  );
  useMidnightReload(gameId, tiles);
  // The next start of the app shows these battles until the server has responded.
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
  // Whatever is less important than the battles waits until they, or the error, are shown.
  const hasContent = !isEmpty || Boolean(errorMessage);
  useEffect(() => {
    if (hasContent) markFirstViewShown();
  }, [hasContent]);
  useOnReconnect(() => {
    // If the lobby has only just been opened, the request is already on its way.
    const { cashGame } = store.getState();
    if (!cashGame.isLoading && !cashGame.gameInfo.battleTileList?.length) void fetchGameDetail(gameId);
  });

  if (isEmpty && errorMessage)
    return <ErrorView isPartOfPage isBusy={isLoading} onRetry={() => void fetchGameDetail(gameId)} />;
  if (isEmpty && (isLoading || !tiles)) return <PlaceholderTiles top={headerHeight} />;
  return children(tiles ?? []);
}

const PLACEHOLDER_KEYS = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

/** As high as the real tiles, so that nothing moves when these arrive. */
const PlaceholderTiles = ({ top }: { top: number }) => (
  <View aria-busy style={[styles.waiting, { paddingTop: top }]}>
    {PLACEHOLDER_KEYS.map((key) => (
      <Shimmer key={key} height={normalize(104)} width="100%" style={styles.tile} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  waiting: { gap: normalize(10), paddingHorizontal: normalize(16) },
  tile: { borderRadius: normalize(10) },
});
