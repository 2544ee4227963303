import { AsyncStorageProvider } from '@/platform/core/storage';

/** How long the server accepts a code. */
const CODE_LIFETIME_MS = 5 * 60_000;

/** Returns the number whose code can still be entered. The app may have been closed while the user read the SMS. */
export async function sentCode() {
  const sent = await AsyncStorageProvider.getSentCode();
  return sent && Date.now() - sent.sentAt < CODE_LIFETIME_MS ? sent : undefined;
}
