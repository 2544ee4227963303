import { onPhoneMessage } from './browserPhone';
import type { IncomingLinks } from './incomingLinks.types';
import { initialUrl } from './pageAddress';

let initialLink = new URL(initialUrl).pathname === '/' ? undefined : initialUrl;

export const onLink: IncomingLinks['onLink'] = (listener) => {
  if (initialLink) listener(initialLink);
  initialLink = undefined;
  return onPhoneMessage(({ link }) => link && listener(link));
};
