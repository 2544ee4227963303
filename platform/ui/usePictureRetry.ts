import { useEffect, useState } from 'react';
import { onConnectionBack } from '@/device/connectionBack';

/** A picture that did not come is asked for again once the connection is back: `attempt` is its key. */
export function usePictureRetry() {
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<number>();
  useEffect(() => {
    if (failed === attempt) return onConnectionBack(() => setAttempt(attempt + 1));
  }, [failed, attempt]);
  return { attempt, onError: () => setFailed(attempt) };
}
