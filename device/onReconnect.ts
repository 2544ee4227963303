import { onLongAbsence } from './longAbsence';
import { onReachability } from './reachability';

/** Calls the listener whenever the connection is restored, or the app returns after an absence of at least `longMs`. */
export function onReconnect(listener: () => void, longMs?: number) {
  let wasCut = false;
  const stopFollowing = onReachability((reachable) => {
    if (reachable && wasCut) listener();
    if (reachable !== null) wasCut = !reachable;
  });
  const stopWaiting = onLongAbsence(listener, longMs);
  return () => {
    stopFollowing();
    stopWaiting();
  };
}
