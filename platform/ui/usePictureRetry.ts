import { useEffect, useState } from 'react';
import type { ImageProps } from 'react-native';
import { retryOnReturn } from '@/device/retryOnReturn';

/** Reloads a failed picture when the connection returns. Use `attempt` as its key and `retryLater` as its `onError`. */
export function usePictureRetry(onError: ImageProps['onError']) {
  const [attempt, setAttempt] = useState(0);
  const [failedAttempt, setFailedAttempt] = useState<number>();
  useEffect(() => {
    if (failedAttempt === attempt) return retryOnReturn(() => setAttempt(attempt + 1));
  }, [failedAttempt, attempt]);
  const retryLater: ImageProps['onError'] = (event) => {
    setFailedAttempt(attempt);
    onError?.(event);
  };
  return { attempt, retryLater };
}
