import { addEventListener, getInitialURL } from 'expo-linking';
import type { IncomingLinks } from './incomingLinks.types';

export const { initialLink, onLink }: IncomingLinks = {
  initialLink: () => getInitialURL(),
  onLink: (listener) => {
    const subscription = addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
};
