import { useState } from 'react';

/**
 * How often another value has come while the view is there; one that only goes does not count. As a key it lets a part of
 * the view begin anew.
 */
export function useChangeCount(value: unknown): number {
  const [last, setLast] = useState({ value, count: 0 });
  if (value !== undefined && last.value !== value) setLast({ value, count: last.count + 1 });
  return last.count;
}
