import { onLongAbsence } from './longAbsence';
import { onReachability } from './reachability';

/** Calls the listener when the connection is restored, or the player returns after at least `minAbsenceMs`. */
export function onReconnect(listener: () => void, minAbsenceMs?: number) {
  let wasOffline = false;
  const stopReachability = onReachability((isReachable) => {
    if (isReachable && wasOffline) listener();
    // Null means that the phone doesn't know yet.
    if (isReachable !== null) wasOffline = !isReachable;
  });
  const stopAbsence = onLongAbsence(listener, minAbsenceMs);
  return () => {
    stopReachability();
    stopAbsence();
  };
}
