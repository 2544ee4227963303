import { useEffect, useState } from 'react';
import type { ImageProps } from 'react-native';
import { onConnectionBack } from '@/device/connectionBack';

/** A picture that did not come is asked for again once the connection is back: `attempt` is its key. */
export function usePictureRetry(onError: ImageProps['onError']) {
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<number>();
  useEffect(() => {
    if (failed === attempt) return onConnectionBack(() => setAttempt(attempt + 1));
  }, [failed, attempt]);
  const retryLater: ImageProps['onError'] = (event) => {
    setFailed(attempt);
    onError?.(event);
  };
  return { attempt, retryLater };
}
