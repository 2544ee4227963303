// Not `process.env`: Babel replaces its public variables with an import that the server's tests can't load.
import { env } from 'node:process';

/** The same address as in the app (`TorvexPlatform`). */
export const SUPPORT_EMAIL = env.EXPO_PUBLIC_SUPPORT_EMAIL ?? 'support@localhost';
