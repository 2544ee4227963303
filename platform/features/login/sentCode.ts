import { AsyncStorageProvider } from '@/platform/core/storage';

/** As long as the server takes a code. */
const LIFE_MS = 5 * 60_000;

/** The number that a code was sent to which can still be entered. The app may be closed while its SMS is read. */
export async function sentCode() {
  const sent = await AsyncStorageProvider.getSentCode();
  return sent && Date.now() - sent.sentAt < LIFE_MS ? sent : undefined;
}
