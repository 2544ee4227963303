import type { ShowPushMessages } from './showPushMessages.types';

/** Browsers get no push messages. */
export const showPushMessages: ShowPushMessages = () => {};
