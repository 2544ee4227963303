import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useRef, useState } from 'react';
import { useIsMounted } from '@/platform/ui/useIsMounted';
import { type GameRecord, type GamesPage, getMyGames } from './calls';

export interface LoadedGames {
  /** The latest game first. */
  games: GameRecord[];
  isEnd: boolean;
}

/** Adds a page to the loaded games. `isFirst`: the page has the latest games. Older ones stay if no gap is left. */
export function mergePage(loaded: LoadedGames, { games, isLast }: GamesPage, isFirst: boolean): LoadedGames {
  if (!isFirst) {
    const isLoaded = ({ id }: GameRecord) => loaded.games.some((game) => game.id === id);
    return { games: [...loaded.games, ...games.filter((game) => !isLoaded(game))], isEnd: isLast };
  }
  const lastShared = loaded.games.findLastIndex(({ id }) => games.some((game) => game.id === id));
  // If the pages share no game, others may be missing between them.
  const older = isLast || lastShared < 0 ? [] : loaded.games.slice(lastShared + 1);
  const all = [...games, ...older];
  return { games: all, isEnd: isLast || (loaded.isEnd && all.at(-1)?.id === loaded.games.at(-1)?.id) };
}

/** Loads a variant's games page by page. Checks for newer ones whenever the screen gets the focus. */
export function useGameHistory(sport: string, variant: number) {
  const [{ games, isEnd }, setLoaded] = useState<LoadedGames>({ games: [], isEnd: false });
  const [state, setState] = useState<'loading' | 'failed' | 'shown'>('loading');
  const [isPulled, setPulled] = useState(false);
  /** Only the response to the latest request counts. */
  const latest = useRef<{ start?: number }>({});
  const isMounted = useIsMounted();

  /** `isBackground`: the player didn't request the update, so a failure leaves the list unchanged. */
  const load = async (start?: number, isBackground = false) => {
    const request = { start };
    latest.current = request;
    setState('loading');
    const page = await getMyGames(sport, variant, start);
    if (!isMounted.current || latest.current !== request) return;
    setPulled(false);
    setState(page || isBackground ? 'shown' : 'failed');
    if (page) setLoaded((loaded) => mergePage(loaded, page, start === undefined));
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
    retry: () => void load(latest.current.start),
    refresh: {
      isRunning: isPulled,
      start: () => {
        setPulled(true);
        void load();
      },
    },
  };
}
