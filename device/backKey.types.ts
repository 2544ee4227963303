/** Answers true when it has dealt with the press; then no older handler is asked. */
export type BackHandler = () => boolean;
export type OnBackKey = (handler: BackHandler) => () => void;
