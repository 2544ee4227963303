import type { PushMessages } from './pushMessages.types';
import { onPhoneMessage } from './simulatedPhone';

/** Browsers get no push messages, but another page can simulate them. */
export const pushMessages: PushMessages = {
  getToken: async () => '',
  forgetUser: async () => {},
  onMessage: (listener) => onPhoneMessage(({ push }) => push && listener(push)),
};
