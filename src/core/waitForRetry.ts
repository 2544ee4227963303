import { retryOnReturn } from '@/device/retryOnReturn';

/** The last delay repeats. */
const RETRY_DELAYS_MS = [5_000, 30_000, 300_000];

/**
 * Waits before a failed request is repeated, until the connection is restored or the delay is over. Use it for data that
 * players can't reload themselves, such as the app's settings after a start on a bad connection.
 */
export const waitForRetry = (tries: number) =>
  new Promise<void>((resolve) => {
    const finish = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const timer = setTimeout(finish, RETRY_DELAYS_MS[tries] ?? RETRY_DELAYS_MS.at(-1));
    const stop = retryOnReturn(finish);
  });
