import { useSyncExternalStore } from 'react';

/**
 * A value that lives beside the store, such as what one tap has begun. Views follow it with `useWatched`, or a part of
 * it with React's `useSyncExternalStore`.
 */
export interface Watched<Value> {
  get: () => Value;
  /** Tells all who follow it. */
  set: (next: Value) => void;
  subscribe: (tell: () => void) => () => void;
  /** Whether anybody follows it now. */
  isFollowed: () => boolean;
}

export function watched<Value>(first: Value): Watched<Value> {
  let value = first;
  const watchers = new Set<() => void>();
  return {
    get: () => value,
    set(next) {
      value = next;
      for (const tell of watchers) tell();
    },
    subscribe(tell) {
      watchers.add(tell);
      return () => void watchers.delete(tell);
    },
    isFollowed: () => watchers.size > 0,
  };
}

export const useWatched = <Value>({ subscribe, get }: Watched<Value>): Value => useSyncExternalStore(subscribe, get);
