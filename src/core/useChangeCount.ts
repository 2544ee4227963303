import { useState } from 'react';

/** How often the value has become another one while the view is there. As a key it lets a part of the view begin anew. */
export function useChangeCount(value: unknown): number {
  const [last, setLast] = useState({ value, count: 0 });
  if (last.value !== value) setLast({ value, count: last.count + 1 });
  return last.count;
}
