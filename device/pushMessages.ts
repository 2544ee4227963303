import type { OnPushMessage } from './pushMessages.types';

/** The build has no push service yet. */
export const onPushMessage: OnPushMessage = () => () => {};
