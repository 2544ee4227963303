import { useEffect, useState } from 'react';
import type { ImageProps } from 'react-native';
import { onReconnect } from '@/device/onReconnect';

/** Reloads a failed picture when the connection returns. Use `attempt` as the picture's key. */
export function usePictureRetry(onError: ImageProps['onError']) {
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<number>();
  useEffect(() => {
    if (failed === attempt) return onReconnect(() => setAttempt(attempt + 1));
  }, [failed, attempt]);
  const retryLater: ImageProps['onError'] = (event) => {
    setFailed(attempt);
    onError?.(event);
  };
  return { attempt, retryLater };
}
