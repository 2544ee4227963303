import { onPhoneMessage } from './browserPhone';
import type { PushMessages } from './pushMessages.types';

export const pushMessages: PushMessages = {
  getToken: async () => '',
  onMessage: (listener) => onPhoneMessage(({ push }) => push && listener(push)),
};
