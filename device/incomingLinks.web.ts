import type { IncomingLinks } from './incomingLinks.types';
import { initialUrl } from './pageAddress';
import { onPhoneMessage } from './simulatedPhone';

let initialLink = new URL(initialUrl).pathname === '/' ? undefined : initialUrl;

export const onLink: IncomingLinks['onLink'] = (listener) => {
  if (initialLink) listener(initialLink);
  initialLink = undefined;
  // Other pages of this browser, such as the test page /sms, can open links as if the browser were a phone.
  return onPhoneMessage(({ link }) => link && listener(link));
};
