import { onPhoneMessage } from './browserPhone';
import type { IncomingLinks } from './incomingLinks.types';
import { openingPage } from './pageAddress';

let untold = new URL(openingPage).pathname === '/' ? undefined : openingPage;

export const onLink: IncomingLinks['onLink'] = (listener) => {
  if (untold) listener(untold);
  untold = undefined;
  return onPhoneMessage(({ link }) => link && listener(link));
};
