import { useState } from 'react';

/**
 * Returns how often the value has changed since the component was mounted. Changes to undefined don't count. Used as a
 * key, it resets a part of the view.
 */
export function useChangeCount(value: unknown): number {
  const [last, setLast] = useState({ value, count: 0 });
  if (value !== undefined && last.value !== value) setLast({ value, count: last.count + 1 });
  return last.count;
}
