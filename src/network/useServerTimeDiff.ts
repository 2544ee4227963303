import { useSyncExternalStore } from 'react';
import { TimeSyncUtil } from './TimeSyncUtil';

/** Returns how far the server's clock is ahead of the device's, in ms. Re-renders when that changes. */
export const useServerTimeDiff = () =>
  useSyncExternalStore(TimeSyncUtil.onDiffUpdate, () => TimeSyncUtil.serverClientTimeDiff);
