import { observable } from './observable';

const returns = observable(0);

/** Call this when a socket opens again after a loss: the device doesn't report short gaps in the connection. */
export const markConnectionReturned = () => returns.set(returns.get() + 1);

/** Subscribes to that, to repeat what has failed or still waits. For data that may be outdated, use `onReconnect`. */
export const onConnectionReturn = returns.subscribe;
