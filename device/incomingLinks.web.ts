import { onPhoneMessage } from './browserPhone';
import type { IncomingLinks } from './incomingLinks.types';
import { showPageAddress } from './pageAddress';

const START_PAGE = '/';
// Read at once, before the address changes.
const opened = window.location.pathname === START_PAGE ? null : window.location.href;

export const { initialLink, forgetInitialLink, onLink }: IncomingLinks = {
  initialLink: async () => opened,
  forgetInitialLink: () => showPageAddress(START_PAGE),
  onLink: (listener) => onPhoneMessage(({ link }) => link && listener(link)),
};
