import { AsyncStorageProvider } from '@/platform/core/storage';

/** How long the server accepts a one-time code. */
const CODE_LIFETIME_MS = 5 * 60_000;

/** Lets a user who closed the app to read the SMS still enter the code. Returns undefined if it has expired. */
export async function loadSentCode() {
  const sent = await AsyncStorageProvider.getSentCode();
  return sent && Date.now() - sent.sentAt < CODE_LIFETIME_MS ? sent : undefined;
}
