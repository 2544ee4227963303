import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { store } from '@/src/core/store';
import { useServerClock } from '@/src/network/useServerClock';
import { isFreeUsedUp } from './entry/playButtonLook';
import { fetchGameDetail } from './state/fetchGameDetail';

/** The server's clock is only known roughly: it must have seen midnight, too. */
const MARGIN_MS = 1_000;
/** Many wait for midnight. */
const SPREAD_MS = 5_000;
const RETRY_MS = 30_000;
const DAY_MS = 24 * 3_600_000;
/** The servers count by days in India, whatever zone the phone is set to. */
const INDIA_MS = 5.5 * 3_600_000;

const dayOf = (time: number) => Math.floor((time + INDIA_MS) / DAY_MS);

/** Where a server does not say when it has answered, no lock is taken for an old one. */
const isOfYesterday = ({ currentTime }: BattleTile, now: number) =>
  Number(currentTime) > 0 && dayOf(Number(currentTime)) < dayOf(now);

/** Free battles that are used up come back at midnight: an open lobby asks for them until there is an answer. */
export function useNextDay(gameId: number, tiles: readonly BattleTile[] = []) {
  const isNextDay = useServerClock((now) => tiles.some((tile) => isFreeUsedUp(tile) && isOfYesterday(tile, now)));
  useFocusEffect(
    useCallback(() => {
      if (!isNextDay) return;
      const ask = () => void fetchGameDetail(gameId);
      const wait = MARGIN_MS + Math.random() * SPREAD_MS;
      const first = setTimeout(ask, wait);
      // One answer is enough, also if it looks old: a server may write its time in another way.
      const next = setInterval(() => store.getState().cashGame.errorMessage && ask(), RETRY_MS + wait);
      return () => {
        clearTimeout(first);
        clearInterval(next);
      };
    }, [isNextDay, gameId]),
  );
}
