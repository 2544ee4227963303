/** Null while the phone has not found out yet. */
export type Reachable = boolean | null;
export type OnReachability = (listener: (reachable: Reachable) => void) => () => void;
