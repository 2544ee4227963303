import { useSyncExternalStore } from 'react';

/**
 * A value outside the Redux store, such as what one tap has started. Views follow it with `useObservable`, or a part of
 * it with React's `useSyncExternalStore`.
 */
export interface Observable<Value> {
  get: () => Value;
  /** Notifies all subscribers. */
  set: (next: Value) => void;
  subscribe: (listener: () => void) => () => void;
  /** Whether there are any subscribers. */
  isFollowed: () => boolean;
}

export function observable<Value>(first: Value): Observable<Value> {
  let value = first;
  const listeners = new Set<() => void>();
  return {
    get: () => value,
    set(next) {
      value = next;
      for (const listener of listeners) listener();
    },
    subscribe(listener) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    isFollowed: () => listeners.size > 0,
  };
}

export const useObservable = <Value>({ subscribe, get }: Observable<Value>): Value =>
  useSyncExternalStore(subscribe, get);
