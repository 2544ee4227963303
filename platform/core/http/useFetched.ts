import { useEffect, useEffectEvent, useState } from 'react';

type Fetched<T> = { state: 'loading' } | { state: 'failed' } | { state: 'shown'; value: T };

/**
 * Loads the data that a screen shows, when it opens. `fetch` returns undefined on failure; data that is already `known`
 * is not fetched.
 */
export function useFetched<T>(
  fetch: () => Promise<T | undefined>,
  known?: T,
): {
  fetched: Fetched<T>;
  retry: () => void;
  /** Shows data that the screen got in another way. */
  show: (value: T) => void;
} {
  const [fetched, setFetched] = useState<Fetched<T>>(
    known === undefined ? { state: 'loading' } : { state: 'shown', value: known },
  );
  const start = useEffectEvent(fetch);
  const isLoading = fetched.state === 'loading';
  useEffect(() => {
    if (!isLoading) return;
    let isWanted = true;
    void start().then((value) => {
      if (isWanted) setFetched(value === undefined ? { state: 'failed' } : { state: 'shown', value });
    });
    return () => {
      isWanted = false;
    };
  }, [isLoading]);
  return {
    fetched,
    retry: () => setFetched({ state: 'loading' }),
    show: (value) => setFetched({ state: 'shown', value }),
  };
}
