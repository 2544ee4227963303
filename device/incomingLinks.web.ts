import { onPhoneMessage } from './browserPhone';
import type { IncomingLinks } from './incomingLinks.types';

// Read at once, before the address changes.
const opened = window.location.pathname === '/' ? null : window.location.href;

export const { initialLink, onLink }: IncomingLinks = {
  initialLink: async () => opened,
  onLink: (listener) => onPhoneMessage(({ link }) => link && listener(link)),
};
