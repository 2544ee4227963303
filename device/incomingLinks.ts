import { addEventListener, getInitialURL } from 'expo-linking';
import type { IncomingLinks } from './incomingLinks.types';
import { isOwnRestart } from './ownRestart';

const readLink = async () => ((await isOwnRestart()) ? null : getInitialURL());
let opened: Promise<string | null> | undefined;

export const { initialLink, onLink }: IncomingLinks = {
  initialLink: () => {
    opened ??= readLink();
    return opened;
  },
  onLink: (listener) => {
    const subscription = addEventListener('url', ({ url }) => listener(url));
    return () => subscription.remove();
  },
};
