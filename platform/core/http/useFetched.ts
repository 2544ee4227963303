import { useEffect, useEffectEvent, useState } from 'react';

type Fetched<T> = { state: 'loading' } | { state: 'failed' } | { state: 'shown'; value: T };

/**
 * Loads the data of a screen when it opens. `fetch` returns undefined if it fails. Pass data that the app already has
 * as `known`: then nothing is fetched.
 */
export function useFetched<T>(
  fetch: () => Promise<T | undefined>,
  known?: T,
): {
  fetched: Fetched<T>;
  /** Fetches the data again. */
  retry: () => void;
  /** Shows newer data that the screen has received in another way, such as the response to a change. */
  show: (value: T) => void;
} {
  const [fetched, setFetched] = useState<Fetched<T>>(
    known === undefined ? { state: 'loading' } : { state: 'shown', value: known },
  );
  const latestFetch = useEffectEvent(fetch);
  const isLoading = fetched.state === 'loading';
  useEffect(() => {
    if (!isLoading) return;
    let isCancelled = false;
    void latestFetch().then((value) => {
      if (!isCancelled) setFetched(value === undefined ? { state: 'failed' } : { state: 'shown', value });
    });
    return () => {
      isCancelled = true;
    };
  }, [isLoading]);
  return {
    fetched,
    retry: () => setFetched({ state: 'loading' }),
    show: (value) => setFetched({ state: 'shown', value }),
  };
}
