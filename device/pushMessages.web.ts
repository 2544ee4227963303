import { onPhoneMessage } from './browserPhone';
import type { OnPushMessage } from './pushMessages.types';

export const onPushMessage: OnPushMessage = (listener) => onPhoneMessage(({ push }) => push && listener(push));
