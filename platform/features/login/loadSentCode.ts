import { AsyncStorageProvider } from '@/platform/core/storage';

/** How long the server accepts a one-time code. */
const CODE_LIFETIME_MS = 5 * 60_000;

/**
 * Returns when and to which number the last code was sent, unless the code has expired. With this, a user who closed
 * the app to read the SMS can still enter the code.
 */
export async function loadSentCode() {
  const sent = await AsyncStorageProvider.getSentCode();
  return sent && Date.now() - sent.sentAt < CODE_LIFETIME_MS ? sent : undefined;
}
