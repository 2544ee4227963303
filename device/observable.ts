import { useSyncExternalStore } from 'react';

/**
 * A value outside the Redux store that notifies its subscribers of changes, such as the state of the current payment.
 * Components read it with `useObservable`, or a part of it with React's `useSyncExternalStore`.
 */
export interface Observable<Value> {
  get: () => Value;
  /** Replaces the value and notifies all subscribers. */
  set: (next: Value) => void;
  /** Returns a function that unsubscribes. */
  subscribe: (listener: () => void) => () => void;
  /** Whether anything has subscribed, for example an open screen that shows the value. */
  hasSubscribers: () => boolean;
}

export function observable<Value>(initialValue: Value): Observable<Value> {
  let value = initialValue;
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
    hasSubscribers: () => listeners.size > 0,
  };
}

export const useObservable = <Value>({ subscribe, get }: Observable<Value>): Value =>
  useSyncExternalStore(subscribe, get);
