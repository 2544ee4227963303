import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { useFetched } from '@/platform/core/http/useFetched';
import { getTotalGameSummary } from './calls';

/**
 * What came of all the games. Asked for again whenever the screen comes back to the front: its own cards lead to the
 * missions and friends that it counts.
 */
export function useTotalSummary() {
  const { fetched, retry, show } = useFetched(getTotalGameSummary);
  const renew = useEffectEvent(async () => {
    if (fetched.state === 'loading') return;
    const newer = await getTotalGameSummary();
    if (newer) show(newer);
  });
  useFocusEffect(useCallback(() => void renew(), []));
  return { fetched, retry };
}
