import { onReachability } from './reachability';

/** Tells whenever the connection is back after a cut. */
export function onConnectionBack(listener: () => void) {
  let wasCut = false;
  return onReachability((reachable) => {
    if (reachable && wasCut) listener();
    if (reachable !== null) wasCut = !reachable;
  });
}
