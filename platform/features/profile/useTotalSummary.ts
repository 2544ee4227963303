import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { useFetched } from '@/platform/core/http/useFetched';
import { getTotalGameSummary } from './calls';

/**
 * Loads the totals that the profile shows. They are loaded again whenever the player returns to the profile, for
 * example from the missions, where the totals may have changed.
 */
export function useTotalSummary() {
  const { fetched, retry, show } = useFetched(getTotalGameSummary);
  const reload = useEffectEvent(async () => {
    // When the screen opens, `useFetched` is already loading them.
    if (fetched.state === 'loading') return;
    const newSummary = await getTotalGameSummary();
    if (newSummary) show(newSummary);
  });
  useFocusEffect(useCallback(() => void reload(), []));
  return { fetched, retry };
}
