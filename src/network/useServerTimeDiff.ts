import { useSyncExternalStore } from 'react';
import { TimeSyncUtil } from './TimeSyncUtil';

/** How far the server's clock is ahead of the phone's, in ms. What was decided by the time is decided again with it. */
export const useServerTimeDiff = () =>
  useSyncExternalStore(TimeSyncUtil.onDiffUpdate, () => TimeSyncUtil.serverClientTimeDiff);
