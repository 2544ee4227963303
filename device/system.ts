import { Platform } from 'react-native';

/** The system that the app takes itself to be on: the browser counts as Android everywhere. */
export const system: 'android' | 'ios' = Platform.OS === 'ios' ? 'ios' : 'android';

/** Only for the few places that draw or store differently in a browser; never to choose a business rule. */
export const inBrowser = Platform.OS === 'web';

/** Every browser on an iPhone is Safari within. Only where it keeps a rule of its own that cannot be asked for. */
export const inSafari = inBrowser && navigator.vendor.startsWith('Apple');

/** Where the page came from; a phone has no such place. */
export const pageOrigin: string | undefined = inBrowser ? window.location.origin : undefined;

/** Whether the local server has sent the page. */
export const isLocalPage = inBrowser && ['localhost', '127.0.0.1'].includes(window.location.hostname);
