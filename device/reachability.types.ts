/** Whether the internet can be reached; null until the phone has found out. */
export type Reachable = boolean | null;
/** Calls the listener with the current state and after changes. Returns a function that stops this. */
export type OnReachability = (listener: (reachable: Reachable) => void) => () => void;
