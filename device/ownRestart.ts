import { preferences } from './storage';

const KEY = 'hasRestartedItself';

/** To be called before the app restarts itself: a phone then hands it the link again that it was once opened with. */
export const noteRestart = () => preferences.set(KEY, 'true').catch(() => {});

/** Whether this start is one that the app has made itself. Told once. */
export async function isOwnRestart(): Promise<boolean> {
  const isNoted = (await preferences.get(KEY).catch(() => null)) !== null;
  if (isNoted) await preferences.remove(KEY).catch(() => {});
  return isNoted;
}
