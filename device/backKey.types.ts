/** Returns true if it has handled the back key. Older handlers are then not called. */
export type BackHandler = () => boolean;
/** Adds a handler, which is called before all older ones. Returns a function to remove it. */
export type OnBackKey = (handler: BackHandler) => () => void;
/** Passes a press of the back key to the handlers. Returns whether one of them has handled it. */
export type PressBackKey = () => boolean;
