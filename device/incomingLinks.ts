import { addEventListener, getInitialURL } from 'expo-linking';
import type { IncomingLinks } from './incomingLinks.types';

export const { initialLink, forgetInitialLink, onLink }: IncomingLinks = {
  initialLink: () => getInitialURL(),
  // A phone hands it over once.
  forgetInitialLink: () => {},
  onLink: (listener) => {
    const subscription = addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
};
