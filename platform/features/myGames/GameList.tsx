import { FlatList, StyleSheet } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { PullToRefresh } from '@/device/PullToRefresh';
import { normalize } from '@/platform/core/theme/normalize';
import { textsOf } from '@/platform/i18n/languagesJson';
import { ApiFailed } from '@/platform/ui/ApiFailed';
import { EmptyPage } from '@/platform/ui/EmptyPage';
import { MatchListLoader } from '@/platform/ui/MatchListLoader';
import { GameCard } from './GameCard';
import { ALL_VARIANTS, GAME_SPORT, type GameFilter, ON_END_REACHED_THRESHOLD } from './gameTables';
import { useGameHistory } from './useGameHistory';

const text = textsOf('myGamesNoData');
const CARD_HEIGHT = normalize(84);

/** Lists the finished games of one kind, such as Zave, and one variant of it, such as tournaments. */
export function GameList({ game, variant }: { game: GameFilter; variant: number }) {
  const { games, isEnd, state, loadMore, retry, refresh } = useGameHistory(GAME_SPORT[game.index] ?? '', variant);
  const { bottom } = useSafeAreaInsets();
  // With `isEnd`, the list has been loaded and is empty. It stays while it reloads, so that a pull keeps its spinner.
  if (games.length === 0 && !isEnd && state === 'loading')
    return <MatchListLoader customHeight={CARD_HEIGHT} customStyle={styles.list} />;
  if (games.length === 0 && state === 'failed') return <ApiFailed onRetry={retry} />;
  return (
    <FlatList
      data={games}
      keyExtractor={({ id }) => id}
      renderItem={({ item }) => <GameCard data={item} gameType={game.index} gameName={game.title} />}
      refreshControl={<PullToRefresh refreshing={refresh.isRunning} onRefresh={refresh.start} />}
      onEndReached={loadMore}
      onEndReachedThreshold={ON_END_REACHED_THRESHOLD}
      // A reload may find the player's first game.
      ListEmptyComponent={state === 'loading' ? null : <NoGames isFiltered={variant !== ALL_VARIANTS} />}
      ListFooterComponent={
        <>
          {state === 'failed' && <ApiFailed onRetry={retry} />}
          {state === 'loading' && <MatchListLoader items={1} customHeight={CARD_HEIGHT} />}
        </>
      }
      contentContainerStyle={[styles.list, { paddingBottom: normalize(16) + bottom }]}
    />
  );
}

/** Shown instead of an empty list. `isFiltered`: other variants may have games. */
export const NoGames = ({ isFiltered }: { isFiltered: boolean }) => (
  <EmptyPage
    picture="noGames"
    title={text(isFiltered ? 'filteredNogames' : 'noGamesPlayed')}
    text={isFiltered ? undefined : text('noGamesSubHeading')}
  />
);

const styles = StyleSheet.create({
  list: { flexGrow: 1, gap: normalize(12), paddingHorizontal: normalize(16) },
});
