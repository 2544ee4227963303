import { onLongAbsence } from './longAbsence';
import { onReachability } from './reachability';

/** Tells whenever the connection is back after a cut, and the app after a long absence; `longMs` as there. */
export function onConnectionBack(listener: () => void, longMs?: number) {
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
