import { useState } from 'react';

/**
 * Returns how often the value has changed since the component was mounted. Periods in which it is undefined, such as
 * while it loads, are ignored. With the count as its `key`, a view starts afresh after each change.
 */
export function useChangeCount(value: unknown): number {
  const [last, setLast] = useState({ value, count: 0 });
  if (value !== undefined && last.value !== value) setLast({ value, count: last.count + 1 });
  return last.count;
}
