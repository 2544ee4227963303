import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useRef, useState } from 'react';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { type GameRecord, type GamesPage, getMyGames } from './calls';

export interface LoadedGames {
  /** The latest game first. */
  games: GameRecord[];
  isEnd: boolean;
}

/** Adds a page to the loaded games. The first page has the latest games, so it goes before them. */
export function mergePage(loaded: LoadedGames, { games, isLast }: GamesPage, isFirst: boolean): LoadedGames {
  if (!isFirst) {
    const isLoaded = ({ id }: GameRecord) => loaded.games.some((game) => game.id === id);
    return { games: [...loaded.games, ...games.filter((game) => !isLoaded(game))], isEnd: isLast };
  }
  const lastSharedIndex = loaded.games.findLastIndex(({ id }) => games.some((game) => game.id === id));
  // Older games only stay if they share a game with this page. Otherwise, games may be missing between them.
  const older = isLast || lastSharedIndex < 0 ? [] : loaded.games.slice(lastSharedIndex + 1);
  const all = [...games, ...older];
  const keepsOldestGame = all.at(-1)?.id === loaded.games.at(-1)?.id;
  return { games: all, isEnd: isLast || (loaded.isEnd && keepsOldestGame) };
}

/** Loads the games for `GameList` page by page. Checks for newer ones whenever the screen gets the focus. */
export function useGameHistory(sport: string, variant: number) {
  const [{ games, isEnd }, setLoaded] = useState<LoadedGames>({ games: [], isEnd: false });
  const [state, setState] = useState<'loading' | 'failed' | 'shown'>('loading');
  const [isRefreshing, setRefreshing] = useState(false);
  /** Responses to earlier requests are ignored. */
  const latestRequest = useRef<{ before?: number }>({});
  const isMounted = useIsMounted();

  /** `isBackground`: the player didn't ask for this, so a failure is not shown. */
  const load = async (before?: number, isBackground = false) => {
    const request = { before };
    latestRequest.current = request;
    setState('loading');
    const page = await getMyGames(sport, variant, before);
    if (!isMounted.current || latestRequest.current !== request) return;
    setRefreshing(false);
    setState(page || isBackground ? 'shown' : 'failed');
    if (page) setLoaded((loaded) => mergePage(loaded, page, before === undefined));
  };
  const loadNewer = useEffectEvent(() => load(undefined, state === 'shown'));
  useFocusEffect(useCallback(() => void loadNewer(), []));
  return {
    games,
    isEnd,
    state,
    loadMore: () => {
      if (state === 'shown' && !isEnd) void load(games.at(-1)?.starttime);
    },
    retry: () => void load(latestRequest.current.before),
    refresh: {
      isRunning: isRefreshing,
      start: () => {
        setRefreshing(true);
        void load();
      },
    },
  };
}
