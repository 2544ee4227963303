import { addEventListener, getInitialURL } from 'expo-linking';
import { NativeModules } from 'react-native';
import type { IncomingLinks, LinkService } from './incomingLinks.types';
import { isOwnRestart } from './ownRestart';

/** Without the host app's module only the phone's own links open the app. */
const linkService = (): Partial<LinkService> => NativeModules.LinkServiceModule ?? {};

async function readLink() {
  if (await isOwnRestart()) return null;
  const link = await linkService()
    .openingLink?.()
    .catch(() => null);
  return link || getInitialURL();
}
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
