import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent, useRef, useState } from 'react';
import { useIsOpen } from '@/platform/ui/useIsOpen';
import { type GameRecord, type GamesPage, getMyGames } from './calls';

export interface KnownGames {
  /** The last begun first. */
  games: GameRecord[];
  isEnd: boolean;
}

/** `isFirst`: the page was asked for without a start. It replaces what it tells, and the older games stay. */
export function withPage(known: KnownGames, { games, isLast }: GamesPage, isFirst: boolean): KnownGames {
  if (!isFirst) {
    const isKnown = ({ id }: GameRecord) => known.games.some((game) => game.id === id);
    return { games: [...known.games, ...games.filter((game) => !isKnown(game))], isEnd: isLast };
  }
  const lastShared = known.games.findLastIndex(({ id }) => games.some((game) => game.id === id));
  // Without a game that both know, others may stand between them.
  const older = isLast || lastShared < 0 ? [] : known.games.slice(lastShared + 1);
  const all = [...games, ...older];
  return { games: all, isEnd: isLast || (known.isEnd && all.at(-1)?.id === known.games.at(-1)?.id) };
}

/** A variant's games, page by page. Newer ones are looked for whenever the screen comes to the front. */
export function useGameHistory(sport: string, variant: number) {
  const [{ games, isEnd }, setKnown] = useState<KnownGames>({ games: [], isEnd: false });
  const [state, setState] = useState<'loading' | 'failed' | 'shown'>('loading');
  const [isPulled, setPulled] = useState(false);
  /** Only the answer to the latest request counts. */
  const latest = useRef<{ start?: number }>({});
  const isOpen = useIsOpen();

  /** When nobody has asked for it, a failure leaves what is shown. */
  const load = async (start?: number, isUnasked = false) => {
    const request = { start };
    latest.current = request;
    setState('loading');
    const page = await getMyGames(sport, variant, start);
    if (!isOpen.current || latest.current !== request) return;
    setPulled(false);
    setState(page || isUnasked ? 'shown' : 'failed');
    if (page) setKnown((known) => withPage(known, page, start === undefined));
  };
  const lookForNewer = useEffectEvent(() => load(undefined, state === 'shown'));
  useFocusEffect(useCallback(() => void lookForNewer(), []));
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
