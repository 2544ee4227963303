import { Platform } from 'react-native';

/** The system whose rules the app follows: browsers always count as Android. */
export const system: 'android' | 'ios' = Platform.OS === 'ios' ? 'ios' : 'android';

/** Only for the few places that render or store differently in a browser, never for business rules. */
export const inBrowser = Platform.OS === 'web';

/** On iOS every browser is Safari internally. Only for peculiarities of Safari that cannot be detected otherwise. */
export const inSafari = inBrowser && navigator.vendor.startsWith('Apple');

/** The origin of the page; undefined on phones. */
export const pageOrigin: string | undefined = inBrowser ? window.location.origin : undefined;

/** Whether the page comes from the local server. */
export const isLocalPage = inBrowser && ['localhost', '127.0.0.1'].includes(window.location.hostname);
