import { observable } from './observable';

const returns = observable(0);

/** To be called when a socket opens again after a loss: the device doesn't report short gaps in the connection. */
export const markConnectionReturned = () => returns.set(returns.get() + 1);

/** Only for what has failed or is still waiting. Data that may be outdated reloads with `onReconnect`. */
export const onConnectionReturn = returns.subscribe;
