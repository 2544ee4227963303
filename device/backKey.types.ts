/** Answers true when it has dealt with the press; then no older handler is asked. */
export type BackHandler = () => boolean;
export type OnBackKey = (handler: BackHandler) => () => void;
/** Presses the key for those who listen here. Answers whether anyone has dealt with it. */
export type PressBackKey = () => boolean;
