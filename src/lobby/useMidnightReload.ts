import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { BattleTile } from '@/protocol/lobbyRecords';
import { store } from '@/src/core/store';
import { useServerClock } from '@/src/network/useServerClock';
import { areFreeBattlesUsedUp } from './entry/playButtonState';
import { fetchGameDetail } from './state/fetchGameDetail';

/** The server's clock is only known approximately, and it must be past midnight there as well. */
const MARGIN_MS = 1_000;
/** Many players wait for midnight, so their requests are spread out. */
const JITTER_MS = 5_000;
const RETRY_MS = 30_000;
const DAY_MS = 24 * 3_600_000;
/** The servers use the days of India, whatever the phone's time zone. */
const INDIA_OFFSET_MS = 5.5 * 3_600_000;

const dayOf = (time: number) => Math.floor((time + INDIA_OFFSET_MS) / DAY_MS);

/** Whether the server sent the battle before midnight. False if it didn't say when. */
const isFromYesterday = ({ currentTime }: BattleTile, now: number) =>
  Number(currentTime) > 0 && dayOf(Number(currentTime)) < dayOf(now);

/** Reloads the battles after midnight if the free ones were used up. Tries again until the server responds. */
export function useMidnightReload(gameId: number, tiles: readonly BattleTile[] = []) {
  const isNextDay = useServerClock((now) =>
    tiles.some((tile) => areFreeBattlesUsedUp(tile) && isFromYesterday(tile, now)),
  );
  useFocusEffect(
    useCallback(() => {
      if (!isNextDay) return;
      const reload = () => void fetchGameDetail(gameId);
      const delayMs = MARGIN_MS + Math.random() * JITTER_MS;
      const firstTimer = setTimeout(reload, delayMs);
      // Only repeat failed requests: if the new battles also seem to be from yesterday, more would not help.
      const retryTimer = setInterval(() => store.getState().cashGame.errorMessage && reload(), RETRY_MS + delayMs);
      return () => {
        clearTimeout(firstTimer);
        clearInterval(retryTimer);
      };
    }, [isNextDay, gameId]),
  );
}
