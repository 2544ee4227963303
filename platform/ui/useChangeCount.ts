import { useState } from 'react';

/**
 * Returns how often the value has changed since the component was mounted. Becoming undefined doesn't count, but the
 * first value after that does if it is a new one. With the count as its `key`, a view starts afresh after each change.
 */
export function useChangeCount(value: unknown): number {
  const [last, setLast] = useState({ value, count: 0 });
  if (value !== undefined && last.value !== value) setLast({ value, count: last.count + 1 });
  return last.count;
}
