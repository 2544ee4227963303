import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { useServerClock } from '@/src/network/useServerClock';
import { isFreeUsedUp } from './entry/playButtonLook';
import { fetchGameDetail } from './state/fetchGameDetail';

/** Many wait for midnight. */
const SPREAD_MS = 5_000;
const RETRY_MS = 30_000;
const DAY_MS = 24 * 3_600_000;
/** The servers count by days in India, whatever zone the phone is set to. */
const INDIA_MS = 5.5 * 3_600_000;

const dayOf = (time: number) => Math.floor((time + INDIA_MS) / DAY_MS);

/** Where a server does not say when it has answered, no lock is taken for an old one: the lobby would ask for ever. */
const isOfYesterday = ({ currentTime }: BattleTile, now: number) =>
  Number(currentTime) > 0 && dayOf(Number(currentTime)) < dayOf(now);

/** Free battles that are used up come back at midnight: an open lobby asks for them until it has the new day's. */
export function useNextDay(gameId: number, tiles: readonly BattleTile[] = []) {
  const isNextDay = useServerClock((now) => tiles.some((tile) => isFreeUsedUp(tile) && isOfYesterday(tile, now)));
  useFocusEffect(
    useCallback(() => {
      if (!isNextDay) return;
      const ask = () => void fetchGameDetail(gameId);
      const wait = Math.random() * SPREAD_MS;
      const first = setTimeout(ask, wait);
      const next = setInterval(ask, RETRY_MS + wait);
      return () => {
        clearTimeout(first);
        clearInterval(next);
      };
    }, [isNextDay, gameId]),
  );
}
