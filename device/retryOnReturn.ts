import { onConnectionReturn } from './connectionReturn';
import { onReconnect } from './onReconnect';

/** Calls `retry` like `onReconnect`, and also after gaps that the device doesn't report. Only for what has failed. */
export function retryOnReturn(retry: () => void) {
  const stopReconnect = onReconnect(retry);
  const stopReturn = onConnectionReturn(retry);
  return () => {
    stopReconnect();
    stopReturn();
  };
}
