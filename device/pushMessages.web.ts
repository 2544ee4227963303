import type { PushMessages } from './pushMessages.types';
import { onPhoneMessage } from './simulatedPhone';

/** In a browser, the local server's page /sms sends simulated push messages. */
export const pushMessages: PushMessages = {
  getToken: async () => '',
  forgetUser: async () => {},
  onMessage: (listener) => onPhoneMessage(({ push }) => push && listener(push)),
};
