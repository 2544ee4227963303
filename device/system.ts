import { Platform } from 'react-native';

/** The system that the app takes itself to be on: the browser counts as Android everywhere. */
export const system: 'android' | 'ios' = Platform.OS === 'ios' ? 'ios' : 'android';

/** Only for the few places that draw or store differently in a browser; never to choose a business rule. */
export const inBrowser = Platform.OS === 'web';

/** Where the page came from; a phone has no such place. */
export const pageOrigin: string | undefined = inBrowser ? window.location.origin : undefined;
