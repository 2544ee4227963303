import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffectEvent } from 'react';
import { useFetched } from '@/platform/core/http/useFetched';
import { getTotalGameSummary } from './calls';

/**
 * Loads the totals of all games, again whenever the screen gets the focus, because its cards open missions and
 * invitations that change them.
 */
export function useTotalSummary() {
  const { fetched, retry, show } = useFetched(getTotalGameSummary);
  const reload = useEffectEvent(async () => {
    if (fetched.state === 'loading') return;
    const newer = await getTotalGameSummary();
    if (newer) show(newer);
  });
  useFocusEffect(useCallback(() => void reload(), []));
  return { fetched, retry };
}
