/** Null until the phone has found out. */
export type Reachable = boolean | null;
export type OnReachability = (listener: (reachable: Reachable) => void) => () => void;
